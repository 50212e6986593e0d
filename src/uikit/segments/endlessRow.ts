/** How far a hard throw carries, in widths of the bar. */
const REACH = 3;

/** How often a row stands on either side of its middle copy, so that one throw does not come to an end. */
export function copiesToSide(barWidth: number, copyWidth: number): number {
  return Math.ceil((REACH * barWidth) / copyWidth);
}

interface Resting {
  offset: number;
  barWidth: number;
  copyWidth: number;
  side: number;
}

/** By how many copies a resting row moves so that the middle of the bar lies in its middle copy again. */
export function copiesToReturn({ offset, barWidth, copyWidth, side }: Resting): number {
  return side - Math.floor((offset + barWidth / 2) / copyWidth);
}
