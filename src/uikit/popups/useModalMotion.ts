import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { moveTo } from '#/uikit/motion/motion';

/** Also with reduced motion: a touch in this time was meant for what the member saw before. */
const FADE = 300;

/** Fades in a dark background, and then its content. On closing, the content goes first. */
export function useModalMotion(isOpen: boolean) {
  const ground = useLazyRef(() => new Animated.Value(0));
  const content = useLazyRef(() => new Animated.Value(0));
  const [isMounted, setIsMounted] = useState(isOpen);
  const [isReady, setIsReady] = useState(false);
  if (isOpen && !isMounted) setIsMounted(true);

  useEffect(() => {
    if (!isOpen) {
      setIsReady(false);
      content.setValue(0);
    }
    moveTo(ground, isOpen ? 1 : 0, { duration: FADE }).start();
    const timer = setTimeout(() => {
      setIsMounted(isOpen);
      setIsReady(isOpen);
      if (isOpen) moveTo(content, 1, { duration: 100 }).start();
    }, FADE);
    return () => clearTimeout(timer);
  }, [isOpen, ground, content]);
  return { ground, content, isMounted, isReady };
}
