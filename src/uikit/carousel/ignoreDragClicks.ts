import type { View } from 'react-native';

/** The mouse moves less than this during a mere click. */
const SLIDING = 10;

/** For browsers: there, the end of a drag with the mouse also counts as a click on what lies below it. */
export function ignoreDragClicks(view: View | null): void {
  const node = view as unknown as Partial<HTMLElement> | null;
  let start = 0;
  const onDown = ({ clientX }: PointerEvent) => {
    start = clientX;
  };
  const onClick = (click: MouseEvent) => {
    // A click by keyboard has the detail 0 and no position.
    if (click.detail > 0 && Math.abs(click.clientX - start) > SLIDING) click.stopPropagation();
  };
  node?.addEventListener?.('pointerdown', onDown, true);
  node?.addEventListener?.('click', onClick, true);
}
