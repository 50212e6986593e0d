/*
 * Provides the single buttons of the point card. Most of them wrap CardButton or PressArea, take
 * colours, icons and texts from R while rendering, and leave the work to useCardActions, to a
 * handler of the screen or to the navigation. Buttons for coupons and rewards first make the
 * account in front the current one and then open their page. Conditions about the member, such as
 * registration or a used member card, are checked in the component, which then draws nothing.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { openExchange } from '#/core/navigation/commonPages';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { CardButton, type CardButtonProps, type ExtraProps } from './CardButton';
import { type ShownAccount, useCard } from './cardContext';
import { SubscriptionButton } from './SubscriptionButton';
import { useCardActions } from './useCardActions';

/** Props that all buttons of the card have. */
export interface LookProps {
  hasShadow?: boolean;
  vertical?: boolean;
  /**
   * Handed on to CardButton unchanged.
   */
  extra?: ExtraProps;
}

interface ScanButtonProps {
  hasShadow?: boolean;
  /** The account that gets the points. */
  account?: ShownAccount;
  title?: string;
  /**
   * Becomes the horizontal padding of the button.
   */
  horizontalInset?: number;
}

export function ScanButton({ hasShadow, account, title, horizontalInset }: ScanButtonProps) {
  const { scan } = useCardActions();
  const { Colors, IconName, IDs, I18n, Layout } = R;
  // The special icon is used only if the icon font contains it, otherwise the general one. An
  // empty title is kept as it is; only a missing one is replaced by the translation.
  return (
    <CardButton
      testID={IDs.scanQRCodeButton}
      color={Colors.pointViewQRButtonBackground}
      icon={Icon.hasIcon(IconName.ic_point_qr_code) ? IconName.ic_point_qr_code : IconName.ic_qr_code}
      iconSize={20}
      title={title ?? I18n.t('point_qr_scan_button')}
      horizontalPadding={horizontalInset}
      hasShadow={hasShadow}
      customShadow={Layout.pointBottomButtonShadowStyle}
      onClicked={() => scan(account?.accountId)}
    />
  );
}

/** Opens the registration form, which the member has not filled in yet. */
export function RegisterButton({ hasShadow }: { hasShadow?: boolean }) {
  // The button waits until done is called. Calling it in "finally" covers a failed registration as
  // well as a successful one; with "then" alone, a failure would leave the button waiting.
  const { register } = useCardActions();
  return (
    <CardButton
      testID={R.IDs.informationButton}
      title={R.I18n.t('please_fill_information')}
      hasShadow={hasShadow}
      usingIndicator
      waitingComplete
      onClicked={(done) => void register().finally(done)}
    />
  );
}

/** Uses the member card at a store, or offers one to members without a card. */
export function MemberCardUseButton() {
  const { subscriptions, products, state } = useCard();
  const checkConnection = useConnectionCheck();
  // Only the first subscription counts. If its product p1 is among the used ones, the button
  // disappears, even if a second subscription for p2 exists.
  const [subscription] = subscriptions;
  if (subscription?.product && state.usedProductIds.includes(subscription.product.id)) return null;
  // A subscription without product data gets past the check above and can still be used.
  if (subscription) {
    // The connection is checked at the press and not while rendering, since it can change in
    // between. Without a connection the scanner does not open.
    const use = () => {
      if (!checkConnection()) return;
      NavigationService.navigate('ScanQR', {
        mode: 'USE_PRODUCT',
        navTitle: R.I18n.t('scan_qr_code'),
        subscription,
      });
    };
    return <SubscriptionButton type="use" imageMarginVertical={0} onPress={use} />;
  }
  // Without a subscription there must be at least one product to offer, otherwise the button is
  // left out.
  if (products.length === 0) return null;
  const offer = () => NavigationService.navigate('MemberCardScreen', { title: 'Drovane' });
  return <SubscriptionButton type="pack" imageMarginVertical={0} onPress={offer} />;
}

interface EarnStampButtonProps {
  hasShadow?: boolean;
  hasStampImage?: boolean;
  /** For the button. Font size and font family apply to its title. */
  style?: StyleProp<TextStyle>;
  iconSize?: number;
}

/** Opens the page on which members check in. */
export function EarnStampButton({ hasShadow, hasStampImage = true, style, iconSize = 30 }: EarnStampButtonProps) {
  const { onQuarvel } = useCard().props.screenProps;
  const { Colors, Dimens, Fonts, I18n, IDs, IconName, Images } = R;
  // Serves as the height of the button and as both sides of the square stamp picture, so that the
  // picture fills the button from top to bottom.
  const side = Dimens.isSmallHeight ? 48 : 64;
  // Flattening turns a nested or missing style into one object, from which the two font values are
  // taken for the title. The rest is applied last and can replace height and margins. With a font
  // size of 16 and a height of 50, the title gets 16 and the button 50, while the stamp keeps its
  // 64 or 48.
  const { fontSize = 20, fontFamily = Fonts.titleBottomButton, ...place } = StyleSheet.flatten(style) ?? {};
  return (
    <CardButton
      testID={IDs.earnStampButton}
      color={Colors.pointViewEarnStampButtonBackground}
      icon={IconName.ic_cachet}
      iconSize={iconSize}
      title={I18n.t('btn_earn_stamp')}
      fontSize={fontSize}
      boldStyle={{ fontFamily }}
      hasShadow={hasShadow}
      style={[styles.earnStamp, { height: side, marginHorizontal: Dimens.PADDING_LARGE }, place]}
      onClicked={onQuarvel}
    >
      {hasStampImage && (
        <Picture source={Images.ic_stamp} resizeMode="contain" style={[styles.stamp, { height: side, width: side }]} />
      )}
    </CardButton>
  );
}

