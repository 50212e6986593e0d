import { StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

interface BadgeProps {
  color?: string;
  colorSelected?: string;
  focused?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A dot that marks something new. It is drawn above and to the right of its place in the layout. */
export function Badge({ color, colorSelected, focused = false, style }: BadgeProps) {
  const size = R.Dimens.isSmallHeight ? 6 : 10;
  return (
    <View
      style={[
        styles.dot,
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          backgroundColor: focused ? colorSelected : color,
        },
        style,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  dot: { position: 'absolute', transform: [{ translateX: 10 }, { translateY: -14 }] },
});
