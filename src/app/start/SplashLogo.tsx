import { useEffect } from 'react';
import { type ImageStyle, StyleSheet, type ViewStyle } from 'react-native';

import { AnimationView } from '#/platform/animation';
import { Picture } from '#/platform/picture';
import { VideoView } from '#/platform/video';
import type { AnimationAsset } from '#/resource/animations';
import { R } from '#/resource/registry';

interface LogoProps {
  /** Also when there is nothing to show or it cannot be played: the app must go on. */
  onEnd: () => void;
}

/** A still logo is looked at for a moment. */
const REST = 500;

function Nothing({ onEnd }: LogoProps) {
  useEffect(onEnd, [onEnd]);
  return null;
}

function animationSize(): ViewStyle {
  const { splashLogoSize } = R.Layout;
  const share = typeof splashLogoSize.width === 'string' ? Number.parseFloat(splashLogoSize.width) : 0;
  const side = (R.Dimens.SCREEN_WIDTH * share) / 100;
  return side > 0 ? { width: side, height: side } : splashLogoSize;
}

export function SplashAnimation({ animation, onEnd }: LogoProps & { animation: AnimationAsset | undefined }) {
  if (!animation) return <Nothing onEnd={onEnd} />;
  return <AnimationView source={animation} autoPlay onEnd={onEnd} style={animationSize()} />;
}

/** The still logo or the video of the edition. */
export function SplashLogo({ onEnd }: LogoProps) {
  const { ic_logo, video_splash_screen } = R.Images;
  const { STATIC, VIDEO, LOTTIE } = R.Enums.SLASH_SCREEN_LOADING_TYPE;
  const rest = () => void setTimeout(onEnd, REST);
  switch (R.Constants.splashScreenLoadingType) {
    case STATIC:
      if (!ic_logo) break;
      return (
        <Picture
          source={ic_logo}
          resizeMode="contain"
          onLoad={rest}
          onError={onEnd}
          style={R.Layout.splashLogoSize as ImageStyle}
        />
      );
    case VIDEO:
      if (!video_splash_screen) break;
      return (
        <VideoView
          source={video_splash_screen}
          resizeMode="cover"
          onEnd={onEnd}
          onError={onEnd}
          style={StyleSheet.absoluteFill}
        />
      );
    case LOTTIE:
      return <SplashAnimation animation={R.Animation.anim_splash} onEnd={onEnd} />;
  }
  return <Nothing onEnd={onEnd} />;
}
