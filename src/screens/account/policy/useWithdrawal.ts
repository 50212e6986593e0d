import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { apiError } from '#/action/actionUtils';
import { deleteMeAction } from '#/action/signIn/signOut';
import { useMainScreen } from '#/app/gate/shell';
import { useConnectionCheck } from '#/core/connectionCheck';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { kindOf } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { lifecycle } from '#/platform/lifecycle';
import { R } from '#/resource/registry';

/** Ends the membership after a last question. While the request is running, the member cannot leave the page. */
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
      // The membership may have ended, but the answer was lost. That message is too long for the toast.
      if (kindOf(error) === 'cutOff') apiError(ErrorMessageFactory.get(error));
      else Toast.tellFailure(error);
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
