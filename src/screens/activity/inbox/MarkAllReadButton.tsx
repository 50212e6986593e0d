/*
 * Offers one button that marks all messages as read and reports the result in a toast. A press
 * checks the connection, disables the button, waits for the action and enables the button again
 * after a pause.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { markAllReadEmail } from '#/action/inbox/inboxActions';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Icon } from '#/uikit/text/Icon';

/** The button stays disabled for a moment after the answer, or a double press would send a second request. */
const REST = 600;

export function MarkAllReadButton() {
  const dispatch = useAppDispatch();
  const checkConnection = useConnectionCheck();
  const [isBusy, setBusy] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Reads the ref at unmount, not at mount, so it clears the latest timer.
  useEffect(() => () => clearTimeout(timer.current), []);

  const press = async () => {
    // Returns before `setBusy`, so the button stays usable without a connection.
    if (!checkConnection()) return;
    setBusy(true);
    try {
      await dispatch(markAllReadEmail());
      Toast.say(R.I18n.t('marked_read_all_messages'), R.Colors.markReadAllMessagesBg);
    } catch {
      Toast.tell('UNSPECIFIED_ERROR');
    }
    // Reached after success and failure alike, since the error is caught above. An answer after
    // 900 ms enables the button at 1500 ms.
    timer.current = setTimeout(() => setBusy(false), REST);
  };
  return (
    <PressArea
      label={R.I18n.t('mark_read_all_messages')}
      disabled={isBusy}
      onPress={() => void press()}
      style={[styles.button, isBusy && styles.busy]}
    >
      <Icon name={R.IconName.ic_email_read} size={44} color={R.Colors.markReadAllMessages} />
    </PressArea>
  );
}

const styles = StyleSheet.create({ button: { marginRight: 8 }, busy: { opacity: 0.5 } });
