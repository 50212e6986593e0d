/*
 * Plays a video without controls. Props are copied to the player in an effect, and the player's
 * events are passed on to the callbacks.
 */
import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';

import type { VideoViewProps } from './video.types';

export function VideoPlayer(props: VideoViewProps) {
  const { source, paused = false, loop = false, muted = false, resizeMode = 'contain' } = props;
  const { restAt, onEnd, onError, style } = props;
  const player = useVideoPlayer(source);
  // A new player needs all settings again, hence `player` among the dependencies.
  useEffect(() => {
    player.loop = loop;
    player.muted = muted;
    if (paused) player.pause();
    else player.play();
  }, [player, loop, muted, paused]);
  useEventListener(player, 'playToEnd', () => {
    // Compared with undefined, because second 0 is a valid place to rest.
    if (restAt !== undefined) player.currentTime = restAt;
    onEnd?.();
  });
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onError?.();
  });
  return <VideoView player={player} style={style} contentFit={resizeMode} nativeControls={false} playsInline />;
}
