import { Children, isValidElement } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

interface HStackProps extends ViewProps {
  /** Space between two children. */
  space?: number;
}

/** Places views side by side, all with the same width. */
export function HStack({ space = 0, style, children, ...others }: HStackProps) {
  return (
    <View {...others} style={[styles.row, style]}>
      {Children.toArray(children)
        .filter(isValidElement)
        .map((child, index) => (
          <View key={child.key} style={[styles.cell, index > 0 && { marginLeft: space }]}>
            {child}
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, cell: { flex: 1 } });
