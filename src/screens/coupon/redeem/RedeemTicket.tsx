/*
 * Draws one coupon as a ticket whose stub is the button. The layout and the kind of redemption
 * choose the body: the barcode, or the picture with the guide, where the guide's measured height
 * limits the picture's. The edition's item type chooses the stub's content and look. Whether a use
 * is running is known to the owner, which passes it in as redeeming, and meanwhile neither the
 * button nor the close disc can be pressed.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';

import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { CloseDisc } from '#/uikit/buttons/CloseDisc';
import { PressArea } from '#/uikit/buttons/PressArea';
import { useInsets } from '#/uikit/page/useInsets';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';
import { CouponShape } from '#/uikit/tickets/CouponShape';

import { CouponPicture } from '../parts/CouponPicture';
import { perforation } from '../parts/perforation';
import { usageLook } from '../parts/usage';
import { UsageLine } from '../parts/UsageLine';
import { CodeTicketBody } from './CodeTicketBody';
import { RedeemGuide, type RedeemKind } from './RedeemGuide';

interface RedeemTicketProps {
  item: CouponInfo;
  index?: number;
  typeOfRedeem: RedeemKind;
  price?: string;
  /** Tells the member to press again, in place of the usual words. */
  notice?: string;
  redeeming: boolean;
  onRedeem: () => void;
  onClose: () => void;
}

function stubColor({ item, typeOfRedeem }: RedeemTicketProps): string {
  // The default applies when the edition leaves pointExchangeRedeem undefined, so an exchange then
  // looks like a usual use.
  const { couponRedeemPopupButton, pointExchangeRedeem = couponRedeemPopupButton } = R.Colors;
  // Comes before the check of the kind, so with this setting an exchange also gets the colour of
  // its coupon's usage.
  if (R.Layout.useSameColorInRedeemPopupButton) return usageLook(item.coupon.displayUsage).color;
  return typeOfRedeem === 'POINT_EXCHANGE' ? pointExchangeRedeem : couponRedeemPopupButton;
}

function UsualButton({ typeOfRedeem, redeeming }: RedeemTicketProps) {
  const { fontCouponRedeemPopup, fontButtonRedeem } = R.Fonts;
  const color = R.Colors.couponRedeemPopupButtonText;
  const label = typeOfRedeem === 'POINT_EXCHANGE' ? 'redeem_from_point_exchange' : 'redeem';
  // The spinner is hidden from screen readers because the label changes to "in_processing" at the
  // same time.
  const icon = redeeming ? (
    <ActivityIndicator aria-hidden color={color} />
  ) : (
    <Icon name={R.IconName.ic_redeem} size={24} color={color} />
  );
  // Editions that show the code after the use get no icon, and so no spinner either. There the
  // changed label alone shows the progress.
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
  // Spinner and text stand directly on the white stub here, so they do not use the button's text
  // colour, which is meant for the filled box.
  if (redeeming) {
    return (
      <>
        <ActivityIndicator aria-hidden color={R.Colors.primary} />
        <AppText style={[styles.processing, { color: R.Colors.light_black }]} text={R.I18n.t('in_processing')} />
      </>
    );
  }
  // On screens up to 320 wide the box gives 24 of its width to the usage line beside it.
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

/**
 * The height when there is room enough. A smaller one is used for long guides or low windows.
 */
const PICTURE_HEIGHT = 193;
/** The close button lies over the picture. */
const LEAST_PICTURE_HEIGHT = 48;
/** The ticket's stub, and the margins around the ticket. */
const FRAME_HEIGHT = 136;

/** Long or large texts take their room from the picture, so that the button below stays in sight. */
function PictureAndGuide({ item, typeOfRedeem, price, notice }: RedeemTicketProps) {
  const insets = useInsets();
  // Zero until the first layout, so the first render sizes the picture as if there were no guide.
  // The measured view holds the guide alone, so the new picture height does not change the
  // measurement and the two do not chase each other.
  const [guideHeight, setGuideHeight] = useState(0);
  // In a window 800 high with insets of 40 and 20, a guide of 300 leaves 304, and the picture gets
  // its full 193. A guide of 500 leaves 104, which is used as it is. A guide of 600 leaves 4, and
  // the picture stays at 48.
  const room = useWindowDimensions().height - insets.top - insets.bottom - FRAME_HEIGHT - guideHeight;
  const height = Math.max(LEAST_PICTURE_HEIGHT, Math.min(PICTURE_HEIGHT, room));
  return (
    <>
      <CouponPicture
        url={item.coupon.mediaURL}
        iconSize={Math.min(64, height)}
        icon={typeOfRedeem === 'POINT_EXCHANGE' ? R.IconName.ic_reward : undefined}
        style={{ height, width: '100%' }}
      />
      <View onLayout={({ nativeEvent }) => setGuideHeight(nativeEvent.layout.height)}>
        <RedeemGuide {...{ item, typeOfRedeem, price, notice }} />
      </View>
    </>
  );
}

/** The coupon as a ticket, with the button that uses it at the lower edge. */
export function RedeemTicket(props: RedeemTicketProps) {
  const { item, index = '', typeOfRedeem, redeeming, onRedeem, onClose } = props;
  const isGorvent = R.Layout.couponItemType === 'gorvent';
  const isExchange = typeOfRedeem === 'POINT_EXCHANGE';
  // Both are components of the module with the same props, so the choice is stable between renders
  // and React keeps the button mounted.
  const Button = isGorvent ? GorventButton : UsualButton;
  // The gorvent stub is white because the coloured box inside it looks like the button. Elsewhere
  // the stub itself has the colour. An exchange gets the picture even in editions that show the
  // barcode.
  return (
    <CouponShape
      scalable
      vertical
      padding={16}
      cutEdgeWidth={isGorvent ? 49 : 60}
      {...perforation()}
      backgroundCutEgdePart={isGorvent ? 'white' : stubColor(props)}
      testID={R.getString(R.IDs.couponRedeemView, index)}
      redeemComponent={
        <PressArea
          isFinal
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
        <CodeTicketBody item={item} notice={props.notice} />
      ) : (
        <PictureAndGuide {...props} />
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

/**
 * The button stretches over the stub, so a tap beside the words also counts.
 */
const styles = StyleSheet.create({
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
