/** Stamps in one row of the fan. */
const ROW = 5;

export interface FanSlot {
  /** Place among all stamps up to the target. */
  position: number;
  isMarked: boolean;
}

/** The row with the member's next stamp. If the target is reached: the last row, full. */
export function fanSlots(current: number, maximum: number): FanSlot[] {
  if (!(maximum > 0)) return [];
  const isReached = current >= maximum;
  const first = ROW * Math.floor((isReached ? maximum - 1 : Math.max(0, current)) / ROW);
  return Array.from({ length: Math.min(ROW, maximum - first) }, (_, index) => ({
    position: first + index,
    isMarked: isReached || first + index < current,
  }));
}
