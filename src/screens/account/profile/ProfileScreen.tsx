/*
 * Wraps ProfileView in a page for two routes, which differ in title, in who may edit and in the
 * UserService function that opens the form. Each route component works out whether editing is
 * offered, gets a button or undefined from useEditButton, and hands it to ProfilePage. That
 * component owns the scrolling and the top bar, so ProfileView supplies just the content.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

import { getSessionInfo } from '#/action/session/sessionInfo';
import { UserService } from '#/action/userService';
import { useIsInTab } from '#/app/gate/useIsInTab';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import type { TopBarButton } from '#/uikit/page/TopBarSlots';
import { AppText } from '#/uikit/text/AppText';

import { ProfileView } from './ProfileView';

/** The button that opens the profile form on the customer site. Afterwards, the app fetches the changes. */
function useEditButton(isOffered: boolean, open: typeof UserService.openEditProfilePage): TopBarButton | undefined {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  // Has to stay below the hooks, since isOffered can change between renders and React needs the
  // same hooks each time.
  if (!isOffered || !R.Layout.showEditInProfileView) return undefined;
  return {
    view: () => <AppText style={{ color: R.Colors.navBarIcon, fontSize: 16 }} text={R.I18n.t('edit_profile')} />,
    action() {
      // Taken at the press, so the form opens with the person and retailers of that moment, not
      // those of the last render.
      const { user, store } = getState();
      open(user.person, store.retailers, navigation, () => dispatch(getSessionInfo()));
    },
  };
}

/**
 * Without a title there is no top bar, and a rightButton passed along is not shown. ProfileSetting
 * relies on this inside a tab.
 */
function ProfilePage({ title, rightButton }: { title?: string; rightButton?: TopBarButton }) {
  return (
    <Page
      title={title}
      topBar={title !== undefined && { rightButton }}
      statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.SETTING}
      scrolls="page"
      scrollProps={{ testID: R.IDs.scrollViewProfile, showsVerticalScrollIndicator: false }}
    >
      <ProfileView />
    </Page>
  );
}

/** The profile as a page of its own, such as from the drawer. */
export function ProfileScreen() {
  const isRegistered = useAppSelector(({ user }) => user.isDataRegistered);
  const rightButton = useEditButton(isRegistered, UserService.openEditProfilePage);
  return <ProfilePage title={R.I18n.t('profile')} rightButton={rightButton} />;
}

/** The same page in the settings. Here, only members who have joined a retailer can edit the profile. */
export function ProfileSetting() {
  const { params } = useRoute<RouteProp<Routes, 'ProfileSetting'>>();
  const isInTab = useIsInTab();
  // Missing accounts count as none. The selector yields a plain boolean, so this subscription
  // causes a render only when the answer flips.
  const canEdit = useAppSelector(
    ({ user }) => user.isDataRegistered && user.person !== undefined && (user.accounts?.length ?? 0) > 0,
  );
  const rightButton = useEditButton(canEdit && !R.Constants.registerViaRetailer, UserService.goToEditProfilePage);
  return (
    <ProfilePage
      title={isInTab ? undefined : (params?.title ?? R.I18n.t('profile_setting'))}
      rightButton={rightButton}
    />
  );
}
