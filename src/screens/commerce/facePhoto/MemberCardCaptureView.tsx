/*
 * Lets the member fit the photo into a square, then saves what the square shows as the avatar.
 * Saving runs in a fixed order: check the connection, capture the view, upload the file, and tell
 * the opener through `complete`. After an upload, failed or not, the session is fetched again. If
 * the upload fails, the page stays open with a message, and the member can try again or return to
 * the camera.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { uploadAvatar } from '#/action/media';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { getLogger } from '#/core/log/AppLogger';
import type { Routes } from '#/core/navigation/routes';
import { capture } from '#/platform/capture';
import { pictureSize } from '#/platform/picture';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { LayoutMeasure } from '#/uikit/layout/LayoutMeasure';
import { ImagePanZoom } from '#/uikit/pictures/ImagePanZoom';

import { type CameraHost, cameraBar } from './cameraHost';
import { CameraPage } from './CameraPage';

type Props = StackScreenProps<Routes, 'CaptureView'> & { screenProps: CameraHost };

const QUALITY = 0.9;
const MARGIN = 32;

/** Whether the photo can be shown. Otherwise the app would save an empty square as the member's photo. */
function useIsReadable(uri: string): boolean {
  // Starts as false, so the save button is disabled until the size of the picture has been read.
  // If that fails, it stays disabled and a toast tells the member.
  const [isReadable, setReadable] = useState(false);
  useEffect(() => {
    let left = false;
    pictureSize(uri).then(
      () => !left && setReadable(true),
      () => !left && Toast.tell('error_has_occurred'),
    );
    // An answer that comes after the page is closed or the photo has changed is dropped, so it
    // shows no toast on another page.
    return () => {
      left = true;
    };
  }, [uri]);
  return isReadable;
}

/** The member moves and enlarges the photo until the face fits, and saves it. */
export function MemberCardCaptureView({ navigation, route, screenProps }: Props) {
  const { uri } = route.params;
  const dispatch = useAppDispatch();
  const isReadable = useIsReadable(uri);
  // Stops the button for another photo from leaving the page during an upload. A ref is enough, as
  // the value is read at the press and nothing drawn depends on it.
  const isSaving = useRef(false);
  const square = useRef<View>(null);
  const { Colors, Dimens, Fonts } = R;

  // One way out is taken: the opener's own completion, else its back handler, else `close`.
  // `closeCamera`, for example, gets the URI here and goes back on the parent stack, which removes
  // both camera pages.
  const complete = (refreshURI: string) => {
    const { onCompleteUploadCamera, onBackHandler, close } = screenProps;
    if (onCompleteUploadCamera) onCompleteUploadCamera({ refreshURI, navigation });
    else if (onBackHandler) onBackHandler();
    else close();
  };
  // Errors end in the catch, so `save` goes on to clear `isSaving` and call `done`. `complete`
  // comes after the upload, so the opener does not hear of a photo that failed to upload.
  const upload = async () => {
    if (!square.current) return;
    try {
      const refreshURI = await capture(square.current, QUALITY);
      await dispatch(uploadAvatar(refreshURI));
      complete(refreshURI);
    } catch (error) {
      getLogger().warn('The photo of the face was not kept', error);
      Toast.tellFailure(error);
    }
    // All places that show the photo learn its new id from the session.
    dispatch(getSessionInfo()).catch(() => undefined);
  };
  const checkConnection = useConnectionCheck();
  // `done` is called without a connection too, because the button is set to wait for it and must
  // become usable again.
  const save = async (done: () => void) => {
    // An error of the last try would look like one of this try.
    Toast.hide();
    if (checkConnection()) {
      isSaving.current = true;
      await upload();
      isSaving.current = false;
    }
    done();
  };

  // Both buttons share this width: a `MAX_WIDTH` of 375 gives 375 - 2 * 32 = 311.
  const shape = { borderRadius: Dimens.captureViewButtonRadius, width: Dimens.MAX_WIDTH - 2 * MARGIN };
  // The second button has a colour of its own if the resources define one, else that of the save
  // button.
  const quiet = Colors.memberCardCaptureNoSaveButton ?? Colors.memberCardCatureViewButton;
  return (
    <CameraPage
      description={R.I18n.t('capture_description')}
      {...cameraBar(screenProps, 1, navigation.goBack)}
      footer={
        <View style={styles.buttons}>
          <ColoredButton
            waitingComplete
            usingIndicator
            disabled={!isReadable}
            title={R.I18n.t('capture_btn')}
            boldStyle={{ fontFamily: Fonts.memberButton }}
            titleColor={Colors.memberCardButtonText}
            backgroundColor={Colors.memberCardCatureViewButton}
            borderRadiusSize={Dimens.captureViewButtonRadius}
            style={{ width: shape.width }}
            onClicked={(done) => void save(done)}
          />
          <AppButton
            title={R.I18n.t('re_capture_btn')}
            fillColor="white"
            strokeColor={quiet}
            textColor={quiet}
            textStyle={[styles.quietText, { fontFamily: Fonts.memberButton }]}
            style={[styles.quietButton, shape]}
            onClicked={() => !isSaving.current && navigation.goBack()}
          />
        </View>
      }
    >
      <LayoutMeasure style={styles.place}>
        {({ width, height }) => {
          // The margin is taken off on both sides: a place of 360 by 500 gives 360 - 64 = 296.
          const side = Math.min(width, height) - 2 * MARGIN;
          // The border sits on the outer view, so it stays out of the captured picture.
          // `collapsable={false}` keeps the inner view from being flattened away on Android, where
          // `capture` would then have no native view to draw.
          return (
            <View style={[styles.border, { borderColor: Colors.memberCardCaptureBorder }]}>
              <View ref={square} collapsable={false} testID="face_photo" style={{ height: side, width: side }}>
                <ImagePanZoom uri={uri} cropWidth={side} cropHeight={side} />
              </View>
            </View>
          );
        }}
      </LayoutMeasure>
    </CameraPage>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  border: { borderWidth: 1 },
  buttons: { alignItems: 'center', gap: 16, paddingVertical: 16 },
  quietButton: { height: 44 },
  quietText: { fontSize: 16 },
});
