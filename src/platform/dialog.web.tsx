/*
 * Shows a modal dialog named by its ARIA label, and moves the focus to it once, when it is
 * mounted.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import type { DialogProps, RepeatsLabel } from './dialog.types';
import { moveFocus } from './focus';

export function Dialog({ label, style, children }: DialogProps) {
  const view = useRef<View>(null);
  useEffect(() => moveFocus(view.current!), []);
  return (
    <View ref={view} role="dialog" aria-modal aria-label={label} style={style}>
      {children}
    </View>
  );
}

/**
 * Hides nothing: the name is only an attribute here, so the visible text stays available to screen
 * readers.
 */
export const repeatsLabel: RepeatsLabel = {};
