/*
 * Wraps the registration form in a page whose title, back button and colours come from the route's
 * parameters and the edition's layout flags. The form reports when it is busy, and the sign-out
 * that it gets as a property checks that report before it ends the session.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useRef } from 'react';
import { Keyboard } from 'react-native';

import { signOutAction } from '#/action/signIn/signOut';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import type { TopViewProps } from '#/uikit/page/TopView';

import { PageBackground } from './PageBackground';
import { RegisterView } from './registration/RegisterView';

/** The registration form's page: top bar, background and sign-out. */
export function RegisterScreen() {
  // The route can be opened without parameters. The `{}` keeps the destructuring from throwing
  // then.
  const { params: { title, hideBackButton = false, retailerId, storeId } = {} } =
    useRoute<RouteProp<Routes, 'Register'>>();
  const { getState } = useAppStore();
  const dispatch = useAppDispatch();
  // A ref, because nothing on the page is drawn from it and `signOut` needs the value at the
  // moment of the call.
  const inProcess = useRef(false);

  // Does nothing without a session or while the form is busy, so the session does not end under a
  // running submission.
  const signOut = async () => {
    const { sessionId } = getState().user;
    if (sessionId && !inProcess.current) await dispatch(signOutAction(sessionId));
  };
  const hasOwnBackground = R.Layout.showBackgroundRegister;
  return (
    <Page
      statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.REGISTER}
      backgroundColor={hasOwnBackground ? undefined : R.Colors.registerBackground}
      ground={hasOwnBackground && <PageBackground source={R.Images.bg_register_view || R.Images.bg_point_view} />}
      topBar={topBar(title)}
      onBack={hideBackButton ? null : undefined}
    >
      <RegisterView
        retailerId={retailerId}
        storeId={storeId}
        onSubmitPress={(isBusy) => {
          // The form passes false as well as true, so this line also lifts the block on signing
          // out.
          inProcess.current = isBusy;
          Keyboard.dismiss();
        }}
        signOut={signOut}
      />
    </Page>
  );
}

/**
 * The route's title wins, then the edition's own, then the app's name. Because of `??`, an empty
 * title from the route is kept.
 */
function topBar(title?: string): TopViewProps {
  const { Colors, Layout } = R;
  const isCustom = Layout.useRegisterCustomizeHeader;
  // The colour that is really behind the icon: a bar that is not custom is transparent and shows
  // the page. If the icon has this same colour, it takes the title's colour instead.
  const ground = isCustom ? Colors.navBar : Colors.registerBackground;
  // Not every edition with its own bar has a title for it.
  const ownTitle = isCustom ? R.I18n.lookup('register_title') : undefined;
  return {
    title: title ?? ownTitle ?? R.I18n.t('app_name'),
    titleStyle: { color: Colors.registerTitle },
    // In some editions, the icon has the same colour as the bar behind it.
    iconColor: Colors.registerNavigator === ground ? Colors.registerTitle : Colors.registerNavigator,
    backgroundColor: isCustom ? Colors.navBar : 'transparent',
    underlineColor: Layout.showRegisterHeaderDivider ? Colors.navBarUnderline : 'transparent',
  };
}
