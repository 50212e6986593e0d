/*
 * Plays a Lottie animation in the browser with lottie-web, which is imported when the component
 * mounts. Refs hold what the caller wants, so `play` and `reset` work before the player exists,
 * and the effect applies that state once it has loaded. A new source, autoPlay, duration or
 * resizeMode destroys the player and builds another.
 */
import type { AnimationItem } from 'lottie-web';
import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

import type { AnimationFrames, AnimationViewProps } from './animation.types';

/** The player leaves out the last frame of a segment, so the segment has to be one longer. */
const partOf = ({ start, end }: AnimationFrames): [number, number] => [start, end + 1];

export function AnimationView(props: AnimationViewProps) {
  const { ref, source, autoPlay = false, loop = false, duration, resizeMode = 'contain', onEnd, style } = props;
  const place = useRef<HTMLDivElement>(null);
  const player = useRef<AnimationItem>(null);
  /** Also set before the player has loaded. The player then starts with the last command. */
  const playing = useRef(autoPlay);
  const frames = useRef<AnimationFrames>(undefined);
  const looping = useRef(loop);
  const end = useRef(onEnd);
  // Passes on a new `onEnd` or `loop` without rebuilding the player, which would restart the
  // animation.
  useLayoutEffect(() => {
    end.current = onEnd;
    looping.current = loop;
    if (player.current) player.current.loop = loop;
  });

  useImperativeHandle(
    ref,
    () => ({
      play(wanted) {
        playing.current = true;
        frames.current = wanted;
        const { current } = player;
        // Frames 10 to 20 become the segment [10, 21], started at once. Without frames, a player
        // standing on its last frame goes back to 0 first, as it has nothing left to play.
        if (wanted) current?.playSegments(partOf(wanted), true);
        else if (current && current.currentFrame >= current.totalFrames - 1) current.goToAndPlay(0, true);
        else current?.play();
      },
      reset() {
        frames.current = undefined;
        player.current?.resetSegments(true);
        player.current?.goToAndStop(0, true);
        // After a completed run the flag is already false, so `onEnd` isn't called a second time.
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
      // The component may have unmounted or the effect restarted during the import.
      if (left) return;
      const animation = lottie.loadAnimation({
        container: place.current as HTMLDivElement,
        renderer: 'svg',
        loop: looping.current,
        autoplay: false,
        // The player changes the data that it plays.
        animationData: structuredClone(source),
        rendererSettings: { preserveAspectRatio: `xMidYMid ${resizeMode === 'cover' ? 'slice' : 'meet'}` },
      });
      player.current = animation;
      // `getDuration(false)` is in seconds: an animation of 2 s with a `duration` of 500 gets
      // speed 4.
      if (duration) animation.setSpeed((animation.getDuration(false) * 1000) / duration);
      animation.addEventListener('complete', () => {
        playing.current = false;
        end.current?.(false);
      });
      if (!playing.current) return;
      if (frames.current) animation.playSegments(partOf(frames.current), true);
      else animation.play();
    };
    // Keeps an animation playing through a rebuild even if `autoPlay` is false.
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
  }, [source, autoPlay, duration, resizeMode]);

  return (
    <View style={style}>
      <div ref={place} style={{ position: 'absolute', inset: 0 }} />
    </View>
  );
}
