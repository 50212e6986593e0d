/*
 * Puts the delivery pages behind the login check, in one stack of their own.
 */
import { CheckLoginWrapper, type GatedScreenProps } from '#/app/gate/CheckLoginWrapper';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import { RequiredApiLoadingView } from '#/uikit/page/RequiredApiLoadingView';

const screens: Screens<object> = { DeliveryHome: {}, DeliveryPickAddress: {}, DeliveryWebPage: {} };

function DeliveryScreen({ isGated }: GatedScreenProps) {
  // Behind the gate the stack is not mounted, so its pages neither fetch nor navigate.
  if (isGated) return null;
  // The stack starts with the address page, which replaces itself with the stores once an address
  // exists.
  return (
    <>
      <ScreenStack screens={screens} initialRouteName="DeliveryPickAddress" />
      <RequiredApiLoadingView />
    </>
  );
}

/** Orders that are delivered to the member. */
export const DeliveryTab = CheckLoginWrapper(DeliveryScreen, {
  message: 'requireLoginDeliveryText',
  icon: 'ic_delivery',
});
