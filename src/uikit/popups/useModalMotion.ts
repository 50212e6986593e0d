import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { moveTo } from '#/uikit/motion/motion';

/** Fades in a dark background, and then its content. On closing, the content goes first. */
export function useModalMotion(isOpen: boolean) {
  const ground = useLazyRef(() => new Animated.Value(0));
  const content = useLazyRef(() => new Animated.Value(0));
  const [isMounted, setIsMounted] = useState(isOpen);
  const [isReady, setIsReady] = useState(false);
  if (isOpen && !isMounted) setIsMounted(true);

  useEffect(() => {
    let isCurrent = true;
    if (isOpen) {
      moveTo(ground, 1, { duration: 300 }).start(() => {
        if (!isCurrent) return;
        setIsReady(true);
        moveTo(content, 1, { duration: 100 }).start();
      });
    } else {
      setIsReady(false);
      content.setValue(0);
      moveTo(ground, 0, { duration: 300 }).start(() => isCurrent && setIsMounted(false));
    }
    return () => {
      isCurrent = false;
    };
  }, [isOpen, ground, content]);
  return { ground, content, isMounted, isReady };
}
