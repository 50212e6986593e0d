/*
 * Draws a button in two layers inside one press area: a picture that fills it, and above it a thin
 * white frame with an icon and a title in a row. Colours, fonts and sizes come from the registry
 * at each render, and the caller's styles are applied after them.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/**
 * `containerStyle` is for the press area and `textStyle` for the title. Both come last in their
 * style lists, so they win over the defaults, including the height.
 */
interface BackgroundImageButtonProps {
  title?: string;
  icon?: string;
  onPress?: () => void;
  bgImage?: ImageAsset;
  containerStyle?: StyleProp<ViewStyle>;
  /** For the frame on top of the picture. */
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A framed button with a picture as its background. */
export function BackgroundImageButton(props: BackgroundImageButtonProps) {
  const { title, icon, onPress, bgImage = R.Images.bg_button, containerStyle, style, textStyle } = props;
  const { Colors, Dimens, Fonts } = R;
  // The left margin is the gap between icon and title. It halves from 8 to 4 on the shorter screen
  // ratios.
  const look = {
    color: Colors.homeFeatureButtonText,
    fontFamily: Fonts.homeFeatureButtonText,
    marginLeft: Dimens.isRatioEqualOrSmallerThanNormal ? 4 : 8,
  };
  // The order matters: the picture is positioned absolutely and comes first, so the frame is drawn
  // over it.
  return (
    <PressArea onPress={onPress} style={[{ height: Dimens.ButtonHeight }, containerStyle]}>
      <Picture source={bgImage} style={StyleSheet.absoluteFill} />
      <View style={[styles.frame, style]}>
        <Icon name={icon} size={24} color="white" />
        <AppText adjustsFontSizeToFit numberOfLines={1} style={[styles.title, look, textStyle]} text={title} />
      </View>
    </PressArea>
  );
}

/**
 * The margin of 2 lets the picture show outside the border. `flexShrink` makes a long title give
 * way, so it does not push the icon out.
 */
const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    borderColor: 'white',
    borderWidth: 1,
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'center',
    margin: 2,
  },
  title: { flexShrink: 1, fontSize: 16 },
});
