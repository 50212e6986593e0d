/*
 * Wraps the phone camera in `lazyView`, which gets its module through a dynamic import.
 */
import type { CameraViewProps } from './camera.types';
import { lazyView } from './lazyView';

export const CameraView = lazyView<CameraViewProps>(async () => (await import('./phoneCamera')).PhoneCamera);
