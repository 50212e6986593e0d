import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { AppText } from '#/uikit/text/AppText';

import { useIsMounted } from '../signIn/shell';

interface RegisterButtonsProps {
  inProcess: boolean;
  onRegister: () => void;
  onCancel: () => Promise<void>;
}

/** The end of the registration form. */
export function RegisterButtons({ inProcess, onRegister, onCancel }: RegisterButtonsProps) {
  const { Colors, Constants, Dimens, Fonts, IDs, Layout } = R;
  const isMounted = useIsMounted();
  const [isLeaving, setLeaving] = useState(false);
  const cancel = async () => {
    setLeaving(true);
    await onCancel();
    if (isMounted()) setLeaving(false);
  };
  return (
    <View style={styles.block}>
      {Layout.showAgeValidationText && (
        <AppText
          testID={IDs.ageValidation}
          style={[
            styles.notice,
            { color: Colors.ageValidationText, fontFamily: Fonts.bold, fontSize: Dimens.isSmallWidth ? 12 : 14 },
          ]}
          text={R.I18n.t('age_validation')}
        />
      )}
      <AppButton
        testID={IDs.registerButton}
        title={R.I18n.t('btn_register')}
        loading={inProcess}
        disabled={isLeaving}
        fillColor={Colors.registerButtonAcceptFill ?? Colors.loginButton}
        strokeColor={Colors.registerButtonAccept}
        textColor={Colors.registerButtonAcceptText}
        textStyle={{ fontFamily: Fonts.regisetButton }}
        onClicked={onRegister}
      />
      {!Constants.registerViaRetailer && (
        <AppButton
          testID={IDs.skipButton}
          title={R.I18n.t('btn_cancel')}
          loading={isLeaving}
          disabled={inProcess}
          fillColor="transparent"
          strokeColor="transparent"
          textColor={Colors.registerButtonSkipText ?? Colors.loginForm}
          textStyle={{ fontFamily: Fonts.regisetButton }}
          onClicked={() => void cancel()}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 16, marginBottom: 32, marginTop: 16 },
  notice: { textAlign: 'center' },
});
