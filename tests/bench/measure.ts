import { stop } from '../../scripts/lib/say';

/** The result of the app, and that of the floor in the same run. The floor is the simplest way to do the same. */
export interface Taken {
  ours: number;
  floor: number;
}

interface Measurement {
  name: string;
  unit: string;
  /** The highest ratio that the project accepts, if it has set one. */
  wanted?: number;
}

/** Longer than any measurement takes, even on a busy machine. */
const LIMIT = 10 * 60_000;

/** Prints the name before the work, and the ratio afterwards. */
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

/** Measures both alternately, so that other work on the machine affects both equally. */
export function byTurns(
  measurement: Measurement,
  runs: number,
  ours: () => Promise<number>,
  floor: () => Promise<number>,
): Promise<void> {
  return measure(measurement, async () => {
    const taken: { ours: number[]; floor: number[] } = { ours: [], floor: [] };
    // The first run of each only warms up the caches.
    await ours();
    await floor();
    for (let run = 0; run < runs; run++) {
      taken.ours.push(await ours());
      taken.floor.push(await floor());
    }
    return { ours: median(taken.ours), floor: median(taken.floor) };
  });
}
