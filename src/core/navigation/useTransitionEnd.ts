import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect } from 'react';

import { useEffectEvent } from '#/platform/useEffectEvent';

import type { Routes } from './routes';

// Milliseconds, longer than any transition takes.
const LONGEST_TRANSITION = 1000;

/**
 * Calls back once the screen's opening transition has ended. Pages, maps and the camera start then, because
 * starting them earlier makes the transition stutter. It also calls back if the screen opened without a transition.
 * The first screen of a stack opens together with the screen around the stack: pass that screen's navigation as
 * `around`.
 */
export function useTransitionEnd(onSettled: () => void, around?: NavigationProp<ParamListBase>): void {
  const own = useNavigation();
  const navigation = (around ?? own) as StackNavigationProp<Routes>;
  const report = useEffectEvent(onSettled);
  useEffect(() => {
    let settled = false;
    const settle = () => {
      if (settled) return;
      settled = true;
      report();
    };
    const stop = navigation.addListener('transitionEnd', (event) => {
      if (!event.data.closing) settle();
    });
    const timer = setTimeout(settle, LONGEST_TRANSITION);
    return () => {
      settled = true;
      stop();
      clearTimeout(timer);
    };
  }, [navigation]);
}
