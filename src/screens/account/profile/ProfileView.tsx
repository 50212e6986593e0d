/*
 * Draws the profile itself: sign-in details, registration answers, joined retailers and the ways
 * to leave. useProfile dispatches getSessionInfo on focus and derives a record from the store with
 * profileOf; Header and FieldLines draw from that record, while JoinedRetailers selects the
 * accounts by itself. Sign-out goes through a question, and withdrawal opens the PolicyView route
 * with the parameters from withdrawalPage.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { getSessionInfo } from '#/action/session/sessionInfo';
import { useMainScreen } from '#/app/gate/shell';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import { shallowEqual } from '#/core/utils/comparison';
import { R } from '#/resource/registry';
import { MenuButton } from '#/uikit/buttons/MenuButton';
import { TouchableDetector } from '#/uikit/buttons/TouchableDetector';
import { AppText } from '#/uikit/text/AppText';

import type { PolicyParameters } from '../routes';
import { FieldLines } from './FieldLines';
import { profileOf, type ProfileRecord } from './profileRecord';
import { RetailerItemCell } from './RetailerItemCell';
import { useSignOutQuestion } from './useSignOutQuestion';

/**
 * Fetches the profile each time the page comes to the front, because the customer site may have saved a change without
 * telling the app. After a sign-out, the page shows the last profile until it has closed.
 */
function useProfile(): ProfileRecord {
  const dispatch = useAppDispatch();
  // useFocusEffect runs its effect again when the callback changes, so without useCallback each
  // render in front would start another fetch. A failed fetch is dropped, and the page goes on
  // with what the store holds.
  useFocusEffect(useCallback(() => void dispatch(getSessionInfo()).catch(() => undefined), [dispatch]));
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const profile = useAppSelector(({ user, store }) => profileOf(user, store.retailers.length), shallowEqual);
  const last = useRef(profile);
  // The ref follows the store only while the member is signed in, so a record derived after the
  // sign-out does not replace the last one. A page that opens signed out keeps its first record.
  if (isLoggedIn) last.current = profile;
  return last.current;
}

function Header({ profile, onSevenTaps }: { profile: ProfileRecord; onSevenTaps: () => void }) {
  const { accountType, username, customerId } = profile;
  const text = [styles.line, { color: R.Colors.settingItemText }];
  // If the first or last text is empty, join leaves a space at that end, which trim removes.
  const signedIn = [R.I18n.t('signed_in_with'), accountType, R.I18n.t('account_type')].join(' ').trim();
  return (
    <TouchableDetector onPress={onSevenTaps}>
      <View testID={R.IDs.profileHeaderView} style={styles.header}>
        <AppText style={text} text={signedIn} />
        {username ? <AppText style={[text, { fontFamily: R.Fonts.bold }]} text={username} /> : null}
        {customerId ? (
          <AppText style={[text, styles.customerId]} text={`${R.I18n.t('customer_id')} ${customerId}`} />
        ) : null}
      </View>
    </TouchableDetector>
  );
}

type Navigation = StackNavigationProp<Routes>;

/** The retailers that the member has joined, for editions where members join each retailer separately. */
function JoinedRetailers({ navigation }: { navigation: Navigation }) {
  // map builds a new array on each run, so the names have to be compared one by one with
  // shallowEqual. A missing name becomes an empty string, which keeps the positions equal to those
  // in user.accounts.
  const names = useAppSelector(
    ({ user }) => (user.accounts ?? []).map(({ retailer }) => retailer.namePublic ?? ''),
    shallowEqual,
  );
  // UserInfo receives the position in user.accounts as its index, so the names must not be sorted
  // or filtered on the way.
  if (!R.Constants.registerViaRetailer || names.length === 0) return null;
  const line = { backgroundColor: R.Colors.searchRetailerLine };
  return (
    <View>
      <AppText
        role="heading"
        style={[styles.retailers, { color: R.Colors.settingItemText }]}
        text={R.I18n.t('list_checkedin_retailer')}
      />
      <View style={[styles.hairline, line]} />
      {names.map((title, index) => (
        <View key={index}>
          {index > 0 && <View style={[styles.hairline, styles.between, line]} />}
          <RetailerItemCell data={title} onPress={() => navigation.navigate('UserInfo', { index, title })} />
        </View>
      ))}
      <View style={[styles.hairline, line]} />
    </View>
  );
}

function withdrawalPage(): PolicyParameters {
  const { CUSTOMER_URL = '', PLATFORM_CODE = '' } = ConfigLoader.activeEnv() ?? {};
  // Slashes at the end of CUSTOMER_URL are cut to avoid doubling: 'host//' with the code 'ab'
  // gives 'host/p/ab/withdrawal'. The type makes agreeing start the withdrawal, and goBack takes
  // the place of the sign-out that refusing would otherwise cause.
  return {
    type: 'user_delete',
    url: `${CUSTOMER_URL.replace(/\/+$/, '')}/p/${PLATFORM_CODE}/withdrawal`,
    agreeTitle: R.I18n.t('profile_policy_button_delete'),
    disagreeTitle: R.I18n.t('profile_policy_button_cancel'),
    disArgeeCallback: NavigationService.goBack,
    showTopView: true,
  };
}

/** What the chain knows about the member, with the buttons for sign-out and withdrawal. */
export function ProfileView() {
  const navigation = useNavigation<Navigation>();
  const main = useMainScreen();
  const profile = useProfile();
  // The header gets the same handler as the sign-out button, so the question stays within reach
  // where hideButtonLogout removes that button.
  const askToSignOut = useSignOutQuestion(() => main?.current?.comeToFront());
  const { settingLogOutButton: color } = R.Colors;
  return (
    <View style={styles.content}>
      <View>
        <Header profile={profile} onSevenTaps={askToSignOut} />
        <FieldLines fields={profile.fields} />
      </View>
      <JoinedRetailers navigation={navigation} />
      {!R.Constants.hideButtonLogout && (
        <View testID={R.IDs.signoutButton}>
          <MenuButton title={R.I18n.t('sign_out')} textColor={color} onPress={askToSignOut} />
        </View>
      )}
      <MenuButton
        title={R.I18n.t('btn_delete')}
        textColor={color}
        onPress={() => navigation.navigate('PolicyView', withdrawalPage())}
      />
    </View>
  );
}

/**
 * The header centres its children, so customerId must stretch to the full width before textAlign
 * can move it to the right edge.
 */
const styles = StyleSheet.create({
  content: { gap: 32, paddingVertical: 32 },
  header: { alignItems: 'center', backgroundColor: 'white', padding: 16 },
  line: { fontSize: 16, textAlign: 'center' },
  customerId: { alignSelf: 'stretch', textAlign: 'right' },
  retailers: { fontSize: 16, marginBottom: 8, marginLeft: 16 },
  hairline: { height: StyleSheet.hairlineWidth },
  between: { marginLeft: 16 },
});
