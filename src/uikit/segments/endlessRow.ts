/** How far a strong swipe moves the row, in widths of the bar. */
const REACH = 3;

/** Number of copies on each side of the middle copy, so that one swipe does not reach the end. */
export function copiesToSide(barWidth: number, copyWidth: number): number {
  return Math.ceil((REACH * barWidth) / copyWidth);
}

interface Resting {
  offset: number;
  barWidth: number;
  copyWidth: number;
  side: number;
}

/** Number of copies by which a row must move, so that the bar shows the middle copy again. */
export function copiesToReturn({ offset, barWidth, copyWidth, side }: Resting): number {
  return side - Math.floor((offset + barWidth / 2) / copyWidth);
}
