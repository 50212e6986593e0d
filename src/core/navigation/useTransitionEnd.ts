import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useRef } from 'react';

import type { Routes } from './routes';

// Longer than any card's way across the screen.
const LONGEST_TRANSITION = 1000;

/**
 * Calls back once the screen stands still after opening: pages, maps and the camera start then, since
 * starting them on the way makes the way stutter. Also answers for a screen that opened without a transition.
 * The first screen of a stack comes in with the screen `around` that stack.
 */
export function useTransitionEnd(onSettled: () => void, around?: NavigationProp<ParamListBase>): void {
  const own = useNavigation();
  const navigation = (around ?? own) as StackNavigationProp<Routes>;
  const callback = useRef(onSettled);
  useEffect(() => {
    callback.current = onSettled;
  });
  useEffect(() => {
    let settled = false;
    const settle = () => {
      if (settled) return;
      settled = true;
      callback.current();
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
