/*
 * The dynamic import keeps the player's module out of the start.
 */
import { lazyView } from './lazyView';
import type { VideoViewProps } from './video.types';

export const VideoView = lazyView<VideoViewProps>(async () => (await import('./videoPlayer')).VideoPlayer);
