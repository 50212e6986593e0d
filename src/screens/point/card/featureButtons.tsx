/*
 * Turns the edition's configured list of point-card buttons into React nodes. `featureButtons`
 * walks `BOTTOM_BUTTONS_POINT_VIEW`, finds a maker by the entry's `type`, and puts spacers between
 * the results. A maker hands the row's look and the entry's `props` to a component, and the
 * components here take their press handler from `useCardActions`, the card context or a navigation
 * target. The makers are plain functions, so hooks have to stay inside the components they return.
 */
import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';

import { openLinkWithCMS } from '#/action/cms/cmsLinker';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { RoutesWithoutParameters } from '#/core/navigation/routes';
import { switchTab } from '#/core/navigation/tabs';
import { os } from '#/platform/os';
import type { PointCardButton } from '#/resource/buttons';
import type { TabKey } from '#/resource/enums';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import { CMSLink } from '#/uikit/buttons/CMSLink';

import { CardButton, type ExtraProps } from './CardButton';
import { ExchangeButton, GeneralButton, type LookProps, ScanButton } from './cardButtons';
import { type Card, type OnlineShop, useCard } from './cardContext';
import { OnlineShoppingButton, RetailerShopButton, TakeoutButton } from './shopButtons';
import { rankIcon, useCardActions } from './useCardActions';

/**
 * `look` is spread after the defaults, so a colour, icon or title in it wins. `onClicked` comes
 * after the spread and cannot be replaced that way.
 */
function PointHistoryButton(look: LookProps) {
  const { openHistory } = useCardActions();
  const { Colors, I18n, IconName, IDs, Layout } = R;
  return (
    <CardButton
      testID={IDs.pointHistoryButton}
      color={Colors.pointViewHistoryButtonBackground}
      icon={Layout.hideIconPointHistoryButton ? undefined : (IconName.ic_history_point ?? IconName.ic_history)}
      title={I18n.t('point_history')}
      {...look}
      onClicked={openHistory}
    />
  );
}

/**
 * Used both by the `rank_detail` maker and directly by `pointBlocks`. The icon size falls back
 * with `??`, so a configured 0 is kept.
 */
export function RankDetailButton(look: LookProps) {
  const { openRankDetail } = useCardActions();
  const { Colors, Dimens, I18n, IDs, Layout } = R;
  return (
    <CardButton
      testID={IDs.rankDetailButton}
      color={Colors.pointViewRankDetailButtonBackground}
      icon={Layout.hideIconRankDetailButton ? undefined : rankIcon()}
      iconSize={Dimens.PointButtonRankIconSize ?? Dimens.PointButtonIconSize}
      title={I18n.t('rank_detail')}
      {...look}
      onClicked={openRankDetail}
    />
  );
}

interface WebPageButtonProps extends LookProps {
  url?: string;
  cmsKey?: string;
}

/** Opens the platform's content for `cmsKey`. If there is none, opens `url` or the retailer's web site. */
export function WebPageButton({ url, cmsKey, extra = {}, ...look }: WebPageButtonProps) {
  // Only the first retailer counts. With an empty list `retailer` is undefined, which is why it is
  // read with `?.` below.
  const [retailer] = useCard().props.retailers;
  // A `cmsExternalKey` in `extra` beats the `cmsKey` prop, because the default applies only when
  // that entry is undefined.
  const { cmsExternalKey = cmsKey, openInApp, navTitle, title } = extra as { [name: string]: string | undefined };
  // The address is chosen at the press, not at the render. `||` also skips empty strings, so an
  // empty `url` falls through to the retailer's site and then to the environment's shop address.
  const open = () => {
    openLinkWithCMS({
      url: url || retailer?.websiteUrl || ConfigLoader.activeEnv()?.ONLINE_SHOP_URL,
      cmsExternalKey,
      openInApp: Boolean(openInApp),
      title: navTitle ?? title,
    });
  };
  const button = <GeneralButton {...look} extra={extra} onClicked={open} />;
  // Without a key there is nothing to fetch, and the bare button still opens the address chosen
  // above.
  if (!cmsExternalKey) return button;
  // `CMSLink` only fetches the content. The button itself opens it.
  return (
    <CMSLink sectionKey={cmsExternalKey} pressable={false}>
      {button}
    </CMSLink>
  );
}

