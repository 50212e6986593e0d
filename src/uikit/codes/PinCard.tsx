/*
 * Draws the PIN card from a PIN's times and the clock. The lifetime hooks give the seconds left
 * and the name of a colour: above 0 seconds the card shows the PIN, the countdown and the ring, at
 * 0 a button that calls `onPINPress`. The card does not fetch or store a PIN; the caller answers a
 * press through `pin`, `isFetching` and `failure`. A failure and the end of a PIN are also
 * announced.
 */
import { useEffect, useRef } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';

import { spelled } from '#/core/utils/text';
import { announce } from '#/platform/announce';
import { Picture } from '#/platform/picture';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { usePressGuard } from '#/uikit/buttons/usePressGuard';
import { CircularProgress } from '#/uikit/progress/CircularProgress';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';

import { IdentityCard } from './IdentityCard';
import { MemberBarcode } from './MemberBarcode';
import { fractionLeft, type PinLife, secondsLeft, stageOf, usePinLife } from './pinLife';

interface PinCardProps {
  /**
   * Pass the same object while the PIN is the same: the lifetime hooks start their frame loop
   * again for each new object.
   */
  pin: PinLife & { currentPIN?: string };
  /** Shown as a barcode below the PIN, unless it is empty. */
  cardNumber?: string;
  /** A new PIN is being fetched. */
  isFetching?: boolean;
  /** Why the last request returned no PIN. */
  failure?: string;
  /** Whether the member sees the card. Its countdown only runs then. */
  seen: boolean;
  cardElevation?: number;
  onPINPress?: () => void;
  onClosePress?: () => void;
}

/**
 * Side of the square and diameter of the ring. The PIN may be 32 narrower and the failure text 56
 * narrower, which keeps them off the ring.
 */
const SIDE = 232;

/** A long PIN is drawn smaller, so that all digits fit. */
const pinSize = (pin: string) => Math.min(68, 340 / pin.length);

/** A component of its own, because it renders with every frame and the rest of the card does not. */
function LifeRing({ pin, color }: { pin: PinLife; color: ColorValue }) {
  // `seen` can be fixed to true, because the card mounts the ring only while it is seen and the
  // PIN is live. With 15 of 90 seconds left, the fill is about 16.7 percent.
  const fill = usePinLife(fractionLeft, pin, true) * 100;
  return <CircularProgress size={SIDE} width={1.5} rotation={-90} fill={fill} tintColor={color} style={styles.ring} />;
}

/** The PIN that a member tells the clerk, in a ring that shows the time left. Without a PIN, a button to get one. */
export function PinCard(props: PinCardProps) {
  const { pin, cardNumber, isFetching = false, failure, seen, cardElevation } = props;
  const { onPINPress, onClosePress } = props;
  // The clock is read at every frame, but the card renders only when the rounded seconds or the
  // stage change. While `seen` is false no frames are requested, and both values are read anew
  // once it turns true.
  const seconds = usePinLife(secondsLeft, pin, seen);
  const stage = usePinLife(stageOf, pin, seen);
  const { press } = usePressGuard();
  // Follows from the times and `isChecked`, not from the digits. A live PIN without digits
  // therefore shows its countdown under '_ _ _', and an expired one gives way to the button even
  // if `currentPIN` is still set.
  const live = seconds > 0;
  // The length also sets the font size: '0042' and the five characters of '_ _ _' get the full 68,
  // six digits get 340 / 6, about 57.
  const shown = pin.currentPIN || '_ _ _';
  useAnnouncement(failure);
  // Remembers `live` from the previous run of the effect, so a card that opens with an expired PIN
  // announces nothing.
  const wasLive = useRef(live);
  useEffect(() => {
    // A PIN that the till has used ends too, but it has not expired, so `isChecked` keeps this
    // quiet.
    if (wasLive.current && !live && !pin.isChecked) announce(R.I18n.t('pin_has_expired'));
    // Must follow the check: set before it, the ref would equal `live` and the end would go
    // unnoticed.
    wasLive.current = live;
  }, [live, pin.isChecked]);
  const color = R.Colors.valuePINText ?? R.Colors.primary;

  // The title goes together with the digits. `IdentityCard` keeps a line free for it, so the
  // square does not jump when a PIN ends.
  return (
    <IdentityCard
      title={live && pin.currentPIN ? R.I18n.t('title_pin_view') : undefined}
      titleColor={R.Colors.titlePINText}
      titleTestID={R.IDs.pinTitleTxt}
      closeColor={R.Colors.closeButton}
      closeTextColor="#FFFFFF"
      onClosePress={onClosePress}
      cardElevation={cardElevation}
    >
      <View style={styles.square}>
        <Picture source={R.Images.bg_get_pin} resizeMode="contain" style={StyleSheet.absoluteFill} />
        {live ? (
          <View style={styles.face}>
            <AppText
              aria-label={pin.currentPIN && spelled(pin.currentPIN)}
              numberOfLines={1}
              maxFontSizeMultiplier={1}
              style={[styles.pin, { color, fontFamily: R.Fonts.point, fontSize: pinSize(shown) }]}
              text={shown}
            />
            <AppText
              style={[styles.countdown, { color: R.Colors.expireTimePinText }]}
              text={`${R.I18n.t('expire_in')} ${seconds} ${R.I18n.t('second')}`}
            />
          </View>
        ) : (
          <PressArea
            disabled={isFetching}
            aria-busy={isFetching}
            testID={R.IDs.getPinButton}
            onPress={() => press(() => onPINPress?.())}
            style={styles.face}
          >
            {isFetching ? (
              <Spinner color={color} />
            ) : (
              <>
                {!!failure && (
                  <AppText style={[styles.failure, { color: R.Colors.expireTimePinText }]} text={failure} />
                )}
                <AppText
                  aria-label={R.I18n.t('get_pin')}
                  style={[styles.getPin, { color, fontFamily: R.Fonts.point }]}
                  text="GET PIN"
                />
              </>
            )}
          </PressArea>
        )}
        {live && seen && <LifeRing pin={pin} color={R.Colors[stage]} />}
      </View>
      {!!cardNumber && <MemberBarcode cardNumber={cardNumber} />}
    </IdentityCard>
  );
}

/**
 * `ring` is outside the layout and lets touches through, so it lies over the face without moving
 * it. `face` fills the square, which makes the whole square the button.
 */
const styles = StyleSheet.create({
  square: { width: SIDE, height: SIDE },
  ring: { position: 'absolute', pointerEvents: 'none' },
  face: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  pin: { maxWidth: SIDE - 32 },
  countdown: { fontSize: 14 },
  failure: { fontSize: 14, marginBottom: 8, maxWidth: SIDE - 56, textAlign: 'center' },
  getPin: { fontSize: 24 },
});
