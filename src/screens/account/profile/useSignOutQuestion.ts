import { signOutAction } from '#/action/signIn/signOut';
import { Popup } from '#/core/handles/popup';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppStore } from '#/core/hooks/useAppStore';
import { R } from '#/resource/registry';

/** Asks whether to sign out, then signs out, even if the phone is offline. `leave` runs at the end. */
export function useSignOutQuestion(leave: () => void): () => void {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const done = () => {
    leave();
    Popup.hide();
  };
  return () =>
    Popup.show({
      title: '',
      message: R.I18n.t('sign_out_confirm'),
      options: [
        { text: R.I18n.t('btn_no'), style: 'cancel' },
        {
          text: R.I18n.t('btn_yes'),
          showloading: true,
          onPress: () => void dispatch(signOutAction(getState().user.sessionId ?? '', done)),
        },
      ],
    });
}
