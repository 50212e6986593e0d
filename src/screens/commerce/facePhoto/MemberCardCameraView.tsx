/*
 * Shows the live camera in a square with a round guide for the face. The scanner reports the
 * camera permission into `status`, which decides whether the shutter works. A new photo and one
 * from the library both end in `show`, which opens the photo page with the picture's URI. The way
 * out of the page comes from the host through `cameraBar`.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getLogger } from '#/core/log/AppLogger';
import type { Routes } from '#/core/navigation/routes';
import { isCameraPermissionDisAllow } from '#/core/utils/checks';
import type { CameraHandle } from '#/platform/camera.types';
import { lifecycle } from '#/platform/lifecycle';
import type { PermissionStatus } from '#/platform/permissions.types';
import { R } from '#/resource/registry';
import { CameraCodeScanner } from '#/uikit/codes/CameraCodeScanner';
import { CameraNotAuthorizedView } from '#/uikit/codes/CameraNotAuthorizedView';
import { LayoutMeasure } from '#/uikit/layout/LayoutMeasure';
import { CameraControlBar } from '#/uikit/pictures/CameraControlBar';

import { type CameraHost, cameraBar } from './cameraHost';
import { CameraPage } from './CameraPage';

type Props = StackScreenProps<Routes, 'CameraView'> & { screenProps: CameraHost };

/** Space around the circle for the face. */
const CIRCLE_MARGIN = 32;

/** The member takes a photo, or picks one from the photo library. */
export function MemberCardCameraView({ navigation, screenProps }: Props) {
  // Stays 'not-determined' until the scanner reports, so a press on the shutter before that does
  // nothing.
  const [status, setStatus] = useState<PermissionStatus>('not-determined');
  const [facing, setFacing] = useState<'front' | 'back'>('front');
  const camera = useRef<CameraHandle>(null);
  // Page 0 falls back on the host's `close`; `goBack` counts for page 1. If the opener sets no
  // icon, this page gets the close icon.
  const { icon, onBack } = cameraBar(screenProps, 0, navigation.goBack);

  // The photo can be the last step of a purchase. The phone's back button, pressed by mistake, would skip it.
  const isClosedByButtonOnly = icon === R.IconName.ic_close;
  // The handler answers whether this page is in front, so it makes no claim on the back button
  // while the photo page lies above it. With another icon, such as the back arrow from
  // `returningCamera`, no handler is set.
  useEffect(
    () => (isClosedByButtonOnly ? lifecycle.onBackButton(() => navigation.isFocused()) : undefined),
    [isClosedByButtonOnly, navigation],
  );

  const show = (uri: string) => navigation.navigate('CaptureView', { uri });
  const takePhoto = () => {
    // The photo library does not pass through here, so a member who refuses the camera can still
    // pick a picture.
    if (status !== 'granted') return;
    // A failed photo is logged and the page stays, so the member can press again. Without a
    // mounted camera the whole chain is skipped.
    camera.current?.takePhoto().then(
      ({ uri }) => show(uri),
      (error: unknown) => getLogger().warn('No photo of the face', error),
    );
  };
  return (
    <CameraPage
      description={R.I18n.t('camera_description')}
      icon={icon}
      onBack={onBack}
      footer={
        <CameraControlBar
          onOpenPhotoLibrary={show}
          onTakePicture={takePhoto}
          onChangeCamera={() => setFacing(facing === 'front' ? 'back' : 'front')}
          containerStyle={{ backgroundColor: R.Colors.memberCardCameraButtonBackground }}
        />
      }
    >
      <LayoutMeasure style={styles.place}>
        {({ width, height }) => {
          // The shorter side sets the square: a place of 360 by 500 gives a side of 360, and a
          // circle of 360 - 2 * 32 = 296 with a radius of 148.
          const side = Math.min(width, height);
          const circle = side - 2 * CIRCLE_MARGIN;
          return (
            <View style={[styles.square, { height: side, width: side }]}>
              <CameraCodeScanner ref={camera} cameraType={facing} onStatusChange={setStatus}>
                {(current) =>
                  isCameraPermissionDisAllow(current) ? (
                    <CameraNotAuthorizedView style={{ height: side, width: side }} />
                  ) : (
                    <View style={styles.overlay}>
                      <View
                        testID="face_guide"
                        style={[
                          styles.circle,
                          {
                            borderColor: R.Colors.memberCardCameraFrame,
                            borderRadius: circle / 2,
                            height: circle,
                            width: circle,
                          },
                        ]}
                      />
                    </View>
                  )
                }
              </CameraCodeScanner>
            </View>
          );
        }}
      </LayoutMeasure>
    </CameraPage>
  );
}

/**
 * `square` cuts off what the camera draws beyond it. The overlay takes no touches, so they reach
 * what lies beneath.
 */
const styles = StyleSheet.create({
  place: { alignItems: 'center', backgroundColor: 'black', flex: 1, justifyContent: 'center' },
  square: { overflow: 'hidden' },
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  circle: { borderWidth: 2 },
});
