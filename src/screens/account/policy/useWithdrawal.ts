import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { deleteMeAction } from '#/action/signIn/signOut';
import { useConnectionCheck, useMainScreen } from '#/app/gate/shell';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { lifecycle } from '#/platform/lifecycle';
import { R } from '#/resource/registry';

/** Ends the membership after a last question. As long as the platform is at it, the page cannot be left. */
export function useWithdrawal() {
  const [processing, setProcessing] = useState(false);
  const dispatch = useAppDispatch();
  const main = useMainScreen();
  const { isFocused } = useNavigation();
  const isOnline = useConnectionCheck();

  useEffect(() => (processing ? lifecycle.onBackButton(() => isFocused()) : undefined), [processing, isFocused]);

  const leave = async () => {
    if (!isOnline()) return;
    setProcessing(true);
    try {
      await dispatch(deleteMeAction());
      main?.current?.comeToFront();
    } catch (error) {
      Toast.show({ message: ErrorMessageFactory.get(error) });
    } finally {
      setProcessing(false);
    }
  };
  const withdraw = () =>
    void Popup.show({
      title: '',
      message: R.I18n.t('delete_user_confirm'),
      options: [
        { text: R.I18n.t('btn_no'), style: 'cancel' },
        { text: R.I18n.t('profile_policy_button_delete'), onPress: () => void leave() },
      ],
    });
  return { processing, withdraw };
}
