/*
 * Shows a text that the member has to accept or refuse, set up by the route parameters. PolicyText
 * reports through onRead that the end was seen, which sets hasRead and, while the phone is online,
 * unlocks the agree button of AgreementBar. Agreeing runs the withdrawal or the caller's callback;
 * refusing runs the caller's callback or, without one, signs out.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';

import { signOutAction } from '#/action/signIn/signOut';
import { Analytics } from '#/core/analytics/Analytics';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import { BusyCover } from '#/uikit/progress/BusyCover';

import { AgreementBar } from './AgreementBar';
import { PolicyText } from './PolicyText';
import { useWithdrawal } from './useWithdrawal';

/** Signs out: members who do not agree to the policy cannot stay signed in. */
function useBackToSignIn(): () => void {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  return () => {
    Analytics.logEvent('register_back_to_signin');
    // The state is read at the press, so the id belongs to the session of that moment. Without an
    // id, only the event is logged.
    const { sessionId } = getState().user;
    if (sessionId) void dispatch(signOutAction(sessionId));
  };
}

/** A policy, a contract or the text about a withdrawal. The member must read it to the end before agreeing. */
export function PolicyView({ htmlString }: { htmlString?: string }) {
  const { params = {} } = useRoute<RouteProp<Routes, 'PolicyView'>>();
  const { type, title, showTopView = false, restrictCancelContract = false } = params;
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  // Stays true once set, even if the connection drops and the text has to load again; the button
  // then waits for isConnected alone.
  const [hasRead, setRead] = useState(false);
  const { processing, withdraw } = useWithdrawal();
  const backToSignIn = useBackToSignIn();
  // For a withdrawal, argeeCallback is ignored and withdraw runs in its place.
  const isWithdrawal = type === 'user_delete';
  const ownTitle = R.I18n.t(isWithdrawal ? 'title_policy_view_delete_mode' : 'title_policy_view');
  return (
    <>
      <Page
        title={showTopView ? ownTitle : title}
        backgroundColor="white"
        footer={
          <AgreementBar
            type={type}
            agreeTitle={params.agreeTitle}
            disagreeTitle={params.disagreeTitle}
            isRestricted={restrictCancelContract}
            canAgree={hasRead && isConnected}
            onAgree={isWithdrawal ? withdraw : params.argeeCallback}
            onDisagree={params.disArgeeCallback ?? backToSignIn}
          />
        }
      >
        <PolicyText url={params.url} htmlString={params.htmlString ?? htmlString} onRead={() => setRead(true)} />
      </Page>
      {processing && <BusyCover dimming={0.5} />}
    </>
  );
}
