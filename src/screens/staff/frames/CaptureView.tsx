/*
 * Shows the live camera in a centred square with the chosen frame on top. The host supplies the
 * camera ref, through which the screen around it takes the photo, and hears from here whether the
 * camera may be used.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PermissionStatus } from '#/platform/permissions.types';
import { R } from '#/resource/registry';
import { CameraCodeScanner } from '#/uikit/codes/CameraCodeScanner';
import { CameraNotAuthorizedView } from '#/uikit/codes/CameraNotAuthorizedView';
import { Page } from '#/uikit/page/Page';

import { FrameLayer } from './FrameLayer';
import type { FramesHost } from './framesHost';

/** The camera, with the chosen frame over its picture. */
export function CaptureView({ screenProps }: { screenProps: FramesHost }) {
  const { camera, facing, frame, onCameraAllowed } = screenProps;
  // Starts as undetermined, so the notice about missing permission does not flash up before the
  // camera has reported its status.
  const [status, setStatus] = useState<PermissionStatus>('not-determined');
  const size = R.Dimens.CameraViewSize;
  // The status is kept here for the notice and passed on as a yes or no. Anything but "granted"
  // counts as no, so the host then takes no photo.
  const changeStatus = (next: PermissionStatus) => {
    setStatus(next);
    onCameraAllowed(next === 'granted');
  };
  return (
    <Page title={R.I18n.t('tab_camera')} backgroundColor="black">
      <View style={styles.middle}>
        <View style={{ height: size, width: size }}>
          <CameraCodeScanner ref={camera} cameraType={facing} onStatusChange={changeStatus}>
            {() => <FrameLayer frame={frame} />}
          </CameraCodeScanner>
        </View>
      </View>
      {status !== 'granted' && status !== 'not-determined' && (
        <CameraNotAuthorizedView style={StyleSheet.absoluteFill} />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ middle: { alignItems: 'center', flex: 1, justifyContent: 'center' } });
