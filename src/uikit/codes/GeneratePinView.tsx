import { useState } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';

import { AnimatedPinView } from './AnimatedPinView';
import { cardNumberOf } from './cardNumber';
import { backdrop } from './IdentityCard';
import { PinCard } from './PinCard';

interface GeneratePinViewProps {
  visible?: boolean;
  /** Fades in a layer of its own in place of a modal. */
  animated?: boolean;
  animationThreshold?: number;
  /** A new PIN is on its way. */
  isFetching?: boolean;
  /** The member wants a PIN. Whoever shows the card fetches it into the state. */
  onPINPress?: () => void;
  onClosePress?: () => void;
}

/** The member's PIN over the whole screen. */
export function GeneratePinView(props: GeneratePinViewProps) {
  const { visible = true, animated = false, animationThreshold, isFetching, onPINPress, onClosePress } = props;
  const pin = useAppSelector((state) => state.pin);
  const cardNumber = useAppSelector((state) => cardNumberOf(state.user));
  // Phones draw the shadow of a fading card wrongly, so there is none until the card stands.
  const [stands, setStands] = useState(!animated);
  return (
    <AnimatedPinView
      visible={visible}
      animated={animated}
      animationThreshold={animationThreshold}
      onAnimationEnd={() => setStands(visible)}
      label={R.I18n.t('title_pin_view')}
      onRequestClose={onClosePress}
      style={backdrop}
    >
      <PinCard
        pin={pin}
        cardNumber={R.Layout.showBarCodeInPinView ? cardNumber : undefined}
        isFetching={isFetching}
        seen={visible}
        cardElevation={stands && (visible || !animated) ? 2 : 0}
        onPINPress={onPINPress}
        onClosePress={onClosePress}
      />
    </AnimatedPinView>
  );
}
