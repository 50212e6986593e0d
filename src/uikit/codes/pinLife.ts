import { useLayoutEffect, useState } from 'react';

/** The times of a PIN, as the state keeps them. */
export interface PinLife {
  /** Milliseconds since 1970, as `expiredTime`. */
  createdTime?: number;
  expiredTime?: number;
  /** Seconds. */
  maxLifeCycle?: number;
  /** The till has used the PIN. */
  isChecked?: boolean;
}

function spanOf({ createdTime, expiredTime, isChecked }: PinLife, now: number) {
  if (isChecked || !createdTime || !expiredTime || createdTime >= expiredTime || now > expiredTime) return undefined;
  return { left: expiredTime - now, whole: expiredTime - createdTime };
}

/** The part of its life that a PIN still has: 1 when fresh, 0 when it is over. */
export function fractionLeft(pin: PinLife, now: number): number {
  const span = spanOf(pin, now);
  return span ? span.left / span.whole : 0;
}

/** Rounded up, so the last second reads 1 and 0 means that no PIN is live. */
export function secondsLeft(pin: PinLife, now: number): number {
  const span = spanOf(pin, now);
  // Multiplied first: a whole number of seconds stays one.
  return span ? Math.ceil((span.left * (pin.maxLifeCycle ?? 0)) / span.whole) : 0;
}

export type PinStage = 'progressPinBar' | 'progressPinBarOneHalf' | 'progressPinBarOneFourth';

/** The colour role that tells how much time is left. */
export function stageOf(pin: PinLife, now: number): PinStage {
  const fraction = fractionLeft(pin, now);
  if (fraction > 0.5 || fraction === 0) return 'progressPinBar';
  return fraction > 0.25 ? 'progressPinBarOneHalf' : 'progressPinBarOneFourth';
}

/**
 * What a PIN's life looks like at this moment, by the clock and not by counting, so that it is true again at the first
 * frame after the app was away. Draws again only when the answer changes, and rests while the card is not seen.
 */
export function usePinLife<Value extends number | string>(
  read: (pin: PinLife, now: number) => Value,
  pin: PinLife,
  seen: boolean,
): Value {
  const [value, setValue] = useState(() => read(pin, Date.now()));
  useLayoutEffect(() => {
    let frame = 0;
    const look = () => {
      const now = Date.now();
      setValue(read(pin, now));
      if (seen && fractionLeft(pin, now) > 0) frame = requestAnimationFrame(look);
    };
    look();
    return () => cancelAnimationFrame(frame);
  }, [read, pin, seen]);
  return value;
}
