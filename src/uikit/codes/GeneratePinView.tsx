import { useState } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';

import { AnimatedPinView } from './AnimatedPinView';
import { cardNumberOf } from './cardNumber';
import { backdrop } from './IdentityCard';
import { PinCard } from './PinCard';

interface GeneratePinViewProps {
  visible?: boolean;
  /** Comes in later than its ground. */
  animated?: boolean;
  animationThreshold?: number;
  /** A new PIN is on its way. */
  isFetching?: boolean;
  /** Why the last request has brought no PIN. */
  failure?: string;
  /** The member wants a PIN. Whoever shows the card fetches it into the state. */
  onPINPress?: () => void;
  onClosePress?: () => void;
}

/** The member's PIN over the whole screen. */
export function GeneratePinView(props: GeneratePinViewProps) {
  const { visible = true, animated = false, animationThreshold, isFetching, failure } = props;
  const { onPINPress, onClosePress } = props;
  const pin = useAppSelector((state) => state.pin);
  const cardNumber = useAppSelector((state) => cardNumberOf(state.user));
  // Phones draw the shadow of a fading card wrongly, so there is none until the card stands.
  const [stands, setStands] = useState(!animated);
  return (
    <AnimatedPinView
      holdsPopups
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
        failure={failure}
        seen={visible}
        cardElevation={stands && (visible || !animated) ? 2 : 0}
        onPINPress={onPINPress}
        onClosePress={onClosePress}
      />
    </AnimatedPinView>
  );
}
