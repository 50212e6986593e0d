/*
 * Draws the icon of one phase and names it for screen readers through a text key built from the
 * phase, such as coupon_stamp_used.
 */
import type { StyleProp, TextStyle } from 'react-native';

import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

import type { CouponPhase } from '../couponState';

interface CouponStampProps {
  /**
   * A usable coupon has no stamp, so the caller has to rule that phase out first.
   */
  phase: Exclude<CouponPhase, 'usable'>;
  size: number;
  style?: StyleProp<TextStyle>;
}

/** Says over a coupon why it cannot be used. Screen readers say it in words. */
export function CouponStamp({ phase, size, style }: CouponStampProps) {
  const { ic_coupon_expired, ic_ribbon_used, ic_ribbon_not_available } = R.IconName;
  // Keyed by phase. A further phase needs an icon here and a text.
  const icons = { expired: ic_coupon_expired, used: ic_ribbon_used, unavailable: ic_ribbon_not_available };
  return (
    <Icon
      aria-hidden={false}
      role="img"
      aria-label={R.I18n.t(`coupon_stamp_${phase}`)}
      name={icons[phase]}
      size={size}
      color={phase === 'unavailable' ? 'white' : R.Colors.couponExpired}
      style={style}
    />
  );
}
