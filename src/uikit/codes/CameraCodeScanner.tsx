import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useIsForeground } from '#/core/hooks/useIsForeground';
import { useIsShown } from '#/core/hooks/useIsShown';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { CameraView } from '#/platform/camera';
import type { CameraHandle, CameraViewProps, CodeKind } from '#/platform/camera.types';
import { permissions } from '#/platform/permissions';
import type { PermissionStatus } from '#/platform/permissions.types';
import { useEffectEvent } from '#/platform/useEffectEvent';

interface CameraCodeScannerProps {
  /** For taking photos. */
  ref?: Ref<CameraHandle>;
  /** Called with a code's text, repeatedly while the camera sees the code. Without it, no codes are read. */
  onBarcodeRead?: (text: string) => void;
  /** Called with the camera permission, at first and after each change. */
  onStatusChange?: (status: PermissionStatus) => void;
  /** Called once, when the camera shows its first picture. */
  onCameraReady?: () => void;
  cameraType?: CameraViewProps['facing'];
  /** The screen is about to close, so the camera is released. */
  closing?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Drawn over the camera's picture, and also if the member has denied the camera. */
  children?: (status: PermissionStatus) => ReactNode;
}

const kinds: CodeKind[] = ['qr', 'ean13'];

/** Asks after the screen's transition, and checks again when the member returns from the phone's settings. */
function useCameraPermission(): PermissionStatus {
  const [status, setStatus] = useState<PermissionStatus>('not-determined');
  const isForeground = useIsForeground();
  useTransitionEnd(() => {
    void permissions
      .check('camera')
      .then((known) => (known === 'granted' ? known : permissions.request('camera')))
      .then(setStatus, () => setStatus('denied'));
  });
  const checkAgain = useEffectEvent(() => {
    if (status === 'granted' || status === 'not-determined') return;
    permissions.check('camera').then(
      (next) => next === 'granted' && setStatus(next),
      () => undefined,
    );
  });
  useEffect(() => {
    if (isForeground) checkAgain();
  }, [isForeground]);
  return status;
}

/** The live camera of a screen. It runs only while the member sees it. */
export function CameraCodeScanner(props: CameraCodeScannerProps) {
  const { ref, onBarcodeRead, onStatusChange, onCameraReady, cameraType, closing = false, style, children } = props;
  const isShown = useIsShown();
  const isForeground = useIsForeground();
  const status = useCameraPermission();
  const isReady = useRef(false);
  const reportStatus = useEffectEvent(() => onStatusChange?.(status));
  useEffect(() => void reportStatus(), [status]);

  if (status === 'not-determined') return null;
  return (
    <CameraView
      ref={ref}
      active={status === 'granted' && isShown && isForeground && !closing}
      facing={cameraType}
      codes={kinds}
      onCode={onBarcodeRead}
      onReady={() => {
        if (!isReady.current) onCameraReady?.();
        isReady.current = true;
      }}
      style={[styles.camera, style]}
    >
      {children?.(status)}
    </CameraView>
  );
}

const styles = StyleSheet.create({ camera: { flex: 1, overflow: 'hidden' } });
