/*
 * Shows one reward as a ticket whose stub starts the exchange. The reward in the route goes
 * through useCurrentReward, and its price is compared with the balance from useRewardBalance. That
 * gives a single reason, or undefined, which sets the button, its text and the ticket's colours. A
 * press goes to useExchange, whose state then opens the redeem view for the till or covers the
 * page while it is busy.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useIsInTab } from '#/app/gate/useIsInTab';
import { Communication } from '#/core/communication';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
// eslint-disable-next-line import-x/no-restricted-paths -- Members buy rewards with the coupons' own card for the till.
import { CouponRedeemView } from '#/screens/coupon/redeem/CouponRedeemView';
import { PressArea } from '#/uikit/buttons/PressArea';
import { WebViewAutosize } from '#/uikit/layout/WebViewAutosize';
import { Page } from '#/uikit/page/Page';
import { ScrollViewBottomLine } from '#/uikit/page/ScrollViewBottomLine';
import { BusyCover } from '#/uikit/progress/BusyCover';
import { AppText } from '#/uikit/text/AppText';
import { CouponShape } from '#/uikit/tickets/CouponShape';

import { AmountBox } from './AmountBox';
import { RewardPicture } from './RewardPicture';
import { canExchange, infoOf, isCouponReward, priceOf, type Reward } from './rewards';
import { useExchange } from './useExchange';
import { useRewardBalance } from './useRewardBalance';
import { useCurrentReward } from './useRewards';

function Block({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={[styles.block, { borderTopColor: R.Colors.couponDivider }]}>
      <AppText role="heading" style={[styles.heading, { color: R.Colors.couponSub }]} text={title} />
      {children}
    </View>
  );
}

function Description({ reward, backgroundColor }: { reward: Reward; backgroundColor: string }) {
  const { couponMain: color } = R.Colors;
  // Only coupon rewards can have an HTML description. For other rewards this is false, and an
  // empty HTML text is treated alike, so both use the plain description. If that is empty too, the
  // "no description" text is shown.
  const html = isCouponReward(reward) && reward.coupon.descriptionHtml;
  if (!html) return <AppText style={{ color }} text={infoOf(reward).giftDescription || R.I18n.t('no_description')} />;
  return (
    <WebViewAutosize
      htmlString={html}
      textColor={color}
      backgroundColor={backgroundColor}
      fontSize={12}
      webStyle="margin:0;padding:0;"
      scrollEnabled={false}
      onLink={Communication.followLink}
    />
  );
}

/** Height of the exchange button if the price stands over its unit. */
const TWO_LINES = 84;

interface ExchangeButtonProps {
  reward: Reward;
  unit: string;
  /** Why the button is disabled. */
  disabledReason?: string;
  onPress: () => void;
}

/**
 * The reason is also the switch: undefined enables the button, and a text both disables it and
 * appears under the caption.
 */
function ExchangeButton({ reward, unit, disabledReason, onPress }: ExchangeButtonProps) {
  const { pointExchangeDisableReedeemText, exchangeRedeemText, couponMain } = R.Colors;
  const disabled = disabledReason !== undefined;
  return (
    <PressArea
      testID={R.getString(R.IDs.giftRedeemButton, '')}
      disabled={disabled}
      onPress={onPress}
      style={styles.button}
    >
      <AmountBox amount={priceOf(reward)} unit={unit} />
      <View style={styles.words}>
        <AppText
          maxFontSizeMultiplier={1.2}
          style={{
            color: disabled ? pointExchangeDisableReedeemText : exchangeRedeemText,
            fontFamily: R.Fonts.fontButtonRedeem,
            fontSize: R.Dimens.isSmallWidth ? 16 : 20,
          }}
          text={R.I18n.t('exchange_point_button')}
        />
        {disabled && (
          <AppText maxFontSizeMultiplier={1.2} style={[styles.reason, { color: couponMain }]} text={disabledReason} />
        )}
      </View>
    </PressArea>
  );
}

/**
 * The member sees how much is missing only if more points would help. With a price of 500 and a
 * balance of 300, the text names 200 and the unit. If canExchange refuses although the balance is
 * 500, nothing is missing and the general text appears. A reward that is gone gets the general
 * text whatever the balance is.
 */
