/** How much of a page has to be turned before the carousel goes on by itself. */
const SNAP_POINT = 0.8;

interface Release {
  /** Offsets of the row when the drag began and when it ended: 0 on the first page, negative after it. */
  from: number;
  to: number;
  /** Of a page. */
  width: number;
  last: number;
}

/** The page that a released row comes to rest on. A fifth of a page turns it, however fast the finger was. */
export function pageAfterRelease({ from, to, width, last }: Release): number {
  'worklet';
  const position = Math.abs(to) / Math.max(1, width);
  return Math.min(last, Math.floor(position + (to > from ? 1 - SNAP_POINT : SNAP_POINT)));
}
