import { useEffect, useState, useSyncExternalStore } from 'react';
import { Animated, type StyleProp, type TextProps, type TextStyle } from 'react-native';

import { eventListener } from '#/core/events/appEvents';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { moveTo } from '#/uikit/motion/motion';

import { AppText } from './AppText';

/** Changes within this time count as one, before the number starts to move. */
const SETTLING = 300;

interface AnimationTextProps extends Omit<TextProps, 'children'> {
  /** The number to show. */
  text: number;
  style?: StyleProp<TextStyle>;
  /** Time from the old number to the new one, in milliseconds. */
  duration?: number;
  /** Minimum number of digits. Leading zeros fill up a shorter number. */
  padStartValueLength?: number;
}

function subscribe(listener: () => void) {
  const id = eventListener.addEventListener('EARN_POINT_THREAD', listener);
  return () => {
    eventListener.removeEventListener(id);
  };
}

const isCounting = () => eventListener.getState('EARN_POINT_THREAD')?.status !== 'scanning';

/** A number that counts up or down to each new value. It waits while the member scans a code for points. */
export function AnimationText(props: AnimationTextProps) {
  const { text, style, duration = 1000, padStartValueLength = 0, ...others } = props;
  const counting = useSyncExternalStore(subscribe, isCounting);
  const number = useLazyRef(() => new Animated.Value(text));
  const [shown, setShown] = useState(() => Math.round(text));

  useEffect(() => {
    const listener = number.addListener(({ value }) => setShown(Math.round(value)));
    return () => {
      number.removeListener(listener);
      number.stopAnimation();
    };
  }, [number]);

  useEffect(() => {
    if (!counting) return;
    const timer = setTimeout(() => moveTo(number, text, { duration, changesSize: true }).start(), SETTLING);
    return () => clearTimeout(timer);
  }, [number, text, duration, counting]);

  return (
    <AppText numberOfLines={1} {...others} style={style} text={String(shown).padStart(padStartValueLength, '0')} />
  );
}
