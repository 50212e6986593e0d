/*
 * Draws the splash's logo by the edition's loading type and passes its end on through `onEnd`.
 * `SplashLogo` chooses between picture, video and animation. A missing asset or another type leads
 * to `Nothing`, which draws nothing but still calls `onEnd`, so the start goes on.
 */
import { useEffect } from 'react';
import { Image, type ImageStyle, StyleSheet, type ViewStyle } from 'react-native';

import { AnimationView } from '#/platform/animation';
import { VideoView } from '#/platform/video';
import type { AnimationAsset } from '#/resource/animations';
import { R } from '#/resource/registry';

interface LogoProps {
  /** Also called if there is no logo or it cannot be shown, because the start waits for it. */
  onEnd: () => void;
}

/** How long a still logo is shown. */
const GLANCE = 500;

function Nothing({ onEnd }: LogoProps) {
  // In an effect, because `onEnd` may change the state of another component, which React does not
  // allow during render.
  useEffect(onEnd, [onEnd]);
  return null;
}

function animationSize(): ViewStyle {
  const { splashLogoSize } = R.Layout;
  // A width of '60%' on a screen 400 wide gives a square of 240. A width given as a number counts
  // as 0 here, so the edition's size is used as it is.
  const share = typeof splashLogoSize.width === 'string' ? Number.parseFloat(splashLogoSize.width) : 0;
  const side = (R.Dimens.SCREEN_WIDTH * share) / 100;
  return side > 0 ? { width: side, height: side } : splashLogoSize;
}

export function SplashAnimation({ animation, onEnd }: LogoProps & { animation: AnimationAsset | undefined }) {
  if (!animation) return <Nothing onEnd={onEnd} />;
  return <AnimationView source={animation} autoPlay onEnd={onEnd} style={animationSize()} />;
}

/** The edition's logo: a picture, a video or an animation. */
export function SplashLogo({ onEnd }: LogoProps) {
  const { ic_logo, video_splash_screen } = R.Images;
  const { STATIC, VIDEO, LOTTIE } = R.Enums.SLASH_SCREEN_LOADING_TYPE;
  const type = R.Constants.splashScreenLoadingType;
  if (type === LOTTIE) return <SplashAnimation animation={R.Animation.anim_splash} onEnd={onEnd} />;
  // The glance is counted from the loaded picture, not from mounting; a picture that fails to load
  // ends at once.
  if (type === STATIC && ic_logo) {
    return (
      <Image
        source={ic_logo}
        resizeMode="contain"
        onLoad={() => setTimeout(onEnd, GLANCE)}
        onError={onEnd}
        style={R.Layout.splashLogoSize as ImageStyle}
      />
    );
  }
  if (type === VIDEO && video_splash_screen) {
    return (
      <VideoView
        source={video_splash_screen}
        resizeMode="cover"
        restAt={R.Constants.splashScreenVideoSeek}
        onEnd={onEnd}
        onError={onEnd}
        style={StyleSheet.absoluteFill}
      />
    );
  }
  return <Nothing onEnd={onEnd} />;
}
