import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { lifecycle } from '#/platform/lifecycle';
import { os } from '#/platform/os';

import { type CountDownHandle, createCountdown } from './countdown';
import { CountDownDigits, type CountDownLook } from './CountDownDigits';

interface CountDownViewProps extends CountDownLook {
  /** Whole seconds. The countdown starts at once, and again with each new value. */
  startTime?: number;
  /** Name of this countdown's timer. */
  keyId?: string;
  onStart?: () => void;
  /** Called with the remaining seconds: 0, unless the countdown was ended early. */
  onFinish?: (second: number) => void;
  ref?: Ref<CountDownHandle>;
}

/** Counts seconds down to zero. Time in the background counts too. */
export function CountDownView(props: CountDownViewProps) {
  const { startTime = 0, keyId = 'countDownInterval', onStart, onFinish, ref, ...look } = props;
  const [{ second, isRunning }, setShown] = useState({ second: 0, isRunning: false });
  const latest = useRef({ onStart, onFinish });
  useEffect(() => {
    latest.current = { onStart, onFinish };
  });
  const countdown = useLazyRef(() =>
    createCountdown(keyId, {
      show: setShown,
      onStart: () => latest.current.onStart?.(),
      onFinish: (left) => latest.current.onFinish?.(left),
    }),
  );
  useImperativeHandle(ref, () => countdown, [countdown]);

  useEffect(() => {
    countdown.setSeen(true);
    // iOS already stops the app's timers when something covers the app.
    const away = os.branch === 'ios' ? 'inactive' : 'background';
    const unsubscribe = lifecycle.subscribe((phase) => {
      if (phase === 'active') countdown.resume();
      if (phase === away) countdown.stop();
    });
    return () => {
      unsubscribe();
      countdown.setSeen(false);
    };
  }, [countdown]);
  useEffect(() => countdown.restart(startTime), [countdown, startTime]);

  return <CountDownDigits {...look} second={second} isHidden={!isRunning && second === 0} />;
}
