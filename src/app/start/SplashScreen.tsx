import { useCallback, useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import { NinjaView, type NinjaViewHandle } from '#/uikit/NinjaView';

import { SplashAnimation, SplashLogo } from './SplashLogo';
import { takeLaunchTab } from './startUp/launchTab';
import { useStartUp } from './startUp/useStartUp';

interface SplashScreenProps {
  /** Once, with the position of the tab that the link asks for which started the app. */
  onCompleted: (success: boolean, tabPosition?: number) => void;
}

/** No logo takes longer; one that never tells of its end must not keep the member out. */
const LONGEST_LOGO = 10_000;

function useBackground() {
  const { NATIVE_APP_BACKGROUND } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  const remote = useAppSelector(({ gallery }) =>
    R.Layout.placesToUseRemoteBackground.includes('splash')
      ? gallery.listMedia.find(({ displayType }) => displayType === NATIVE_APP_BACKGROUND)?.url
      : undefined,
  );
  return remote ?? (R.Images.bg_splash_screen || R.Images.bg_point_view);
}

/** The edition's opening picture and logo, while the app gets ready behind them. */
export function SplashScreen({ onCompleted }: SplashScreenProps) {
  const background = useBackground();
  const banner = useRef<NinjaViewHandle>(null);
  const { isReady, failure, start } = useStartUp();
  const [isLogoOver, setLogoOver] = useState(false);
  const endLogo = useCallback(() => setLogoOver(true), []);
  const isCompleted = useRef(false);

  useEffect(() => {
    const timer = setTimeout(endLogo, LONGEST_LOGO);
    return () => clearTimeout(timer);
  }, [endLogo]);
  useEffect(() => {
    if (failure) banner.current?.summon(false, failure);
    else banner.current?.dismiss();
  }, [failure]);
  useEffect(() => {
    if (!isReady || !isLogoOver || failure || isCompleted.current) return;
    isCompleted.current = true;
    void takeLaunchTab().then((tab) => onCompleted(true, tab));
  }, [failure, isLogoOver, isReady, onCompleted]);

  Object.assign(T.Splash.Components, {
    viewBackground: () => (
      <Picture source={background} resizeMode="cover" style={[StyleSheet.absoluteFill, styles.background]} />
    ),
    viewBaseLogo: () => <SplashLogo onEnd={endLogo} />,
    lottieView: (animation) => <SplashAnimation animation={animation} onEnd={endLogo} />,
  } satisfies typeof T.Splash.Components);
  const { Layout } = T.Splash.Template;

  return (
    <View style={styles.screen} testID={R.IDs.splashScreen}>
      <StatusBar
        translucent
        backgroundColor="transparent"
        barStyle={R.Enums.STATUS_BAR_CONTENT_MODE.SPLASH}
      />
      {Layout?.Background?.()}
      {Layout?.Logo?.()}
      <NinjaView
        ref={banner}
        backgroundColor={R.Colors.bottomAlert}
        rightButtonTitle={R.I18n.t('btn_reconnect')}
        onRightButtonPress={() => void start()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  background: { height: '100%', width: '100%' },
});
