/*
 * Draws the two buttons below a framed photo, one to save and share and one to save only. It
 * starts no work itself: the caller runs it and tells through busyWith which button has to show
 * progress.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';

interface StudioButtonsProps {
  /** The work that is running. */
  busyWith?: 'save' | 'share';
  /**
   * Saves the picture without sharing it.
   */
  onSave: () => void;
  /**
   * Belongs to the button that promises both, so the handler has to save as well as share.
   */
  onShare: () => void;
}

/** Save or share the framed photo. */
export function StudioButtons({ busyWith, onSave, onShare }: StudioButtonsProps) {
  const { Colors, Dimens } = R;
  // Either work disables both buttons, but only the button of the running work shows the loading
  // sign. With 'save', the share button is disabled without it.
  const isBusy = busyWith !== undefined;
  const width = Dimens.MAX_WIDTH - 2 * Dimens.PADDING_LARGE;
  return (
    <View style={[styles.column, { gap: Dimens.MARGIN_MEDIUM, height: Dimens.CameraControlBarHeight }]}>
      <AppButton
        title={R.I18n.t('btn_save_and_share')}
        loading={busyWith === 'share'}
        disabled={isBusy}
        fillColor={Colors.controlBarButton}
        strokeColor={Colors.controlBarButton}
        textColor={Colors.controlBarShareButtonText}
        onClicked={onShare}
        testID={R.IDs.saveAndShareButton}
        style={{ width }}
      />
      <AppButton
        title={R.I18n.t('btn_save')}
        loading={busyWith === 'save'}
        disabled={isBusy}
        fillColor="transparent"
        strokeColor="transparent"
        textColor={Colors.controlBarSaveButtonText}
        onClicked={onSave}
        testID={R.IDs.saveOnlyButton}
        style={{ width }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', backgroundColor: 'white', justifyContent: 'center' },
});
