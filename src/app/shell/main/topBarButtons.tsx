/*
 * Turns the edition's button records into entries for one side of the top bar. `topBarButtons`
 * looks up the `type` of a record in the `buttons` table and calls the function it finds with the
 * shared context and the record. That function returns an entry with a `view` to draw and an
 * `action` to run, or undefined if the button has no place here. Nothing is stored between calls:
 * login, registration, tab position and colours come in with the context, so the entries have to
 * be built anew when these change.
 */
import { DrawerActions } from '@react-navigation/native';

import { getSessionInfo } from '#/action/session/sessionInfo';
import { UserService } from '#/action/userService';
import { checkConnection } from '#/core/connectionCheck';
import { rankPage } from '#/core/navigation/commonPages';
import type { BarStyle } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import type { NavigationButton, NavigationButtonType } from '#/resource/enums';
import type { ImageRole } from '#/resource/images';
import { R } from '#/resource/registry';
import { firstRetailer } from '#/store/selectors/membership';
import { ScanIcon } from '#/uikit/page/ScanIcon';
import type { TopBarButtonEntry } from '#/uikit/page/TopBarSlots';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { DotBadgeView } from './DotBadgeView';
import { type MainAccess, openPage } from './mainAccess';
import { openTabAfterCheckedIn } from './pinCycle';
import type { BarFacts } from './topBar';

export interface ButtonActions {
  goBack: () => void;
  showPin: () => void;
  showBarCode: () => void;
  openQuarvel: () => void;
}

/**
 * `position` is the tab that the bar belongs to. `pin` and `stamp` compare it with lists of tab
 * positions.
 */
interface ButtonContext extends ButtonActions {
  access: MainAccess;
  position: number;
  facts: BarFacts;
  barStyle: BarStyle;
}

type Button = (context: ButtonContext, record: NavigationButton) => TopBarButtonEntry | undefined;

const glyph = (name: string, { barStyle }: ButtonContext, size = 24) => (
  <Icon name={name} size={size} color={barStyle.iconColor} />
);

function picture(role: string, size: number, testID?: string) {
  // The looser type lets `stamp` pass a name from the edition's record. A name without a picture
  // gives an undefined source.
  const pictures: { [role: string]: number | undefined } = R.Images;
  return <Picture source={pictures[role]} resizeMode="contain" style={{ height: size, width: size }} testID={testID} />;
}

/** The glyph of the edition's button, or the usual glyph. If the icon font lacks that one, a picture. */
function glyphOrPicture(
  icon: string | undefined,
  usual: 'ic_menu' | 'ic_rank_detail',
  size: number,
  context: ButtonContext,
) {
  const name = icon ?? R.IconName[usual];
  // An icon named by the record is drawn without asking the font, only the usual name is checked.
  // `size` counts for the picture alone: the menu's picture measures 36, its glyph the default 24.
  return icon || Icon.hasIcon(name) ? glyph(name, context) : picture(usual satisfies ImageRole, size);
}

/**
 * The mapped type demands an entry for every `NavigationButtonType`, so a new type does not
 * compile until its button is added here.
 */
