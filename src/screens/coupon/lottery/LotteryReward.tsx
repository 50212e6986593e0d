/*
 * Popup with a congratulation and the picture and title of the won coupon. It holds no state of
 * its own: the parent opens it by passing a coupon and closes it by taking the coupon away after
 * `onClose`. The texts and the coupon scroll inside a panel of limited height, while the
 * background picture and the close button stay in place.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import type { CouponRow } from '#/database/records/coupon';
import { repeatsLabel } from '#/platform/dialog';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { CloseDisc } from '#/uikit/buttons/CloseDisc';
import { useInsets } from '#/uikit/page/useInsets';
import { Layer } from '#/uikit/popups/Layer';
import { AppText } from '#/uikit/text/AppText';

import { CouponPicture } from '../parts/CouponPicture';

interface LotteryRewardProps {
  /** The popup is open while there is a coupon. */
  coupon: Pick<CouponRow, 'title' | 'mediaURL'> | undefined;
  /**
   * Both the close button and the layer's own request to close end here.
   */
  onClose: () => void;
}

/** Shows the coupon that the member has won. */
export function LotteryReward({ coupon, onClose }: LotteryRewardProps) {
  // The panel leaves 16 on each side if `isLow` is true and 32 otherwise. A `MAX_WIDTH` of 360
  // gives 328 or 296.
  const { isRatioEqualOrSmallerThanNormal: isLow, isLongDevice, MAX_WIDTH } = R.Dimens;
  // Added to the backdrop's own 16, so that a panel of full height still keeps clear of the
  // screen's insets.
  const { top, bottom } = useInsets();
  const bold = { color: R.Colors.light_black, fontFamily: R.Fonts.bold };
  const title = [styles.title, bold];
  // The content is evaluated while the popup is closed too, so `coupon` has to be read with `?.`.
  // A coupon with an empty title shows just its picture.
  return (
    <Layer visible={coupon !== undefined} label={R.I18n.t('lottery_reward_success')} onRequestClose={onClose}>
      <View style={[styles.backdrop, { paddingBottom: bottom + 16, paddingTop: top + 16 }]}>
        <View style={[styles.panel, { width: MAX_WIDTH - 2 * (isLow ? 16 : 32) }]}>
          <Picture source={R.Images.bg_gashapon} resizeMode="cover" style={StyleSheet.absoluteFill} />
          <ScrollView style={styles.scroll} contentContainerStyle={styles.content} bounces={false}>
            <AppText role="heading" style={title} text={R.I18n.t('lottery_congratulation')} />
            <AppText {...repeatsLabel} style={title} text={R.I18n.t('lottery_reward_success')} />
            <View style={styles.box}>
              <CouponPicture url={coupon?.mediaURL} style={styles.picture} />
              {coupon?.title ? (
                <AppText
                  numberOfLines={isLongDevice ? 7 : 4}
                  style={[styles.name, bold, { fontSize: isLow ? 28 : 32 }]}
                  text={coupon.title}
                />
              ) : null}
            </View>
          </ScrollView>
          <CloseDisc onPress={onClose} style={styles.close} />
        </View>
      </View>
    </Layer>
  );
}

/**
 * `overflow` clips the background picture to the panel's round corners. The content starts 56
 * below the top, which leaves room for the close button that lies over it at 12.
 */
const styles = StyleSheet.create({
  backdrop: { alignItems: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)', flex: 1, justifyContent: 'center' },
  panel: { borderRadius: 10, maxHeight: '100%', overflow: 'hidden' },
  // With large text, the content is higher than a small phone.
  scroll: { flexGrow: 0 },
  content: { padding: 16, paddingTop: 56 },
  close: { position: 'absolute', right: 12, top: 12 },
  title: { fontSize: 24, textAlign: 'center' },
  box: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: 10,
    gap: 16,
    marginTop: 24,
    padding: 16,
  },
  picture: { borderRadius: 4, height: 88, width: 88 },
  name: { textAlign: 'center' },
});
