import { useLayoutEffect, useState } from 'react';

/** The times of a PIN, as the state keeps them. */
export interface PinLife {
  /** Milliseconds since 1970, like `expiredTime`. */
  createdTime?: number;
  expiredTime?: number;
  /** In seconds. */
  maxLifeCycle?: number;
  /** The till has used the PIN. */
  isChecked?: boolean;
}

function spanOf({ createdTime, expiredTime, isChecked }: PinLife, now: number) {
  if (isChecked || !createdTime || !expiredTime || createdTime >= expiredTime || now > expiredTime) return undefined;
  return { left: expiredTime - now, whole: expiredTime - createdTime };
}

/** The part of the PIN's lifetime that is left: 1 for a new PIN, 0 for an expired one. */
export function fractionLeft(pin: PinLife, now: number): number {
  const span = spanOf(pin, now);
  return span ? span.left / span.whole : 0;
}

/** Rounded up: the last second counts as 1, and 0 means that there is no valid PIN. */
export function secondsLeft(pin: PinLife, now: number): number {
  const span = spanOf(pin, now);
  // Multiplies first: a division before it could turn 30 into 30.000001, and so into 31.
  return span ? Math.ceil((span.left * (pin.maxLifeCycle ?? 0)) / span.whole) : 0;
}

export type PinStage = 'progressPinBar' | 'progressPinBarOneHalf' | 'progressPinBarOneFourth';

/** The name of the colour that shows how much time is left. */
export function stageOf(pin: PinLife, now: number): PinStage {
  const fraction = fractionLeft(pin, now);
  if (fraction > 0.5 || fraction === 0) return 'progressPinBar';
  return fraction > 0.25 ? 'progressPinBarOneHalf' : 'progressPinBarOneFourth';
}

/**
 * Reads a value of the PIN's lifetime at every frame while the card is seen, and renders only when the value changes.
 * It looks at the clock instead of counting, so the value is right at once when the app returns from the background.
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
