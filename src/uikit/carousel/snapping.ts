/** The next page comes if no more than this part of the way to it is left. */
const SNAP_POINT = 0.8;

interface Release {
  /** Offsets of the row when the drag began and when it ended: 0 on the first page, negative after it. */
  from: number;
  to: number;
  /** Width of a page. */
  width: number;
  /** Index of the last page. */
  last: number;
}

/** The page at which a released row stops. A fifth of a page is enough to turn it, regardless of the finger's speed. */
export function pageAfterRelease({ from, to, width, last }: Release): number {
  'worklet';
  const position = Math.abs(to) / Math.max(1, width);
  return Math.min(last, Math.floor(position + (to > from ? 1 - SNAP_POINT : SNAP_POINT)));
}
