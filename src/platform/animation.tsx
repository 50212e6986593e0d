/*
 * Plays a Lottie animation with the native player, behind the same props and handle as the web
 * version. A failure to play is reported as a cancelled end, so a caller that waits for `onEnd`
 * still continues.
 */
import LottieView from 'lottie-react-native';
import { useImperativeHandle, useRef } from 'react';

import type { AnimationViewProps } from './animation.types';

export function AnimationView(props: AnimationViewProps) {
  const {
    ref,
    source,
    autoPlay,
    loop = false,
    duration,
    resizeMode = 'contain',
    softwareRendering,
    onEnd,
    style,
  } = props;
  const player = useRef<LottieView>(null);
  // The handle is created once. It reads `player.current` at each call, so it needs no
  // dependencies.
  useImperativeHandle(
    ref,
    () => ({
      play: (frames) => player.current?.play(frames?.start, frames?.end),
      reset: () => player.current?.reset(),
    }),
    [],
  );
  return (
    <LottieView
      ref={player}
      // The bundler parses the app's own animation files, and only knows that they are JSON.
      source={source as Exclude<React.ComponentProps<typeof LottieView>['source'], string>}
      autoPlay={autoPlay}
      loop={loop}
      duration={duration}
      resizeMode={resizeMode}
      renderMode={softwareRendering ? 'SOFTWARE' : 'AUTOMATIC'}
      onAnimationFinish={onEnd}
      onAnimationFailure={() => onEnd?.(true)}
      style={style}
    />
  );
}
