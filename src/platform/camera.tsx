import { lazyView } from './lazyView';
import type { CameraViewProps } from './camera.types';

export const CameraView = lazyView<CameraViewProps>(async () => (await import('./phoneCamera')).PhoneCamera);
