import { ActivityIndicator, StyleSheet, View } from 'react-native';

import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { CloseDisc } from '#/uikit/buttons/CloseDisc';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';
import { CouponShape } from '#/uikit/tickets/CouponShape';

import { CouponPicture } from '../parts/CouponPicture';
import { usageLook } from '../parts/usage';
import { UsageLine } from '../parts/UsageLine';
import { CodeTicketBody } from './CodeTicketBody';
import { RedeemGuide, type RedeemKind } from './RedeemGuide';

interface RedeemTicketProps {
  item: CouponInfo;
  index?: number;
  typeOfRedeem: RedeemKind;
  price?: string;
  redeeming: boolean;
  onRedeem: () => void;
  onClose: () => void;
}

function stubColor({ item, typeOfRedeem }: RedeemTicketProps): string {
  const { couponRedeemPopupButton, pointExchangeRedeem = couponRedeemPopupButton } = R.Colors;
  if (R.Layout.useSameColorInRedeemPopupButton) return usageLook(item.coupon.displayUsage).color;
  return typeOfRedeem === 'POINT_EXCHANGE' ? pointExchangeRedeem : couponRedeemPopupButton;
}

function UsualButton({ typeOfRedeem, redeeming }: RedeemTicketProps) {
  const { fontCouponRedeemPopup, fontButtonRedeem } = R.Fonts;
  const color = R.Colors.couponRedeemPopupButtonText;
  const label = typeOfRedeem === 'POINT_EXCHANGE' ? 'redeem_from_point_exchange' : 'redeem';
  const icon = redeeming ? (
    <ActivityIndicator aria-hidden color={color} />
  ) : (
    <Icon name={R.IconName.ic_redeem} size={24} color={color} />
  );
  return (
    <>
      {!R.Layout.showHumanCodePopupAfterUseCoupon && icon}
      <AppText
        style={{
          color,
          fontFamily: fontCouponRedeemPopup ?? fontButtonRedeem,
          fontSize: R.Dimens.couponRedeemPopupButtonFontSize,
        }}
        text={R.I18n.t(redeeming ? 'in_processing' : label)}
      />
    </>
  );
}

function GorventButton({ item, redeeming }: RedeemTicketProps) {
  const color = R.Colors.couponRedeemPopupButtonText;
  if (redeeming) {
    return (
      <>
        <ActivityIndicator aria-hidden color={R.Colors.primary} />
        <AppText style={[styles.processing, { color: R.Colors.light_black }]} text={R.I18n.t('in_processing')} />
      </>
    );
  }
  const width = R.Dimens.SCREEN_WIDTH <= 320 ? 104 : 128;
  return (
    <>
      <UsageLine displayUsage={item.coupon.displayUsage} />
      <View style={[styles.box, { backgroundColor: R.Colors.primary, width }]}>
        <AppText style={[styles.processing, { color }]} text={R.I18n.t('action_redeem')} />
      </View>
    </>
  );
}

/** The coupon as a ticket, with the button that uses it at the lower edge. */
export function RedeemTicket(props: RedeemTicketProps) {
  const { item, index = '', typeOfRedeem, price, redeeming, onRedeem, onClose } = props;
  const isGorvent = R.Layout.couponItemType === 'gorvent';
  const isExchange = typeOfRedeem === 'POINT_EXCHANGE';
  const holes = isGorvent
    ? { cutEdgeWidth: 49, cutCircleBorderRadius: 4, markCircleRadius: 1, dash: 2.5, borderRadius: 0 }
    : { cutEdgeWidth: 60, cutCircleBorderRadius: 8, markCircleRadius: 4, dash: 8 };
  const Button = isGorvent ? GorventButton : UsualButton;
  return (
    <CouponShape
      scalable
      vertical
      padding={16}
      {...holes}
      backgroundCutEgdePart={isGorvent ? 'white' : stubColor(props)}
      testID={R.getString(R.IDs.couponRedeemView, index)}
      redeemComponent={
        <PressArea
          testID={R.getString(R.IDs.couponRedeemButton, index)}
          aria-busy={redeeming}
          disabled={redeeming}
          onPress={onRedeem}
          style={styles.button}
        >
          <Button {...props} />
        </PressArea>
      }
    >
      {R.Layout.showCouponHumanCode && !isExchange && !isGorvent ? (
        <CodeTicketBody item={item} />
      ) : (
        <>
          <CouponPicture
            url={item.coupon.mediaURL}
            iconSize={64}
            icon={isExchange ? R.IconName.ic_reward : undefined}
            title={isExchange || R.Layout.showHumanCodePopupAfterUseCoupon ? undefined : item.coupon.title}
            style={styles.banner}
          />
          <RedeemGuide {...{ item, typeOfRedeem, price }} />
        </>
      )}
      <CloseDisc
        testID={R.getString(R.IDs.couponRedeemCloseButton, index)}
        disabled={redeeming}
        onPress={onClose}
        style={styles.close}
      />
    </CouponShape>
  );
}

const styles = StyleSheet.create({
  banner: { height: 193, width: '100%' },
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flex: 1,
    flexDirection: 'row',
    gap: 8,
    justifyContent: 'center',
    paddingHorizontal: 8,
  },
  close: { position: 'absolute', right: 8, top: 8 },
  processing: { fontSize: 16 },
  box: { alignItems: 'center', height: 32, justifyContent: 'center' },
});
