import { useSyncExternalStore } from 'react';

import { createListeners } from '#/core/events/listeners';
import { serverNow } from '#/core/serverClock';
import { Timer } from '#/core/timer';
import { lifecycle } from '#/platform/lifecycle';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';

const listeners = createListeners<[]>();
let count = 0;
let stopFollowing: (() => void) | undefined;

/** On iOS, timers already stop when something covers the app, such as the notification centre. */
const away = () => (os.branch === 'ios' ? 'inactive' : 'background');

function run(): void {
  Timer.setInterval(listeners, 'tick', listeners.tell, 1000);
}

/** All countdowns share one timer, so they change at the same moment. It pauses in the background. */
function subscribe(listener: () => void): () => void {
  const remove = listeners.add(listener);
  if (++count === 1) {
    run();
    stopFollowing = lifecycle.subscribe((phase) => {
      if (phase === away()) Timer.clearInterval(listeners);
      if (phase !== 'active') return;
      listeners.tell();
      run();
    });
  }
  return () => {
    remove();
    if (--count > 0) return;
    Timer.clearInterval(listeners);
    stopFollowing?.();
  };
}

/**
 * For how many seconds the code of a used coupon may still be shown, by the platform's clock. Undefined if the record has
 * no time of use.
 */
export function secondsToShow(redeemDate: Date | null | undefined): number | undefined {
  if (!redeemDate) return undefined;
  const whole = R.Constants.useCouponQRCountDown;
  const left = Math.floor((redeemDate.getTime() - serverNow()) / 1000) + whole;
  return Math.max(0, Math.min(whole, left));
}

/** The same, updated every second. Each update reads the clock, so a paused timer causes no delay. */
export function useSecondsToShow(redeemDate: Date | null | undefined): number | undefined {
  return useSyncExternalStore(subscribe, () => secondsToShow(redeemDate));
}

/** "00:14:59". More than a day is shown as hours, such as "100:00:00". */
export function clockText(seconds: number): string {
  const parts = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60];
  return parts.map((part) => String(part).padStart(2, '0')).join(':');
}
