/*
 * Fills its parent with a centred message and an outlined button; it holds no state and does not
 * ask for the permission, so the caller decides when it appears and goes.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Communication } from '#/core/communication';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { AppText } from '#/uikit/text/AppText';

/** Shown in place of the camera if the member has denied it. Its button opens the phone's settings. */
export function CameraNotAuthorizedView({ style }: { style?: StyleProp<ViewStyle> }) {
  // Read at each render. The style sheet below is built once, when the module loads, so it holds
  // only values that do not come from `R`.
  const { Colors, Dimens } = R;
  return (
    <View style={[styles.view, { backgroundColor: Colors.white }, style]}>
      <AppText
        style={[styles.text, { color: Colors.memberViewQRCodeTempText }]}
        text={R.I18n.t('camera_not_authorized')}
      />
      <AppButton
        title={R.I18n.t('btn_go_setting')}
        fillColor="transparent"
        strokeColor={Colors.primary}
        textColor={Colors.primary}
        onClicked={Communication.goToAppDetailSetting}
        style={{ marginTop: Dimens.MARGIN_LARGE, paddingHorizontal: Dimens.PADDING_MEDIUM }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  view: { alignItems: 'center', flex: 1, justifyContent: 'center', padding: 16 },
  text: { fontSize: 18, textAlign: 'center' },
});