function disabledReasonOf(reward: Reward, isGone: boolean, balance: number, unit: string): string | undefined {
  if (!isGone && canExchange(reward, balance)) return undefined;
  const missing = priceOf(reward) - balance;
  return missing > 0 && !isGone
    ? R.I18n.t('exchange_missing', { amount: `${missing}${unit}` })
    : R.I18n.t('exchange_unavailable');
}

/** One reward, drawn as a ticket. Its stub is the button that exchanges the points. */
export function RewardDetailView() {
  // The rest of the page works with the reward that the hook returns and not with the route's
  // item, so that the picture, the price and the exchange agree.
  const { reward, isGone } = useCurrentReward(useRoute<RouteProp<Routes, 'RewardDetail'>>().params.item);
  const isInTab = useIsInTab();
  const { redeemableBalance, unit, currencyId, displayName } = useRewardBalance();
  // A defined atTill opens the redeem view and is also the item it shows. That view calls
  // bookAtTill to redeem and closeTill to close, so the hook owns the whole course of the
  // exchange.
  const { press, isOpening, atTill, closeTill, bookAtTill } = useExchange(reward, currencyId);
  // The default covers a missing name for the heading. The page title falls back to the general
  // exchange title, as it also does for an empty name.
  const { giftName = '', giftMediaURL } = infoOf(reward);
  const { Colors, Dimens, Layout } = R;
  const disabledReason = disabledReasonOf(reward, isGone, redeemableBalance, unit);
  const disabled = disabledReason !== undefined;
  // This text uses the display name of the points, while the button and the missing amount use the
  // short unit. The block on the ticket and the redeem view share it, so they show the same price.
  const price = `${priceOf(reward)}${displayName}`;
  // The HTML description gets this colour as well as the ticket. Otherwise the web view would
  // stand out as a box when the reward is disabled.
  const ground = disabled ? Colors.exchangeRedeemDisable : Colors.white;
  // The stub must be high enough for a price that stands over its unit. With stacking, a
  // configured height of 60 becomes 84 and one of 100 stays. Without stacking, the configured
  // height applies. The exchange runs asynchronously, so void marks its promise as deliberately
  // not awaited.
  return (
    <Page title={isInTab ? undefined : giftName || R.I18n.t('exchange_title')}>
      <CouponShape
        scalable
        flex
        vertical
        shadow
        padding={16}
        cutEdgeWidth={Math.max(Dimens.exchangeRedeemHeight, Layout.isSupportTwoLinePointEx ? TWO_LINES : 0)}
        cutCircleBorderRadius={8}
        markCircleRadius={4}
        dash={8}
        backgroundContentPart={ground}
        backgroundCutEgdePart={disabled ? Colors.exchangeRedeemDisable : Colors.exchangeRedeem}
        redeemComponent={<ExchangeButton {...{ reward, unit, disabledReason }} onPress={() => void press()} />}
      >
        <ScrollViewBottomLine bounces={false}>
          <RewardPicture url={giftMediaURL} iconSize={64} style={styles.picture} />
          <AppText
            role="heading"
            style={[styles.name, { color: Colors.couponMain, fontFamily: R.Fonts.bold }]}
            text={giftName}
          />
          <Block title={R.I18n.t('description')}>
            <Description reward={reward} backgroundColor={ground} />
          </Block>
          <Block title={R.I18n.t('exchange_point_title')}>
            <AppText style={[styles.amount, { color: Colors.couponMain }]} text={price} />
          </Block>
        </ScrollViewBottomLine>
      </CouponShape>
      <CouponRedeemView
        visible={atTill !== undefined}
        item={atTill}
        typeOfRedeem="POINT_EXCHANGE"
        price={price}
        onPerformRedeem={bookAtTill}
        onClosePress={closeTill}
      />
      {isOpening && <BusyCover />}
    </Page>
  );
}

/**
 * The words may shrink, so a long reason wraps beside the amount box and does not push it out of
 * the button.
 */
const styles = StyleSheet.create({
  picture: { height: 193, width: '100%' },
  name: { fontSize: 24, padding: 16 },
  block: {
    borderTopWidth: StyleSheet.hairlineWidth,
    gap: 8,
    marginHorizontal: 16,
    paddingBottom: 16,
    paddingTop: 12,
  },
  heading: { fontSize: 12 },
  amount: { fontSize: 16 },
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flex: 1,
    flexDirection: 'row',
    gap: 16,
    justifyContent: 'center',
    paddingHorizontal: 16,
  },
  words: { alignItems: 'center', flexShrink: 1 },
  reason: { fontSize: 12 },
});