/** Opens the same page. This round button floats above the card. */
export function ExchangeCircleButton({ style }: { style?: StyleProp<ViewStyle> }) {
  // Members who still have to register do not see it.
  const { props, valNotDrawRegisterButton: isRegistered } = useCard();
  if (!isRegistered) return null;
  return (
    <PressArea
      testID={R.IDs.ExchangeButton}
      label={R.I18n.t('btn_exchange')}
      onPress={props.screenProps.onQuarvel}
      style={[styles.circle, { backgroundColor: R.Colors.pointFloatingButton }, style]}
    >
      <Picture source={R.Images.ic_exchange} resizeMode="contain" style={styles.circlePicture} />
    </PressArea>
  );
}

export function CouponButton({ hasShadow, vertical, extra }: LookProps) {
  const { makeCurrent } = useCardActions();
  const hasNew = useAppSelector(({ user }) => user.numOfUnopenedCoupon > 0);
  // Used twice, as the title of the button and as that of the page it opens.
  const title = R.I18n.t('button_coupon');
  return (
    <CardButton
      testID={R.IDs.couponButton}
      icon={R.IconName.ic_coupon}
      iconSize={30}
      title={title}
      showBadge={hasNew}
      {...{ hasShadow, vertical, extra }}
      onClicked={() => {
        // Must come before the navigation, so that the page opens with the account in front
        // already selected. If the card has just one account, no selection is dispatched.
        makeCurrent();
        NavigationService.navigate('CouponScreen', { title });
      }}
    />
  );
}

export function ExchangeButton(look: LookProps) {
  const { makeCurrent } = useCardActions();
  // The size made for this button is optional and falls back to the general size for the buttons
  // of the card.
  const { PointExchangeButtonFontSize, PointButtonFontSize, PointVerticalButtonFontSize, PointButtonBorderRadiusSize } =
    R.Dimens;
  return (
    <CardButton
      testID={R.IDs.exchangeGiftButton}
      icon={R.IconName.ic_exchange_sign}
      title={R.I18n.t('btn_exchange')}
      fontSize={PointExchangeButtonFontSize ?? PointButtonFontSize}
      verticalFontSize={PointVerticalButtonFontSize}
      borderRadiusSize={PointButtonBorderRadiusSize}
      {...look}
      onClicked={() => {
        // Selects the account in front before the page opens, as the coupon button does.
        makeCurrent();
        openExchange();
      }}
    />
  );
}

/** What new members get from the retailer. */
export function WelcomeGiftPanel() {
  const { openWelcomeGift } = useCardActions();
  const { Colors, Dimens, Fonts, I18n, Layout } = R;
  // Both lines share this colour; they differ in font and size.
  const color = Colors.welcomeGiftText;
  return (
    <PressArea
      onPress={openWelcomeGift}
      style={[
        styles.gift,
        { backgroundColor: Colors.pointViewWellcomeGiftButton, height: Dimens.ButtonHeight },
        Layout.pointBottomButtonShadowStyle,
      ]}
    >
      <AppText
        numberOfLines={1}
        style={{ color, fontFamily: Fonts.bold, fontSize: 12 }}
        text={I18n.t('welcom_gift_title')}
      />
      <AppText
        numberOfLines={1}
        style={{ color, fontSize: 8, marginTop: Dimens.isSmallHeight ? 2 : 4 }}
        text={I18n.t('welcom_gift_des')}
      />
    </PressArea>
  );
}

/**
 * Leaves out the style, because the component sets the height itself.
 */
type GeneralButtonProps = Omit<CardButtonProps, 'style'>;

/** A button that looks like the one for the retailer's web site. Editions use it for other things too. */
export function GeneralButton(props: GeneralButtonProps) {
  // The props of the caller are spread last, so they can replace the test ID, colour, icon and
  // title. A prop that is passed as undefined replaces its default too, so leave it out to keep
  // the default.
  const { Colors, Dimens, I18n, IconName, IDs } = R;
  return (
    <CardButton
      testID={IDs.webPageButton}
      color={Colors.pointViewWebPageButtonBackground}
      icon={IconName.ic_web}
      title={I18n.t('home_page')}
      style={{ height: Dimens.WebButtonHeight ?? Dimens.ButtonHeight }}
      {...props}
    />
  );
}

/**
 * The stamp lies in the lower right corner, outside the flow, so it does not move the title. The
 * radius of 28 is half of 56 and makes the button round; change both together. Android draws its
 * shadow from the elevation, iOS from the shadow values.
 */
const styles = StyleSheet.create({
  earnStamp: { alignSelf: 'stretch', flexShrink: 0, width: 'auto' },
  stamp: { bottom: 0, position: 'absolute', right: 0 },
  circle: {
    alignItems: 'center',
    borderRadius: 28,
    elevation: 2,
    height: 56,
    justifyContent: 'center',
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.24,
    shadowRadius: 2,
    width: 56,
  },
  circlePicture: { height: '100%', width: '100%' },
  gift: { alignItems: 'center', borderRadius: 4, flex: 1, justifyContent: 'center' },
});
