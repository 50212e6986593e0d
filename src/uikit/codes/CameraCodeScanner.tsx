import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useIsForeground } from '#/core/hooks/useIsForeground';
import { useIsShown } from '#/core/hooks/useIsShown';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { CameraView } from '#/platform/camera';
import type { CameraHandle, CameraViewProps, CodeKind } from '#/platform/camera.types';
import { permissions } from '#/platform/permissions';
import type { PermissionStatus } from '#/platform/permissions.types';

interface CameraCodeScannerProps {
  /** Takes photos. */
  ref?: Ref<CameraHandle>;
  /** Gets the text of a code for as long as it is held before the camera; without it no codes are read. */
  onBarcodeRead?: (text: string) => void;
  /** Hears whether the member lets the app use the camera. */
  onStatusChange?: (status: PermissionStatus) => void;
  /** Called once, when the first picture is there. */
  onCameraReady?: () => void;
  cameraType?: CameraViewProps['facing'];
  /** The screen is about to go, and frees the camera. */
  closing?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Drawn over the picture, also when the camera is refused. */
  children?: (status: PermissionStatus) => ReactNode;
}

const kinds: CodeKind[] = ['qr', 'ean13'];

/** Asks once the screen stands still, and looks again when the member comes back from the phone's settings. */
function useCameraPermission(): PermissionStatus {
  const [status, setStatus] = useState<PermissionStatus>('not-determined');
  const isForeground = useIsForeground();
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  const take = (next: PermissionStatus) => {
    if (isMounted.current) setStatus(next);
  };
  useTransitionEnd(() => {
    void permissions
      .check('camera')
      .then((known) => (known === 'granted' ? known : permissions.request('camera')))
      .then(take, () => take('denied'));
  });
  useEffect(() => {
    if (!isForeground || status === 'granted' || status === 'not-determined') return;
    permissions.check('camera').then(
      (next) => next === 'granted' && take(next),
      () => undefined,
    );
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only a return to the app can have changed it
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
  const tell = useRef(onStatusChange);
  useEffect(() => {
    tell.current = onStatusChange;
  });
  useEffect(() => tell.current?.(status), [status]);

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
