/*
 * Draws the drawer's menu as one scrolling column: a header with the logo, the groups of entries,
 * and a footer. useGroups takes the entries from useMenuScreen and drops those that do not suit
 * the current user and stores, so the menu follows the Redux state. A press on an entry goes
 * through the press guard to routeTo, which picks one of three ways to open it. The logo is a
 * button as well: it asks a member about signing out.
 */
import { DrawerActions } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import type { MenuItem, MenuNavigation } from '#/screens/account/menu/menuItem';
import { useMenuScreen } from '#/screens/account/menu/menuScreen';
import { SettingItemView } from '#/screens/account/menu/SettingItemView';
import { Signature } from '#/screens/account/menu/Signature';
import { openWebEntry } from '#/screens/account/menu/webEntry';
import { useSignOutQuestion } from '#/screens/account/profile/useSignOutQuestion';
import { TouchableDetector } from '#/uikit/buttons/TouchableDetector';
import { usePressGuard } from '#/uikit/buttons/usePressGuard';
import { useInsets } from '#/uikit/page/useInsets';

export interface DrawerMenuViewProps {
  /** The drawer's navigation. */
  navigation: MenuNavigation;
  /**
   * Width of the menu itself, not of the screen. The header derives its height from it.
   */
  width: number;
  /** Sends a command to the tabs. */
  onCommand: (command: string, values?: object) => void;
}

/**
 * Height of the header as a share of the menu's width.
 */
const HEADER_RATIO = 0.5625;

/**
 * The first match wins: an entry's own callback goes before its routeName, even if it has both. An
 * entry with neither is opened as a web entry.
 */
function routeTo(item: MenuItem, navigation: MenuNavigation): void {
  if (item.callback) item.callback(navigation, item);
  else if (item.routeName) navigation.navigate(item.routeName);
  else openWebEntry(item, navigation);
}

function Header({ navigation, width }: Pick<DrawerMenuViewProps, 'navigation' | 'width'>) {
  // Visitors have no session to end, so the logo's button is disabled for them.
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  // The question gets a way to close the drawer, because the header itself does not close it.
  const askToSignOut = useSignOutQuestion(() => navigation.dispatch(DrawerActions.closeDrawer()));
  const { top } = useInsets();
  // A menu 300 wide gets a header 168.75 high. The logo is lower than that by LogoHeaderMargin,
  // and its width follows from its own height, so it keeps its proportions.
  const height = width * HEADER_RATIO;
  const logoHeight = height - R.Dimens.LogoHeaderMargin;
  return (
    <View style={[styles.header, { height, marginTop: top }]}>
      <TouchableDetector disabled={!isLoggedIn} onPress={askToSignOut}>
        <Picture
          source={R.Images.ic_logo_drawer_menu || R.Images.ic_logo}
          resizeMode="contain"
          style={{ height: logoHeight, width: logoHeight * R.Layout.logoHeaderMenuRatio }}
        />
      </TouchableDetector>
    </View>
  );
}

/**
 * Works out which entries this user sees. The order of groups and entries stays as useMenuScreen
 * gives it.
 */
function useGroups({ navigation, onCommand }: DrawerMenuViewProps): MenuItem[][] {
  const { menuItems } = useMenuScreen('DrawerMenuView', { navigation, onCommand });
  // One store with a booking address on the platform is enough. The selector returns a boolean, so
  // changes to the stores that leave the answer the same cause no render here.
  const hasBookings = useAppSelector(({ store }) =>
    store.stores.some(({ reservationUrl }) => isPlatformPage(reservationUrl ?? '')),
  );
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  // Both conditions must hold. An entry with requireLogin is hidden from visitors, and
  // 'appointment_history' is hidden from members too while no store has bookings.
  const isShown = ({ key, requireLogin }: MenuItem) =>
    (isLoggedIn || !requireLogin) && (hasBookings || key !== 'appointment_history');
  // Empty groups are removed after the entries are filtered, since a group can lose its last entry
  // in that step. The view needs this: it takes each group's key from its first entry, and an
  // empty group would still get a gap.
  return menuItems.map((group) => group.filter(isShown)).filter((group) => group.length > 0);
}

function Footer({ navigation }: Pick<DrawerMenuViewProps, 'navigation'>) {
  const { bottom } = useInsets();
  const { PADDING_LARGE } = R.Dimens;
  // Without an inset at the bottom, the usual padding keeps the footer off the edge. An inset
  // replaces the padding and is not added to it: with an inset of 34, the margin is 34.
  const space = { marginBottom: bottom || PADDING_LARGE, marginTop: PADDING_LARGE };
  return <Signature navigation={navigation} style={[styles.footer, space]} />;
}

/** The menu: the edition's logo, groups of entries, and the signature of the app's maker. */
export function DrawerMenuView(props: DrawerMenuViewProps) {
  const { navigation, width } = props;
  // All entries share this one guard, as it is made once for the menu and not once for each entry.
  const { press } = usePressGuard();
  const groups = useGroups(props);
  return (
    // The footer is at the lower edge, or below the entries if there are many.
    <ScrollView
      testID="drawer-menu"
      showsVerticalScrollIndicator={false}
      style={styles.menu}
      contentContainerStyle={styles.content}
    >
      <Header navigation={navigation} width={width} />
      <View style={{ gap: R.Dimens.MARGIN_LARGE }}>
        {groups.map((group) => (
          <View key={group[0]!.key}>
            {group.map((item, index) => {
              // Lines stand between the entries of a group, not below the last one: a group of
              // three has lines under its first two, and a single entry has none.
              const hasLine = index < group.length - 1;
              return (
                <View
                  key={item.key}
                  testID={R.IDs.settingMenuList}
                  style={hasLine && [styles.separated, { borderBottomColor: R.Colors.settingItemBorder }]}
                >
                  <SettingItemView
                    title={item.title}
                    translated={item.translated}
                    itemKey={item.key}
                    icon={item.icon}
                    showIconNext={false}
                    onClicked={() => press(() => routeTo(item, navigation))}
                  />
                </View>
              );
            })}
          </View>
        ))}
      </View>
      <View style={styles.space} />
      <Footer navigation={navigation} />
    </ScrollView>
  );
}

/**
 * Both content and space grow. In a short menu the space takes up the free height and pushes the
 * footer down. In a long one it shrinks to nothing and the column scrolls.
 */
const styles = StyleSheet.create({
  menu: { flex: 1 },
  content: { flexGrow: 1 },
  header: { alignItems: 'center', justifyContent: 'center' },
  separated: { borderBottomWidth: StyleSheet.hairlineWidth },
  space: { flexGrow: 1 },
  footer: { height: 32 },
});
