/*
 * Connects `useQRToken` to the shared code view. The hook fetches and renews the token, the view
 * draws it, and the line below shows the remaining time and doubles as the refresh button.
 * Failures from the hook end up in `tell` as a toast.
 */
import { StyleSheet } from 'react-native';

import { Toast } from '#/core/handles/toast';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { RotateView } from '#/uikit/motion/RotateView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { captionSpace } from './CodeCaption';
import { CODE_SIZE, spacing } from './measures';
import { QRPointView } from './QRPointView';
import { countdownText } from './texts';
import { useQRToken } from './useQRToken';

/**
 * The failure's message is used as a translation key. If the lookup finds no text for it, the
 * general error text is shown.
 */
function tell({ message }: { message: string }): void {
  const { I18n } = R;
  Toast.say(I18n.lookup(message as LocaleKey) ?? I18n.t('error_has_occurred'));
}

/** A code for the till that is valid for some minutes, with its remaining time. */
export function TokenCode() {
  const { qrKey, timeLeft, fetching, refreshable, refreshToken } = useQRToken({ onError: tell });
  const refresh = () => {
    // After a token arrives the hook refuses a new one for four seconds. A press after two seconds
    // gives the toast, one after five sends a request. `refreshToken` reports its own failures, so
    // its promise can be ignored.
    if (refreshable) void refreshToken();
    else Toast.tell('DUPLICATE_REQUEST');
  };
  // Disabled only while fetching; during the four seconds of rest it still reacts, so the member
  // learns why nothing happens.
  const countdown = () => (
    <PressArea
      disabled={fetching}
      onPress={refresh}
      hitSlop={12}
      style={[styles.countdown, { marginBottom: spacing(), marginTop: spacing() / 2 }]}
    >
      <AppText style={[styles.time, { fontFamily: R.Fonts.bold }]} text={countdownText(Boolean(qrKey), timeLeft)} />
      <RotateView animating={fetching} style={styles.icon}>
        <Icon name={R.IconName.ic_refresh_qr_code} size={10} />
      </RotateView>
    </PressArea>
  );
  return (
    <QRPointView
      size={CODE_SIZE}
      titleViewStyle={captionSpace()}
      optionQR={{ defaultValue: qrKey, renderContentQR: countdown }}
    />
  );
}

const styles = StyleSheet.create({
  countdown: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  time: { fontSize: 8 },
  icon: { marginLeft: 4 },
});
