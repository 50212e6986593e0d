import { Image, type ImageStyle, StyleSheet, View } from 'react-native';

import { type AppResources, R } from '#/resource/registry';

/**
 * What the splash shows before anything moves. The edition is not in `R` yet. An animated logo begins with an empty
 * stage: a still one before it would only flash.
 */
export function LaunchPicture({ resources }: { resources: AppResources }) {
  const { bg_splash_screen, bg_point_view, ic_logo } = { ...R.Images, ...resources.Images };
  const { splashScreenLoadingType } = { ...R.Constants, ...resources.Constants };
  const { splashLogoSize } = { ...R.Layout, ...resources.Layout };
  const background = bg_splash_screen || bg_point_view;
  const hasStillLogo = splashScreenLoadingType === R.Enums.SLASH_SCREEN_LOADING_TYPE.STATIC && ic_logo;
  return (
    <View style={[StyleSheet.absoluteFill, styles.stage]} aria-hidden>
      {background ? <Image source={background} resizeMode="cover" style={[StyleSheet.absoluteFill, styles.background]} /> : null}
      {hasStillLogo ? (
        <Image source={ic_logo} resizeMode="contain" style={splashLogoSize as ImageStyle} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { alignItems: 'center', justifyContent: 'center' },
  // The picture's own size would win over the edges.
  background: { height: '100%', width: '100%' },
});
