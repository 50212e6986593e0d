/*
 * Shows the popup from which the member redeems a coupon at the till: picture, guide, warning and
 * a button that starts the booking. TillCard keeps only the busy flag; the exchange itself is done
 * by onBook, and the parent decides whether the card is visible. While a booking runs, the button
 * is disabled and the member cannot close the card. Of the answers only 'unknown' is reported
 * here, in a message that leaves the button ready for another press.
 */
import { useRef, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';

import { type Redemption, redemptionFailureKey } from '#/action/coupons/redemption';
import { Analytics } from '#/core/analytics/Analytics';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { useInsets } from '#/uikit/page/useInsets';
import { Layer } from '#/uikit/popups/Layer';
import { NinjaView, type NinjaViewHandle } from '#/uikit/popups/NinjaView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';
import { CouponShape } from '#/uikit/tickets/CouponShape';

import { RewardPicture } from './RewardPicture';
import { infoOf, type Reward } from './rewards';

interface TillCardProps {
  visible: boolean;
  item: Reward;
  /** Nothing when it could not be asked for. */
  onBook: () => Promise<Redemption | undefined>;
  onClose: () => void;
}

function Guide() {
  const { pointExchangeRedeem, pointExchangeRedeemViewTitle, couponTextGuide } = R.Colors;
  const { couponRedeemPopupDesc, couponMain } = R.Colors;
  // The title colour counts only where pointExchangeRedeem is set as well. If that one is set
  // without a title colour, the guide takes it over; if it is not set, couponTextGuide is used,
  // even where a title colour exists.
  const guide = (pointExchangeRedeem && pointExchangeRedeemViewTitle) ?? pointExchangeRedeem ?? couponTextGuide;
  const bold = { fontFamily: R.Fonts.bold };
  return (
    <View style={styles.guide}>
      <AppText balanced style={[styles.show, bold, { color: guide }]} text={R.I18n.t('guide_to_redeem')} />
      <AppText
        balanced
        style={[styles.warning, bold, { color: couponRedeemPopupDesc ?? couponMain }]}
        text={R.I18n.t('warning_when_redeem_from_point_exchange')}
      />
    </View>
  );
}

/**
 * One button for both states: busy swaps the icon for a spinner and changes the text, and
 * disabling it keeps a second press from starting another booking.
 */
function BookButton({ isBusy, onPress }: { isBusy: boolean; onPress: () => void }) {
  const { couponRedeemPopupButtonText: color } = R.Colors;
  const { fontCouponRedeemPopup, fontButtonRedeem } = R.Fonts;
  return (
    <PressArea
      testID={R.getString(R.IDs.couponRedeemButton, '')}
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={onPress}
      style={styles.button}
    >
      {isBusy ? (
        <ActivityIndicator aria-hidden color={color} />
      ) : (
        <Icon name={R.IconName.ic_redeem} size={24} color={color} />
      )}
      <AppText
        style={{
          color,
          fontFamily: fontCouponRedeemPopup ?? fontButtonRedeem,
          fontSize: R.Dimens.couponRedeemPopupButtonFontSize,
        }}
        text={R.I18n.t(isBusy ? 'in_processing' : 'redeem_from_point_exchange')}
      />
    </PressArea>
  );
}

/** What the member holds out at the till: there the points are spent. */
export function TillCard({ visible, item, onBook, onClose }: TillCardProps) {
  const [isBusy, setBusy] = useState(false);
  const alert = useRef<NinjaViewHandle>(null);
  const insets = useInsets();
  const { giftName, giftMediaURL } = infoOf(item);
  // The popup's button colour steps in only where pointExchangeRedeem is undefined. The result
  // colours the part of the ticket that holds the button.
  const { couponRedeemPopupButton, pointExchangeRedeem = couponRedeemPopupButton } = R.Colors;

  // The old message is dismissed before the new request, so what stands on the card belongs to the
  // latest press. The event is logged on each press, before the answer is known, so repeated tries
  // count several times.
  const book = async () => {
    setBusy(true);
    alert.current?.dismiss();
    Analytics.logEvent('use_coupon');
    const redemption = await onBook();
    setBusy(false);
    // Nobody leaves without knowing: another press asks what became of this same exchange.
    if (redemption?.kind === 'unknown') alert.current?.summon(false, R.I18n.t(redemptionFailureKey(redemption)));
  };
  // The one gate for the backdrop, the close button and the layer's own request to close. It does
  // nothing while a booking runs.
  const close = () => {
    if (!isBusy) onClose();
  };
  // Keeps the card clear of the screen's unusable edges: a bottom inset of 34 gives a padding of
  // 50, and no inset still leaves 16.
  const place = { paddingBottom: insets.bottom + 16, paddingTop: insets.top + 16 };
  return (
    <Layer visible={visible} label={giftName} onRequestClose={close} holdsPopups>
      <PressArea aria-hidden tabIndex={-1} onPress={close} style={[StyleSheet.absoluteFill, styles.backdrop]} />
      <View style={[styles.centre, place]}>
        <ScrollView style={styles.scroll} bounces={false}>
          <CouponShape
            scalable
            vertical
            padding={16}
            cutEdgeWidth={60}
            cutCircleBorderRadius={8}
            markCircleRadius={4}
            dash={8}
            backgroundCutEgdePart={pointExchangeRedeem}
            testID={R.getString(R.IDs.couponRedeemView, '')}
            redeemComponent={<BookButton isBusy={isBusy} onPress={() => void book()} />}
          >
            <RewardPicture url={giftMediaURL} iconSize={64} style={styles.picture} />
            <Guide />
            <PressArea
              testID={R.getString(R.IDs.couponRedeemCloseButton, '')}
              label={R.I18n.t('btn_close')}
              hitSlop={6}
              disabled={isBusy}
              onPress={close}
              style={styles.close}
            >
              <Icon name={R.IconName.ic_close_popup} size={32} color="white" />
            </PressArea>
          </CouponShape>
        </ScrollView>
      </View>
      <NinjaView ref={alert} backgroundColor={R.Colors.bottomAlert} />
    </Layer>
  );
}

/**
 * The centring view covers the whole layer, so it needs box-none: presses above or below the card
 * then reach the backdrop under it. The close button measures 32, and its hitSlop of 6 on each
 * side makes 44 to press.
 */
const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  scroll: { flexGrow: 0, width: '100%' },
  picture: { height: 193, width: '100%' },
  guide: { alignItems: 'center', gap: 12, padding: 16 },
  show: { fontSize: 20, textAlign: 'center' },
  warning: { fontSize: 12, textAlign: 'center' },
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flex: 1,
    flexDirection: 'row',
    gap: 8,
    justifyContent: 'center',
    paddingHorizontal: 8,
  },
  close: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    borderRadius: 16,
    height: 32,
    justifyContent: 'center',
    position: 'absolute',
    right: 8,
    top: 8,
    width: 32,
  },
});
