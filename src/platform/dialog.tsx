import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { DialogProps, RepeatsLabel } from './dialog.types';
import { moveFocus } from './focus';

/**
 * A view over all others. Screen readers begin at its name, and return to the control that has opened it. Phones only
 * read single elements, never the name of a view around them, so the name is an element of its own.
 */
export function Dialog({ label, style, children }: DialogProps) {
  const name = useRef<View>(null);
  useEffect(() => (name.current ? moveFocus(name.current) : undefined), [label]);
  return (
    <View style={style}>
      {Boolean(label) && <View ref={name} accessible accessibilityLabel={label} style={styles.name} />}
      {children}
    </View>
  );
}

export const repeatsLabel: RepeatsLabel = { 'aria-hidden': true };

const styles = StyleSheet.create({
  // A double tap touches the middle of the element, where there must be no button of the content.
  name: { height: 1, left: 0, position: 'absolute', right: 0, top: 0, zIndex: 1 },
});
