/*
 * Lets a member check in by typing digits instead of scanning. The typed code lives in local
 * state, and submitting it sends the check-in, calls the success callback from the route and
 * returns to the first screen of the stack. A cover lies over the page while the request runs.
 * Most failures keep the member here with the code still in the field, so that it can be sent
 * again.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { ownReason } from '#/action/bookings';
import { checkIn } from '#/action/session/qrTransaction';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useIsMounted } from '#/core/hooks/useIsMounted';
import type { Routes } from '#/core/navigation/routes';
import { digitsOf } from '#/core/utils/text';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { AppInput } from '#/uikit/fields/AppInput';
import { Page } from '#/uikit/page/Page';
import { BusyCover } from '#/uikit/progress/BusyCover';
import { AppText } from '#/uikit/text/AppText';

/** Here members type the number of the store's code if the camera cannot read it. */
export function BypassCodeView({ navigation, route }: StackScreenProps<Routes, 'BypassCode'>) {
  const { dispatch, getState } = useAppStore();
  const [code, setCode] = useState('');
  const [isSending, setSending] = useState(false);
  const isMounted = useIsMounted();
  // Closes the keyboard when the page goes away, also when the member leaves without sending.
  useEffect(() => () => Keyboard.dismiss(), []);

  const checkConnection = useConnectionCheck();
  const submit = async () => {
    Keyboard.dismiss();
    // Stops without a connection, an account or a code, and while an earlier check-in is still
    // running.
    if (!checkConnection() || !getState().user.accounts?.length || !code || isSending) return;
    setSending(true);
    try {
      await dispatch(checkIn(code));
      // Called only after the check-in has succeeded, and before this page is left. An error
      // thrown by it would be handled like a failed check-in.
      route.params?.completionSuccess?.();
    } catch (error) {
      Toast.tellFailure(error);
      // News tell the outcome. Here, another press could book a second visit.
      if (ownReason(error) !== 'booking_in_news') return;
    } finally {
      // Runs even when the catch block returns, so the cover disappears after each outcome.
      setSending(false);
    }
    // The member may have moved on during the request. Without this check, popToTop could close a
    // page opened in the meantime. The 'booking_in_news' failure also gets here, but without the
    // success callback.
    if (isMounted() && navigation.isFocused()) navigation.popToTop();
  };

  return (
    <Page title={R.I18n.t('bypass_nav_title')} backgroundColor={R.Colors.moon} scrolls="form">
      <View style={styles.form}>
        <AppText style={[styles.guide, { fontFamily: R.Fonts.bold }]} text={R.I18n.t('bypass_guide')} />
        <AppInput
          autoFocus
          aria-label={R.I18n.t('bypass_guide')}
          inputMode="numeric"
          value={code}
          onChangeText={(text) => setCode(digitsOf(text))}
          style={styles.input}
          textStyle={styles.digits}
        />
        <AppButton
          isFinal
          title={R.I18n.t('bypass_button_ok')}
          disabled={code === ''}
          fillColor={R.Colors.byPassCodeButton}
          strokeColor={R.Colors.byPassCodeButton}
          textColor={R.Colors.byPassCodeButtonText}
          disableFillColor={R.Colors.dark_grey}
          disableStrokeColor={R.Colors.dark_grey}
          onClicked={() => void submit()}
        />
      </View>
      {isSending && <BusyCover />}
    </Page>
  );
}

const styles = StyleSheet.create({
  form: { gap: 24, padding: 32 },
  guide: { fontSize: 20, textAlign: 'center' },
  input: { backgroundColor: 'white', borderColor: 'white', height: 44 },
  digits: { fontSize: 20, textAlign: 'center' },
});
