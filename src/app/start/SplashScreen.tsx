import { useEffect } from 'react';
import { Animated, Image, StatusBar, StyleSheet } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { device } from '#/platform/device';
import { lifecycle } from '#/platform/lifecycle';
import { R } from '#/resource/registry';
import { Splash } from '#/template/Splash';
import { moveTo } from '#/uikit/motion/motion';

import { splash, useSplash } from './splash';
import { SplashAnimation, SplashLogo } from './SplashLogo';

/** Until then, the system's launch screen covers the splash, which may not have rendered yet. */
const HIDE_LAUNCH_SCREEN_AFTER = 100;
/** By then most logos have stopped moving. */
const RESTS_AFTER = 1500;
/** Ends a logo that never reports its end. Otherwise the app would not start. */
const OVER_AFTER = 10_000;
const FADE = { duration: 250 };

const restLogo = () => splash.change({ logo: 'resting' });
const endLogo = () => splash.change({ logo: 'over' });

/** The edition's background and logo, from the first frame until the first screen is ready. */
export function SplashScreen() {
  const { logo, place, background } = useSplash();
  const isGone = place === 'gone';
  const isLeaving = place === 'leaving';
  const opacity = useLazyRef(() => new Animated.Value(1));

  useEffect(() => {
    const timer = setTimeout(() => void lifecycle.hideLaunchScreen(), HIDE_LAUNCH_SCREEN_AFTER);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (logo === 'over') return;
    const timer = logo === 'moving' ? setTimeout(restLogo, RESTS_AFTER) : setTimeout(endLogo, OVER_AFTER);
    return () => clearTimeout(timer);
  }, [logo]);
  useEffect(() => {
    if (!isLeaving) return opacity.setValue(1);
    // The fade begins after the frame in which the first screen is complete.
    const frame = requestAnimationFrame(() => {
      moveTo(opacity, 0, FADE).start(() => splash.change({ place: 'gone' }));
    });
    return () => cancelAnimationFrame(frame);
  }, [isLeaving, opacity]);

  if (isGone) return null;
  const own = R.Images.bg_splash_screen || R.Images.bg_point_view;
  const isUndecided = background === undefined && R.Layout.placesToUseRemoteBackground.includes('splash');
  // A cached picture also works offline.
  const picture = background ? { uri: background, cache: 'force-cache' as const } : !isUndecided && own;
  Object.assign(Splash.Components, {
    viewBackground: () =>
      picture ? (
        <Image
          source={picture}
          resizeMode="cover"
          onError={() => splash.change({ background: null })}
          style={[StyleSheet.absoluteFill, styles.background]}
        />
      ) : null,
    viewBaseLogo: () => <SplashLogo onEnd={endLogo} />,
    lottieView: (animation) => <SplashAnimation animation={animation} onEnd={endLogo} />,
  } satisfies typeof Splash.Components);
  const { Layout } = Splash.Template;
  return (
    <Animated.View
      testID={R.IDs.splashScreen}
      style={[
        StyleSheet.absoluteFill,
        styles.screen,
        {
          backgroundColor: device.launchColor,
          opacity,
          pointerEvents: isLeaving ? 'none' : 'auto',
          zIndex: place === 'below' ? 0 : 1,
        },
      ]}
    >
      <StatusBar translucent backgroundColor="transparent" barStyle={R.Enums.STATUS_BAR_CONTENT_MODE.SPLASH} />
      {Layout?.Background?.()}
      {Layout?.Logo?.()}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  screen: { alignItems: 'center', justifyContent: 'center' },
  // Otherwise the picture would keep its own size.
  background: { height: '100%', width: '100%' },
});
