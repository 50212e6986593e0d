import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { type CouponUse, type Redemption, redemptionFailureKey, wantedUse } from '#/action/coupons/redemption';
import { Analytics } from '#/core/analytics/Analytics';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import type { CouponInfo } from '#/database/records/coupon';
import { timeToRead } from '#/platform/screenReader';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { useInsets } from '#/uikit/page/useInsets';
import { Layer } from '#/uikit/popups/Layer';
import { LargestTextScale } from '#/uikit/text/AppText';

import type { RedeemKind } from './RedeemGuide';
import { RedeemTicket } from './RedeemTicket';
import { UsedCodeCard } from './UsedCodeCard';

/** For the member to read why the coupon could not be used. */
const READING_TIME = 2000;

interface CouponRedeemViewProps {
  visible: boolean;
  item?: CouponInfo;
  index?: number;
  /** Whether the member uses a coupon of their own, or buys one with points. */
  typeOfRedeem?: RedeemKind;
  /** Of a coupon that is bought with points. */
  price?: string;
  /** `item` is the record of a use. Shows its code in place of the ticket. */
  showsCode?: boolean;
  /** Resolves to undefined if the owner has already told the member the outcome. */
  onPerformRedeem: (use: CouponUse) => Promise<Redemption | undefined>;
  onClosePress: () => void;
}

/**
 * The popup that the member shows at the till to use one coupon. After a use, the owner closes it or shows the code. After
 * a refusal, the popup says why and closes by itself.
 */
export function CouponRedeemView(props: CouponRedeemViewProps) {
  const { visible, item, index, typeOfRedeem = 'REDEEM', price, showsCode = false } = props;
  const { onPerformRedeem, onClosePress } = props;
  const [busyItem, setBusyItem] = useState<CouponInfo>();
  // Also a ref, because a second tap can come before the next render.
  const busy = useRef<CouponInfo>(undefined);
  const markBusy = (next: CouponInfo | undefined) => {
    busy.current = next;
    setBusyItem(next);
  };
  /** The coupon that may have been used, without an answer. The member can press again, which repeats the same request. */
  const [unsureItem, setUnsureItem] = useState<CouponInfo>();
  const notice = item && item === unsureItem ? R.I18n.t('booking_unknown') : undefined;
  useAnnouncement(notice);
  const checkConnection = useConnectionCheck();
  const insets = useInsets();

  const redeem = async () => {
    if (!item || busy.current === item || !checkConnection()) return;
    markBusy(item);
    setUnsureItem(undefined);
    Toast.hide();
    Analytics.logEvent('use_coupon');
    const redemption = await onPerformRedeem(wantedUse(item));
    if (redemption?.kind === 'unknown') setUnsureItem(item);
    if (redemption?.kind === 'refused') {
      Toast.tell(redemptionFailureKey(redemption));
      // Closes the popup even if it shows another coupon by then, because the text lies over that one.
      setTimeout(close, await timeToRead(READING_TIME));
    } else if (busy.current === item) markBusy(undefined);
  };

  const close = () => {
    markBusy(undefined);
    setUnsureItem(undefined);
    onClosePress();
  };
  const content = () => {
    if (!item) return null;
    if (showsCode) {
      return (
        // With larger texts, the number and the QR code would not fit.
        <LargestTextScale value={1}>
          <UsedCodeCard info={item} onClose={close} />
        </LargestTextScale>
      );
    }
    return (
      <RedeemTicket
        {...{ item, index, typeOfRedeem, price, notice }}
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
    </Layer>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  scroll: { flexGrow: 0, width: '100%' },
  content: { alignItems: 'center' },
});
