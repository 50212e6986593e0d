/** How far the header is open after this movement of the finger. Beyond its full height, it follows less and less. */
export function pullOffset(moved: number, full: number): number {
  'worklet';
  const beyond = Math.max(0, moved - full);
  return Math.min(full, Math.max(0, moved)) + beyond ** 0.75;
}
