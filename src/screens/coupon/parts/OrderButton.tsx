/*
 * Wraps a GroupButton that has a single entry, and turns the coupon's button state into its flags
 * and colours. The state "hidden" sets isHidden, "disabled" sets isDisabled and the disabled
 * background, and other states give a working button in the usual colour.
 */
import { R } from '#/resource/registry';
import { GroupButton, type GroupButtonProps } from '#/uikit/buttons/GroupButton';

import type { ButtonState } from '../couponState';

interface OrderButtonProps extends Pick<GroupButtonProps, 'groupStyle'> {
  state: ButtonState;
  /**
   * Changes the sizes alone: 60 instead of 44 for the group, and 20 instead of 16 for the icon.
   */
  isLarge?: boolean;
  onPress: () => void;
}

/** Begins an order with the coupon. */
export function OrderButton({ state, isLarge = false, groupStyle, onPress }: OrderButtonProps) {
  const { storeReserveButton, storeReserveButtonDisabled } = R.Colors;
  return (
    <GroupButton
      height={isLarge ? 60 : 44}
      groupStyle={groupStyle}
      buttonInfos={[
        {
          testID: 'order_button',
          icon: R.IconName.ic_earth,
          title: 'order_via_app_button',
          isHidden: state === 'hidden',
          isDisabled: state === 'disabled',
          onClicked: onPress,
        },
      ]}
      itemProps={{
        backgroundColor: state === 'disabled' ? storeReserveButtonDisabled : storeReserveButton,
        titleColor: 'white',
        iconColor: 'white',
        iconSize: isLarge ? 20 : 16,
        fontSize: isLarge ? 14 : 12,
        boldStyle: { fontFamily: R.Fonts.bold },
        style: { height: isLarge ? R.Dimens.ButtonHeight : 32 },
      }}
    />
  );
}
