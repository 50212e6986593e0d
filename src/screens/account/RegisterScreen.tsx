import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useRef } from 'react';
import { Keyboard, StatusBar, StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { signOutAction } from '#/action/signIn/signOut';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { TopView } from '#/uikit/page/TopView';
import { Icon } from '#/uikit/text/Icon';

import { PageBackground } from './PageBackground';
import { RegisterView } from './registration/RegisterView';

/** Top bar and ground of the registration form, and the way out of it. */
export function RegisterScreen() {
  const { params: { title, hideBackButton = false, retailerId, storeId } = {} } =
    useRoute<RouteProp<Routes, 'Register'>>();
  const { getState } = useStore<RootState>();
  const dispatch = useAppDispatch();
  const inProcess = useRef(false);

  const signOut = async () => {
    const { sessionId } = getState().user;
    if (sessionId && !inProcess.current) await dispatch(signOutAction(sessionId));
  };
  const hasOwnBackground = R.Layout.showBackgroundRegister;
  return (
    <View style={[styles.screen, !hasOwnBackground && { backgroundColor: R.Colors.registerBackground }]}>
      <StatusBar barStyle={R.Enums.STATUS_BAR_CONTENT_MODE.REGISTER} />
      {hasOwnBackground && <PageBackground source={R.Images.bg_register_view ?? R.Images.bg_point_view} />}
      <TopBar title={title} hasBackButton={!hideBackButton} />
      <RegisterView
        retailerId={retailerId}
        storeId={storeId}
        onSubmitPress={(isBusy) => {
          inProcess.current = isBusy;
          Keyboard.dismiss();
        }}
        signOut={signOut}
      />
    </View>
  );
}

function TopBar({ title, hasBackButton }: { title?: string; hasBackButton: boolean }) {
  const navigation = useNavigation();
  const { Colors, Layout } = R;
  const isCustom = Layout.useRegisterCustomizeHeader;
  const ground = isCustom ? Colors.navBar : Colors.registerBackground;
  // An edition may have given the icon the colour of what is now behind it.
  const iconColor = Colors.registerNavigator === ground ? Colors.registerTitle : Colors.registerNavigator;
  // Not every edition with a bar of its own has a title for it.
  const ownTitle = isCustom ? R.I18n.lookup('register_title') : undefined;
  const back = {
    view: () => <Icon name={R.IconName.ic_back} size={24} color={iconColor} />,
    action: () => navigation.goBack(),
    label: R.I18n.t('back'),
  };
  return (
    <TopView
      title={title ?? ownTitle ?? R.I18n.t('app_name')}
      titleStyle={{ color: Colors.registerTitle }}
      backgroundColor={isCustom ? Colors.navBar : 'transparent'}
      underlineColor={Layout.showRegisterHeaderDivider ? Colors.navBarUnderline : 'transparent'}
      leftButton={hasBackButton ? back : undefined}
    />
  );
}

const styles = StyleSheet.create({
  // In browsers a card grows with what stands in it, and then nothing scrolls.
  screen: StyleSheet.absoluteFill,
});
