/*
 * Wraps its children and lays a small counter over their top left corner, with a random tint
 * behind them on request. The count lives in a ref that an effect raises after each render, so the
 * label shows how many renders came before the current one, starting at 0.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

interface PerfViewProps extends ViewProps {
  /** Opacity of the random colour. */
  opacity?: number;
  useRandomColor?: boolean;
}

/**
 * Short hex numbers are filled with zeros at the end: 255 gives "ff" and so "#ff0000".
 */
const randomColor = () =>
  `#${Math.floor(Math.random() * (2 ** 24 - 1))
    .toString(16)
    .padEnd(6, '0')}`;

/** Shows how often it renders. Use it to find needless renders. */
export function PerfView({ style, children, opacity = 0.5, useRandomColor = false, ...others }: PerfViewProps) {
  const backgroundColor = useLazyRef(randomColor);
  const drawings = useRef(0);
  // Without a dependency list this runs after every render. Counting in state instead would cause
  // another render each time, without end.
  useEffect(() => {
    drawings.current += 1;
  });
  return (
    <View {...others} style={style}>
      {useRandomColor && <View style={[StyleSheet.absoluteFill, { backgroundColor, opacity }]} />}
      {children}
      <View style={styles.label}>
        <AppText style={styles.caption} text="rrender" />
        <AppText style={[styles.count, { fontFamily: R.Fonts.bold }]} text={drawings.current} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { backgroundColor: 'grey', left: 0, pointerEvents: 'none', position: 'absolute', top: 0 },
  caption: { color: 'white', fontSize: 8 },
  count: { color: 'white', fontSize: 12, textAlign: 'center' },
});
