import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** On phones, a box of flex 0 is as large as what it holds. Browsers read it as one without any size of its own. */
export function flexible(style: StyleProp<ViewStyle>): ViewStyle {
  const { flex, ...others } = StyleSheet.flatten(style) ?? {};
  return flex === 0 ? { ...others, flexBasis: 'auto', flexGrow: 0, flexShrink: 0 } : { ...others, flex };
}
