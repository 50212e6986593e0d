/** How far the header has come down for a finger that moved so far: one to one, then less and less. */
export function pullOffset(moved: number, full: number): number {
  'worklet';
  const beyond = Math.max(0, moved - full);
  return Math.min(full, Math.max(0, moved)) + beyond ** 0.75;
}
