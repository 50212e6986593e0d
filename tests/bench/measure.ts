export interface Row {
  name: string;
  /** What this app takes, and what the floor of the same run takes. */
  ours: number;
  floor: number;
  unit: string;
  /** The ratio that the project wants to stay under, where it has set one. */
  wanted?: number;
}

export function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  const middle = sorted.length >> 1;
  return sorted.length % 2 ? sorted[middle]! : (sorted[middle - 1]! + sorted[middle]!) / 2;
}

/** Takes both by turns, so that whatever else the machine does meets both alike. */
export async function byTurns(
  runs: number,
  ours: () => Promise<number>,
  floor: () => Promise<number>,
): Promise<{ ours: number; floor: number }> {
  const taken: { ours: number[]; floor: number[] } = { ours: [], floor: [] };
  // The first of each only warms up caches.
  await ours();
  await floor();
  for (let run = 0; run < runs; run++) {
    taken.ours.push(await ours());
    taken.floor.push(await floor());
  }
  return { ours: median(taken.ours), floor: median(taken.floor) };
}