function WelcomeGiftButton(look: LookProps) {
  const { openWelcomeGift } = useCardActions();
  return <GeneralButton {...look} onClicked={openWelcomeGift} />;
}

/**
 * The raw form found in the configuration: `iconImage` is a name to look up in `R.Images`, and
 * `marginHorizontal` is a set of values for `Dimens.DeviceWidth`, not a number of points.
 */
interface PinButtonProps {
  title?: string;
  iconImage?: string;
  style?: { marginHorizontal?: { default: number; small?: number; normal?: number; large?: number } };
}

export function PinButton({ extra = {} }: { extra?: ExtraProps }) {
  const { showPinCallback } = useCard().props.screenProps;
  const { Colors, Dimens, I18n, IconName, Images } = R;
  // `iconImage` and `style` are taken out so that their raw forms do not reach the button through
  // `others`. From `style` only `marginHorizontal` is carried over; other keys in it are dropped.
  const { iconImage, style, ...others } = extra as PinButtonProps;
  const margins = style?.marginHorizontal;
  const color = Colors.pointViewGetPinButtonText;
  return (
    <GeneralButton
      icon={IconName.ic_point}
      fontSize={Dimens.pointViewGetPinButtonFontSize}
      title={I18n.t('get_pin_button')}
      titleColor={color}
      iconColor={color}
      extra={{
        ...others,
        ...(iconImage && { iconImage: (Images as { [name: string]: unknown })[iconImage] }),
        style: {
          backgroundColor: Colors.pointViewGetPinButton,
          marginHorizontal: margins && Dimens.DeviceWidth(margins),
        },
      }}
      onClicked={showPinCallback}
    />
  );
}

/**
 * `title` is a locale key that gets translated here, not finished text. `to` names either a tab or
 * a page, and a page must be a route without parameters because only its name is passed on.
 */
interface PlainButtonProps extends LookProps {
  title: LocaleKey;
  icon: string | undefined;
  to: { tab: TabKey } | { page: RoutesWithoutParameters };
  testID?: string;
  colors?: { background?: string; icon?: string; title?: string };
}

/** A button that only opens a tab, or a page above the tabs. */
function PlainButton({ title, icon, to, testID, colors = {}, ...look }: PlainButtonProps) {
  const { makeCurrent } = useCardActions();
  const { Colors, Dimens, I18n } = R;
  // `makeCurrent` is called before the move. The presence of the `tab` key decides between the two
  // kinds of target, so a page target must not carry such a key.
  const open = () => {
    makeCurrent();
    if ('tab' in to) switchTab(to.tab);
    else NavigationService.navigate(to.page);
  };
  return (
    <CardButton
      testID={testID}
      color={colors.background}
      icon={icon}
      iconColor={colors.icon ?? Colors.pointViewButtonIcon}
      title={I18n.t(title)}
      titleColor={colors.title ?? Colors.pointViewButtonText}
      verticalFontSize={Dimens.PointVerticalButtonFontSize}
      {...look}
      onClicked={open}
    />
  );
}

/**
 * The look shared by a row of buttons. A maker may ignore either value, as several below do.
 */
export interface FeatureRow {
  hasShadow: boolean;
  vertical: boolean;
}

/**
 * A maker must itself return null or false to be left out. An element counts as a button even if
 * its component later renders nothing, and so keeps its gap. `cmsKey` is worked out by
 * `featureButtons` and added to the card.
 */
type Make = (entry: PointCardButton, row: FeatureRow, card: Card & { cmsKey?: string }) => ReactNode;

