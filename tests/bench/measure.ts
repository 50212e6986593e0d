import { stop } from '../../scripts/lib/say';

/** What this app takes, and what the floor of the same run takes. */
export interface Taken {
  ours: number;
  floor: number;
}

interface Measurement {
  name: string;
  unit: string;
  /** The ratio that the project wants to stay under, where it has set one. */
  wanted?: number;
}

/** Longer than any measurement takes, also on a busy machine. */
const LIMIT = 10 * 60_000;

/** Prints the name while the work goes on, then the ratio. */
export async function measure({ name, unit, wanted }: Measurement, work: () => Promise<Taken>): Promise<void> {
  process.stdout.write(`  ${name}: `);
  const limit = setTimeout(() => stop('Given up after ten minutes: something that it waits for never came.'), LIMIT);
  const { ours, floor } = await work();
  clearTimeout(limit);
  const numbers = [ours, floor].map((value) => Number(value.toPrecision(3))).join(' against ');
  const goal = wanted === undefined ? '' : `; wanted: at most ${wanted}`;
  console.log(`${(ours / floor).toFixed(2)} (${numbers} ${unit}${goal})`);
}

export function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  const middle = sorted.length >> 1;
  return sorted.length % 2 ? sorted[middle]! : (sorted[middle - 1]! + sorted[middle]!) / 2;
}

/** Measures both by turns, so that whatever else the machine does meets both alike. */
export function byTurns(
  measurement: Measurement,
  runs: number,
  ours: () => Promise<number>,
  floor: () => Promise<number>,
): Promise<void> {
  return measure(measurement, async () => {
    const taken: { ours: number[]; floor: number[] } = { ours: [], floor: [] };
    // The first of each only warms up caches.
    await ours();
    await floor();
    for (let run = 0; run < runs; run++) {
      taken.ours.push(await ours());
      taken.floor.push(await floor());
    }
    return { ours: median(taken.ours), floor: median(taken.floor) };
  });
}
