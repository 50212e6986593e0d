import type { AnimationItem } from 'lottie-web';
import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

import type { AnimationViewProps } from './animation.types';

export function AnimationView(props: AnimationViewProps) {
  const { ref, source, autoPlay = false, loop = false, duration, resizeMode = 'contain', onEnd, style } = props;
  const place = useRef<HTMLDivElement>(null);
  const player = useRef<AnimationItem>(null);
  /** Also before the player is there: it then does at once what was asked of it last. */
  const playing = useRef(autoPlay);
  const end = useRef(onEnd);
  useLayoutEffect(() => {
    end.current = onEnd;
  });

  useImperativeHandle(
    ref,
    () => ({
      play() {
        playing.current = true;
        const { current } = player;
        if (current && current.currentFrame >= current.totalFrames - 1) current.goToAndPlay(0, true);
        else current?.play();
      },
      reset() {
        player.current?.goToAndStop(0, true);
        if (!playing.current) return;
        playing.current = false;
        end.current?.(true);
      },
    }),
    [],
  );

  useEffect(() => {
    let left = false;
    const start = async () => {
      const { default: lottie } = await import('lottie-web/build/player/lottie_light');
      if (left) return;
      const animation = lottie.loadAnimation({
        container: place.current as HTMLDivElement,
        renderer: 'svg',
        loop,
        autoplay: false,
        // The player writes into what it plays.
        animationData: structuredClone(source),
        rendererSettings: { preserveAspectRatio: `xMidYMid ${resizeMode === 'cover' ? 'slice' : 'meet'}` },
      });
      player.current = animation;
      if (duration) animation.setSpeed((animation.getDuration(false) * 1000) / duration);
      animation.addEventListener('complete', () => {
        playing.current = false;
        end.current?.(false);
      });
      if (playing.current) animation.play();
    };
    playing.current ||= autoPlay;
    start().catch((error: unknown) => {
      console.error(error);
      if (!left) end.current?.(true);
    });
    return () => {
      left = true;
      player.current?.destroy();
      player.current = null;
    };
  }, [source, autoPlay, loop, duration, resizeMode]);

  return (
    <View style={style}>
      <div ref={place} style={{ position: 'absolute', inset: 0 }} />
    </View>
  );
}