/**
 * Has three outcomes: nothing without a shop, the in-app shop button for an open shop, and
 * otherwise a link to a web page.
 */
function retailerShop(shop: OnlineShop | undefined, entry: PointCardButton, row: FeatureRow): ReactNode {
  if (!shop) return null;
  const { horizontalPadding, props = {}, url } = entry;
  // The in-app button takes just the padding; the row's look and the entry's other `props` are not
  // passed to it.
  if (shop.isOpen) return <RetailerShopButton horizontalInset={horizontalPadding} />;
  const { summary, externalURL } = shop.content;
  // An empty summary counts as none. Then `props.title` is translated as a locale key, and without
  // that the text of `home_page` is used.
  const title = summary || R.I18n.t((props.title as LocaleKey | undefined) ?? 'home_page');
  // `title` comes after `...props` so that the finished text replaces the locale key of the same
  // name.
  return <WebPageButton {...row} url={externalURL || url} extra={{ ...props, horizontalPadding, title }} />;
}

/** The buttons that an edition can choose, by type. One that draws nothing leaves no gap. */
const makers: { readonly [type: string]: Make } = {
  // Gives false when the template hides the history, so `featureButtons` drops the entry together
  // with its gap.
  point_history: ({ props }, row) =>
    !T.Point.Template.HidePointHistory && <PointHistoryButton {...row} extra={props} />,
  rank_detail: ({ props }, row) => <RankDetailButton {...row} extra={props} />,
  // The key comes from the third argument and not from the entry, because an unnamed link gets a
  // numbered key.
  web_page: ({ url, props }, row, { cmsKey }) => <WebPageButton {...row} url={url} cmsKey={cmsKey} extra={props} />,
  welcome_gift: ({ props }, row) => <WelcomeGiftButton {...row} extra={props} />,
  point_exchange: ({ isHidden, props }, row) => !isHidden && <ExchangeButton {...row} extra={props} />,
  // Shadow and direction come from the entry's own `props`, not from the row, so this button can
  // differ from its neighbours.
  top_chart: ({ props }) => (
    <PlainButton
      title="point_top_chart"
      icon={R.IconName.ic_point_topchart}
      testID={R.IDs.topChartButton}
      to={{ page: 'RankingScreen' }}
      colors={{
        background: R.Colors.pointViewBgButtonTopChart,
        icon: R.Colors.pointViewButtonTopChartIcon,
        title: R.Colors.pointViewButtonTopChartTitle,
      }}
      hasShadow={Boolean(props?.hasShadow)}
      vertical={Boolean(props?.verticalType)}
      extra={{ style: undefined, ...props }}
    />
  ),
  takeout: () => <TakeoutButton />,
  online_shopping: () => <OnlineShoppingButton />,
  member: () => (
    <PlainButton
      title="btn_member_card"
      icon={R.IconName.ic_pack}
      to={{ tab: 'MEMBER_CARD' }}
      colors={{ background: R.Colors.pointViewButtonMember }}
    />
  ),
  // Shares its background colour key with online shopping, so a change to that colour shows here
  // too.
  stores: () => (
    <PlainButton
      title="store"
      icon={R.IconName.ic_store}
      to={{ tab: 'STORES' }}
      colors={{ background: R.Colors.pointViewButtonOnlineShopping }}
    />
  ),
  // Stays vertical whatever the row says, with fixed sizes to match. It opens the same tab as
  // `stores`.
  delivery_takeout: () => (
    <PlainButton
      vertical
      title="btnDeliveryTakeout"
      icon={R.IconName.ic_take_out_delivery}
      testID={R.IDs.deliveryTakeoutButton}
      to={{ tab: 'STORES' }}
      extra={{
        iconSize: 60,
        iconStyle: { height: os.branch === 'ios' ? 20 : 22, width: 60 },
        style: { height: 52 },
        verticalFontSize: 12,
      }}
    />
  ),
  // Follows the direction of the row but does not pass on its shadow.
  tip_friends: (_entry, { vertical }) => (
    <PlainButton
      vertical={vertical}
      title="btnTipFriends"
      icon={R.IconName.ic_tip_friend}
      testID={R.IDs.tipFriendsButton}
      to={{ page: 'TipFlow' }}
    />
  ),
  // `props` is spread last in `extra`, so a `fontSize` in the entry beats the two from `R.Dimens`.
  tip: ({ props }, row) => (
    <PlainButton
      {...row}
      title="btn_tip"
      icon={R.IconName.ic_tip}
      testID={R.IDs.tipButton}
      to={{ page: R.Constants.useNewTipFlow ? 'TipFlow' : 'TipScreen' }}
      colors={{
        background: R.Colors.pointViewButtonTipBackground,
        icon: R.Colors.pointViewButtonTipIcon,
        title: R.Colors.pointViewButtonTipText,
      }}
      extra={{ fontSize: R.Dimens.PointExchangeButtonFontSize ?? R.Dimens.PointButtonFontSize, ...props }}
    />
  ),
  qrcode: ({ props }, { hasShadow }) => <ScanButton hasShadow={hasShadow} title={props?.title as string | undefined} />,
  pin: ({ props }) => <PinButton extra={props} />,
  dynamic_online_shopping: (entry, row, { onlineShop }) => retailerShop(onlineShop, entry, row),
  subscription: ({ props }, row) => (
    <PlainButton
      {...row}
      title="btn_subscription"
      icon={R.IconName.ic_subscription}
      to={{ page: 'SubscriptionFlow' }}
      colors={{
        background: R.Colors.pointViewButtonSubscriptionBackground,
        icon: R.Colors.pointViewButtonSubscriptionIcon,
        title: R.Colors.pointViewButtonSubscriptionText,
      }}
      extra={props}
    />
  ),
  staff_gallery: () => (
    <PlainButton
      title="btn_staff_gallery"
      icon={R.IconName.ic_photo_gallery_button}
      to={{ page: 'StaffGalleryFlow' }}
    />
  ),
  photo_gallery: () => (
    <PlainButton
      title="btn_photo_gallery"
      icon={R.IconName.ic_photo_gallery_button}
      to={{ page: 'PhotoGalleryFlow' }}
    />
  ),
};

