/*
 * Offers three buttons in a row and leaves the camera itself to the caller: shutter and switch
 * merely call the handlers passed in. Only the library button does work here, first checking the
 * permission, then letting the member pick, then reporting the address of the photo.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Permission } from '#/core/permission';
import { hexToRGB } from '#/core/utils/color';
import { photoLibrary } from '#/platform/photoLibrary';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Icon } from '#/uikit/text/Icon';

export interface CameraControlBarProps {
  /** Called with the address of the photo that the member chose from the library. */
  onOpenPhotoLibrary?: (uri: string) => void;
  onTakePicture?: () => void;
  onChangeCamera?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Reports at most one photo, and nothing when picking fails or yields no address.
 */
async function pickPhoto(take: CameraControlBarProps['onOpenPhotoLibrary']): Promise<void> {
  // Any rejection, whatever its cause, leads to the permission prompt. Returning undefined
  // afterwards turns the failure into an empty result, so the promise does not reject for this
  // reason and the caller may ignore it.
  const photos = await photoLibrary.pick().catch(() => {
    Permission.turnOnPermissionSetting('PickPhoto');
    return undefined;
  });
  // Covers a failed pick as well as an empty list; of several photos, the first one counts.
  const uri = photos?.[0]?.uri;
  if (uri) take?.(uri);
}

/** The bar below a camera: photo library, shutter, and the button that switches the camera. */
export function CameraControlBar(props: CameraControlBarProps) {
  const { onOpenPhotoLibrary, onTakePicture, onChangeCamera, containerStyle } = props;
  const { captureButtonBorder, captureButtonBackground, controlBarButtonIcon } = R.Colors;
  const openLibrary = () =>
    void Permission.checkPermission(Permission.PermissionType.SAVE_PHOTO, (problem) => {
      // The picker opens only if the check reports no problem. Otherwise nothing more happens
      // here.
      if (problem === undefined) void pickPhoto(onOpenPhotoLibrary);
    });
  return (
    <View style={[styles.bar, { height: R.Dimens.CameraControlBarHeight, width: R.Dimens.MAX_WIDTH }, containerStyle]}>
      <PressArea
        testID={R.IDs.openPhotoLibraryButton}
        label={R.I18n.t('camera_library')}
        onPress={openLibrary}
        style={styles.side}
      >
        <Icon name={R.IconName.ic_library} size={32} color={controlBarButtonIcon} />
      </PressArea>
      <PressArea
        testID={R.IDs.takePhotoButton}
        label={R.I18n.t('camera_shutter')}
        onPress={onTakePicture}
        style={[styles.shutter, { backgroundColor: captureButtonBackground, borderColor: captureButtonBorder }]}
      >
        <View style={[styles.inner, { borderColor: hexToRGB(captureButtonBorder, 0.1) }]} />
      </PressArea>
      <PressArea
        testID={R.IDs.swapCameraButton}
        label={R.I18n.t('camera_switch')}
        onPress={onChangeCamera}
        style={styles.side}
      >
        <Icon name={R.IconName.ic_camera_rotate} size={32} color={controlBarButtonIcon} />
      </PressArea>
    </View>
  );
}

/**
 * The inner ring fits exactly inside the shutter's border: 72 - 2 * 4 = 64 across, with a radius
 * of 36 - 4 = 32. Change these sizes together.
 */
const styles = StyleSheet.create({
  bar: { alignItems: 'center', backgroundColor: 'white', flexDirection: 'row', justifyContent: 'space-between' },
  side: { padding: 16 },
  shutter: { alignItems: 'center', borderRadius: 36, borderWidth: 4, height: 72, justifyContent: 'center', width: 72 },
  inner: { borderRadius: 32, borderWidth: 4, height: 64, width: 64 },
});
