import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { type CouponUse, type Redemption, redemptionFailureKey, wantedUse } from '#/action/coupons/redemption';
import { Analytics } from '#/core/analytics/Analytics';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { useInsets } from '#/uikit/page/useInsets';
import { Layer } from '#/uikit/popups/Layer';
import { NinjaView, type NinjaViewHandle } from '#/uikit/popups/NinjaView';

import type { RedeemKind } from './RedeemGuide';
import { RedeemTicket } from './RedeemTicket';
import { UsedCodeCard } from './UsedCodeCard';

/** For the member to read why the coupon could not be used. */
const READING_TIME = 2000;

interface CouponRedeemViewProps {
  visible: boolean;
  item?: CouponInfo;
  index?: number;
  /** A coupon of the member's, or one that is paid with points. */
  typeOfRedeem?: RedeemKind;
  /** What one that is paid with points costs. */
  price?: string;
  /** The coupon has been used: its code takes the ticket's place. */
  showsCode?: boolean;
  /** Answers nothing when its owner has told the member how it went. */
  onPerformRedeem: (use: CouponUse) => Promise<Redemption | undefined>;
  onClosePress: () => void;
}

/**
 * What the member holds out at the till to use one coupon. Its owner hides it after a use, or shows the code; a refusal
 * is told here, and then it closes by itself.
 */
export function CouponRedeemView(props: CouponRedeemViewProps) {
  const { visible, item, index, typeOfRedeem = 'REDEEM', price, showsCode = false } = props;
  const { onPerformRedeem, onClosePress } = props;
  const [busyItem, setBusyItem] = useState<CouponInfo>();
  // Two touches may come before the next drawing.
  const busy = useRef<CouponInfo>(undefined);
  const takeOn = (next: CouponInfo | undefined) => {
    busy.current = next;
    setBusyItem(next);
  };
  const alert = useRef<NinjaViewHandle>(null);
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const insets = useInsets();

  const redeem = async () => {
    if (!item || busy.current === item) return;
    if (!isConnected) return alert.current?.summon(true, R.I18n.t('error_no_internet_connection'));
    takeOn(item);
    alert.current?.dismiss();
    Analytics.logEvent('use_coupon');
    const redemption = await onPerformRedeem(wantedUse(item));
    const end = () => busy.current === item && takeOn(undefined);
    if (!redemption || redemption.kind === 'used') return void end();
    const text = R.I18n.t(redemptionFailureKey(redemption));
    // Whoever does not know whether it was used must find out here: another press asks again for the same use.
    if (redemption.kind === 'unknown') {
      alert.current?.summon(false, text);
      return void end();
    }
    alert.current?.summon(true, text);
    // Whatever coupon it shows by then: the text lies over that one.
    setTimeout(close, READING_TIME);
  };

  const close = () => {
    takeOn(undefined);
    onClosePress();
  };
  const content = () => {
    if (!item) return null;
    if (showsCode) return <UsedCodeCard info={item} onClose={close} />;
    return (
      <RedeemTicket
        {...{ item, index, typeOfRedeem, price }}
        redeeming={busyItem === item}
        onRedeem={() => void redeem()}
        onClose={close}
      />
    );
  };
  const place = { paddingBottom: insets.bottom + 16, paddingTop: insets.top + 16 };
  return (
    <Layer visible={visible && item !== undefined} label={item?.coupon.title} onRequestClose={close} holdsPopups>
      <PressArea
        aria-hidden
        tabIndex={-1}
        disabled={showsCode}
        onPress={close}
        style={[StyleSheet.absoluteFill, styles.backdrop]}
      />
      <View style={[styles.centre, place]}>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.content} bounces={false}>
          {content()}
        </ScrollView>
      </View>
      <NinjaView ref={alert} backgroundColor={R.Colors.bottomAlert} />
    </Layer>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  scroll: { flexGrow: 0, width: '100%' },
  content: { alignItems: 'center' },
});
