import { type ReactNode, useEffect, useRef } from 'react';
import { View } from 'react-native';

const SCALE = 1.5;

/**
 * Shows its texts as large as members can set them on their phones. `__phone.setTextSize` enlarges all texts of the app
 * instead. Do not use it for texts that keep their size on a phone.
 */
export function LargeText({ children }: { children: ReactNode }) {
  const place = useRef<View>(null);
  useEffect(() => {
    const texts = (place.current as unknown as HTMLElement).querySelectorAll<HTMLElement>(
      '[dir=auto]:not([aria-hidden]):not([data-large])',
    );
    for (const text of texts) {
      const { fontSize, lineHeight } = getComputedStyle(text);
      text.dataset.large = '';
      text.style.fontSize = `${parseFloat(fontSize) * SCALE}px`;
      if (lineHeight !== 'normal') text.style.lineHeight = `${parseFloat(lineHeight) * SCALE}px`;
    }
  }, []);
  return <View ref={place}>{children}</View>;
}
