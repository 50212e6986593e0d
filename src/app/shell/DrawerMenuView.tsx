import { DrawerActions } from '@react-navigation/native';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { signOutAction } from '#/action/signIn/signOut';
import { Analytics } from '#/core/analytics/Analytics';
import { AppInfo } from '#/core/appInfo';
import { Popup } from '#/core/handles/popup';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import type { LocaleKey } from '#/resource/locales/locales';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import type { MenuItem, MenuNavigation } from '#/screens/account/menu/menuItem';
import { useMenuScreen } from '#/screens/account/menu/menuScreen';
import { SettingItemView } from '#/screens/account/menu/SettingItemView';
import { PressArea } from '#/uikit/buttons/PressArea';
import { TouchableDetector } from '#/uikit/buttons/TouchableDetector';
import { usePressGuard } from '#/uikit/buttons/usePressGuard';
import { useInsets } from '#/uikit/page/useInsets';
import { AppText } from '#/uikit/text/AppText';

export interface DrawerMenuViewProps {
  /** The drawer's own. */
  navigation: MenuNavigation;
  width: number;
  /** Reaches the tabs. */
  onCommand: (command: string, values?: object) => void;
}

const HEADER_RATIO = 0.5625;

/** The company that stands behind the app, in the footer. */
const maker = (): MenuItem => ({ key: 'support_by', url: R.Constants.companyInfoUrl });

function openPage({ key, url = '' }: MenuItem, navigation: MenuNavigation): void {
  const isMaker = key === 'support_by';
  Analytics.logEvent(`open_${isMaker ? 'vantari_website' : key}`, { url });
  const topBarTitle = R.I18n.t(isMaker ? 'company_name' : (key as LocaleKey));
  navigation.navigate('WebPage', { url, useTopBar: true, topBarTitle });
}

function routeTo(item: MenuItem, navigation: MenuNavigation): void {
  if (item.callback) item.callback(navigation, item);
  else if (item.routeName) navigation.navigate(item.routeName);
  else openPage(item, navigation);
}

function useSignOutQuestion(navigation: MenuNavigation): () => void {
  const dispatch = useAppDispatch();
  const sessionId = useAppSelector(({ user }) => user.sessionId);
  const done = () => {
    navigation.dispatch(DrawerActions.closeDrawer());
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
          onPress: () => void dispatch(signOutAction(sessionId ?? '', done)),
        },
      ],
    });
}

function Header({ navigation, width }: Pick<DrawerMenuViewProps, 'navigation' | 'width'>) {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const askToSignOut = useSignOutQuestion(navigation);
  const { top } = useInsets();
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

function useGroups({ navigation, onCommand }: DrawerMenuViewProps): MenuItem[][] {
  const { menuItems } = useMenuScreen('DrawerMenuView', { navigation, onCommand });
  const hasBookings = useAppSelector(({ store }) =>
    store.stores.some(({ reservationUrl }) => isPlatformPage(reservationUrl ?? '')),
  );
  return menuItems
    .map((group) => group.filter(({ key }) => hasBookings || key !== 'appointment_history'))
    .filter((group) => group.length > 0);
}

function Footer({ navigation }: Pick<DrawerMenuViewProps, 'navigation'>) {
  const isProduction = useAppSelector(({ config }) => config.active === 'pro');
  const { bottom } = useInsets();
  const small = { color: R.Colors.signatureText, fontSize: R.Dimens.signatureFontSize };
  return (
    <Pressable
      role="none"
      focusable={false}
      onLongPress={isProduction ? undefined : () => navigation.navigate('DeveloperMode')}
      style={[styles.footer, { marginBottom: bottom || R.Dimens.PADDING_LARGE, marginTop: R.Dimens.PADDING_LARGE }]}
    >
      <AppText style={small} text={R.I18n.t('signature')} />
      <View style={styles.versions}>
        <AppText style={small} text={`${AppInfo.appVersion} (${AppInfo.buildVersion}) supported by `} />
        <PressArea hitSlop={14} onPress={() => openPage(maker(), navigation)}>
          <AppText style={[small, { color: R.Colors.companyName }]} text={R.I18n.t('company_name')} />
        </PressArea>
      </View>
    </Pressable>
  );
}

/** The menu behind the app: the edition's logo, its entries in groups, and who made the app. */
export function DrawerMenuView(props: DrawerMenuViewProps) {
  const { navigation, width } = props;
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const { press } = usePressGuard();
  const groups = useGroups(props);
  return (
    // The footer stands at the drawer's lower edge, or below the entries when they are many.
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
              if (item.requireLogin && !isLoggedIn) return null;
              const hasLine = index < group.length - 1;
              return (
                <View
                  key={item.key}
                  testID={R.IDs.settingMenuList}
                  style={hasLine && [styles.separated, { borderBottomColor: R.Colors.settingItemBorder }]}
                >
                  <SettingItemView
                    title={item.title ?? ''}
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

const styles = StyleSheet.create({
  menu: { flex: 1 },
  content: { flexGrow: 1 },
  header: { alignItems: 'center', justifyContent: 'center' },
  separated: { borderBottomWidth: StyleSheet.hairlineWidth },
  space: { flexGrow: 1 },
  footer: { alignItems: 'center', height: 32, justifyContent: 'center' },
  versions: { flexDirection: 'row' },
});
