import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { lifecycle } from '#/platform/lifecycle';
import { os } from '#/platform/os';

import { type CountDownHandle, createCountdown } from './countdown';
import { CountDownDigits, type CountDownLook } from './CountDownDigits';

interface CountDownViewProps extends CountDownLook {
  /** Whole seconds to count from at once; another value begins anew. */
  startTime?: number;
  /** Names the timer of this countdown. */
  keyId?: string;
  onStart?: () => void;
  /** With the seconds that were left: 0, unless its owner ended it. */
  onFinish?: (second: number) => void;
  ref?: Ref<CountDownHandle>;
}

/** Counts seconds down to zero, true to the clock across stays in the background. */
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
    // iOS stops the app's timers already when something lies over it.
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