/** The edition's buttons with gaps between them. */
export function featureButtons(card: Card, row: FeatureRow, gap = R.Dimens.PointButtonMargin): ReactNode[] {
  // Counts the unnamed web links of this call, so the numbering starts again at 1 on the next one.
  let links = 0;
  const buttons = R.Enums.BOTTOM_BUTTONS_POINT_VIEW.flatMap((entry, index) => {
    const isUnnamedLink = entry.type === 'web_page' && !entry.cmsExternalKey;
    // Named links use up no number. Unnamed link, history, unnamed link gives `EXTERNAL_POINT_1`,
    // undefined and `EXTERNAL_POINT_2`. The number depends on the order in the configuration, so a
    // new unnamed link put in front shifts the keys of those behind it.
    const cmsKey = isUnnamedLink ? `EXTERNAL_POINT_${++links}` : entry.cmsExternalKey;
    // The own-property check keeps a type such as `toString` from finding an inherited function.
    // An unknown type gives no maker and is skipped.
    const make = Object.hasOwn(makers, entry.type) ? makers[entry.type] : undefined;
    const button = make?.(entry, row, { ...card, cmsKey });
    // The key uses the place in the configuration, so it stays the same when a neighbour is
    // hidden, and two buttons of one type still differ.
    return button ? [{ key: `${entry.type}_${index}`, button }] : [];
  });
  // `position` counts the buttons that were made, so there is no gap at either end: three buttons
  // get two spacers.
  return buttons.flatMap(({ key, button }, position) => [
    ...(position > 0 ? [<View key={`spacer_${position}`} style={{ width: gap }} />] : []),
    <Fragment key={key}>{button}</Fragment>,
  ]);
}
