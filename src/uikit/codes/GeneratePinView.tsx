import { useState } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';

import { AnimatedPinView } from './AnimatedPinView';
import { backdrop } from './IdentityCard';
import { PinCard } from './PinCard';

interface GeneratePinViewProps {
  visible?: boolean;
  /** As in `AnimatedPinView`. */
  animated?: boolean;
  animationThreshold?: number;
  /** A new PIN is being fetched. */
  isFetching?: boolean;
  /** Why the last request returned no PIN. */
  failure?: string;
  /** Called when the member asks for a PIN. The caller fetches it into the state. */
  onPINPress?: () => void;
  onClosePress?: () => void;
}

/** The member's PIN over the whole screen. */
export function GeneratePinView(props: GeneratePinViewProps) {
  const { visible = true, animated = false, animationThreshold, isFetching, failure } = props;
  const { onPINPress, onClosePress } = props;
  const pin = useAppSelector((state) => state.pin);
  const cardNumber = useAppSelector((state) => cardNumberOf(state.user));
  // Phones draw the shadow of a fading card wrongly, so the card gets its shadow after the animation.
  const [isSettled, setSettled] = useState(!animated);
  return (
    <AnimatedPinView
      holdsPopups
      visible={visible}
      animated={animated}
      animationThreshold={animationThreshold}
      onAnimationEnd={() => setSettled(visible)}
      label={R.I18n.t('title_pin_view')}
      onRequestClose={onClosePress}
      style={backdrop}
    >
      <PinCard
        pin={pin}
        cardNumber={R.Layout.showBarCodeInPinView ? cardNumber : undefined}
        isFetching={isFetching}
        failure={failure}
        seen={visible}
        cardElevation={isSettled && (visible || !animated) ? 2 : 0}
        onPINPress={onPINPress}
        onClosePress={onClosePress}
      />
    </AnimatedPinView>
  );
}
