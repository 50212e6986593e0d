import type { View } from 'react-native';

/** Further than a hand trembles while it clicks. */
const SLIDING = 10;

/** For browsers, where a mouse button that is released after sliding still counts as a click on what lies there. */
export function ignoreDragClicks(view: View | null): void {
  const node = view as unknown as Partial<HTMLElement> | null;
  let start = 0;
  const onDown = ({ clientX }: PointerEvent) => {
    start = clientX;
  };
  const onClick = (click: MouseEvent) => {
    // Keyboards click too, nowhere.
    if (click.detail > 0 && Math.abs(click.clientX - start) > SLIDING) click.stopPropagation();
  };
  node?.addEventListener?.('pointerdown', onDown, true);
  node?.addEventListener?.('click', onClick, true);
}
