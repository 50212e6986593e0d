/*
 * Shows the phone's camera while `active` is true, draws the children above it and reports the
 * codes it sees. The parent takes photos through `ref`, whose handle passes the call on to the
 * camera view of that moment.
 */
import { CameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { CameraViewProps } from './camera.types';

export function PhoneCamera(props: CameraViewProps) {
  const { ref, active, facing = 'back', codes = [], onCode, onReady, onError, style, children } = props;
  const camera = useRef<CameraView>(null);
  // The handle can stay the same while the camera goes on and off, because `takePhoto` reads
  // `camera.current` only when it is called.
  useImperativeHandle(
    ref,
    () => ({
      async takePhoto() {
        // The ref is null while `active` is false, since the camera view is then not rendered.
        if (!camera.current) throw new Error('The camera is off.');
        const { uri, width, height } = await camera.current.takePictureAsync({ shutterSound: false });
        return { uri, width, height };
      },
    }),
    [],
  );
  return (
    <View style={style}>
      {/* Android frees the camera only when its view is removed. */}
      {active && (
        <CameraView
          ref={camera}
          style={StyleSheet.absoluteFill}
          facing={facing}
          animateShutter={false}
          barcodeScannerSettings={{ barcodeTypes: codes }}
          onBarcodeScanned={
            onCode && codes.length
              ? // iOS names the kinds in its own way, such as "org.iso.QRCode".
                ({ data, type }) => onCode(data, /qr/i.test(type) ? 'qr' : 'ean13')
              : undefined
          }
          onCameraReady={onReady}
          onMountError={({ message }) => onError?.(new Error(message))}
        />
      )}
      {children}
    </View>
  );
}