const buttons: { [Type in NavigationButtonType]: Button } = {
  menu: (context, { icon }) => ({
    label: R.I18n.t('home_menu'),
    view: () => glyphOrPicture(icon, 'ic_menu', 36, context),
    action: () => context.access.navigation.dispatch(DrawerActions.toggleDrawer()),
  }),
  settings: (context) => ({
    label: R.I18n.t('setting'),
    view: () => glyph(R.IconName.ic_setting, context),
    action: () => openPage(context.access, 'Setting'),
  }),
  stores: (context) => ({
    label: R.I18n.t('tab_stores'),
    view: () => glyph(R.IconName.ic_store, context, 36),
    action: () => openPage(context.access, 'FavoriteStores'),
  }),
  back: (context) => ({
    label: R.I18n.t('back'),
    view: () => glyph(R.IconName.ic_back, context),
    action: context.goBack,
  }),
  edit_profile: ({ access, barStyle }) => ({
    view: () => (
      <AppText
        style={{ color: barStyle.iconColor ?? R.Colors.navBarIcon, fontSize: 16 }}
        text={R.I18n.t('edit_profile')}
      />
    ),
    action() {
      // Read at the tap and not when the entry is built, so the edit page gets the current person
      // and retailers. Without a person the tap does nothing.
      const { user, store } = access.getState();
      if (!user.person) return;
      UserService.goToEditProfilePage(
        user.person,
        store.retailers,
        { navigate: (...page) => openPage(access, ...page) },
        () => access.dispatch(getSessionInfo()),
      );
    },
  }),
  pin({ facts, position, showPin }, { tabs }) {
    // No `tabs`, or an empty list, means every tab. With `[0, 2]` the button is offered at
    // positions 0 and 2, but not at 1.
    const isOffered = !tabs?.length || tabs.includes(position);
    if (!facts.isLoggedIn || !isOffered) return undefined;
    return {
      label: R.I18n.t('get_pin_button'),
      view: () => picture('ic_pin', R.Dimens.PinButtonSize, R.IDs.pinButton),
      action: showPin,
    };
  },
  qrcode({ access, facts }, { icon }) {
    if (!facts.isRegistered) return undefined;
    return {
      label: R.I18n.t('scan_qr_code'),
      view: () => <ScanIcon picture={icon} />,
      action() {
        if (!checkConnection(access)) return;
        // `mode` is passed only with `multiRetailer`, because spreading `false` adds no key.
        openPage(access, 'ScanQR', {
          useBypassCode: R.Constants.useBypassCodeInScanQR,
          navTitle: R.I18n.t('scan_qr_code'),
          completionSuccess: () => openTabAfterCheckedIn(access),
          ...(R.Constants.multiRetailer && { mode: 'MULTI_QR_TRANSACTION' }),
        });
      },
    };
  },
  rank_detail: (context, { icon }) => ({
    label: R.I18n.t('rank_detail'),
    view: () => glyphOrPicture(icon, 'ic_rank_detail', 32, context),
    action() {
      const retailer = firstRetailer(context.access.getState());
      // The address of the rank page comes from the retailer, so without one the tap does nothing.
      if (retailer) openPage(context.access, 'ImageView', rankPage(retailer.tierInfoUrl));
    },
  }),
  inbox: (context, { icon }) => ({
    label: R.I18n.t('tab_inbox'),
    // With several retailers the dot also needs an account. With a single retailer it may show
    // without one.
    view: () => (
      <>
        {glyph(icon ?? R.IconName.ic_inbox, context, 36)}
        <DotBadgeView
          isVisible={!R.Constants.multiRetailer || context.facts.hasAccount}
          path="inbox.numOfUnreadMessages"
          color={R.Colors.tabbarBagdeBg}
        />
      </>
    ),
    action: () => openPage(context.access, 'InboxScreen'),
  }),
  stamp({ facts, position, openQuarvel }, { icon }) {
    // The layout can hide the stamp at some positions, even from a registered member.
    if (!facts.isRegistered || R.Layout.excludeScreenShowIconStamp.includes(position)) return undefined;
    return {
      label: R.I18n.t('check_in'),
      view: () => picture(icon ?? 'ic_stamp', R.Dimens.RightStampButtonSize),
      action: openQuarvel,
    };
  },
  barcode({ facts, showBarCode }) {
    if (!facts.isRegistered) return undefined;
    return {
      label: R.I18n.t('title_barcode_view'),
      view: () => picture('ic_bar_code', 32, R.IDs.showBarCodeButton),
      action: showBarCode,
    };
  },
};

/** The edition's buttons for one side of the bar, without those that this member cannot use. */
export function topBarButtons(
  records: NavigationButton | readonly NavigationButton[] | undefined,
  context: ButtonContext,
): TopBarButtonEntry[] {
  // `flat` lets a single record and a list take the same path, and missing records give an empty
  // list. The optional call skips a type that the table does not know. A button that returns
  // undefined becomes `[]`, which `flatMap` drops: for a member who is logged out, the records
  // `menu` and `pin` give the menu entry alone.
  return [records ?? []].flat().flatMap((record: NavigationButton) => buttons[record.type]?.(context, record) ?? []);
}
