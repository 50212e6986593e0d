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

let figures: { name: string; text: string; excess: number }[] = [];

/** Of all measurements since the last call, the one that is furthest above its goal, or else nearest to it. */
export function worstFigure(): string {
  const [worst] = figures.sort((a, b) => b.excess - a.excess);
  figures = [];
  return worst ? `${worst.text}: ${worst.name}` : 'nothing measured';
}

/** Prints the name before the work, and the ratio and its goal afterwards. */
export async function measure({ name, unit, wanted }: Measurement, work: () => Promise<Taken>): Promise<void> {
  process.stdout.write(`  ${name}: `);
  const limit = new Promise<never>((_, reject) => {
    setTimeout(() => reject(new Error('Given up after ten minutes: something that it waits for never came.')), LIMIT);
  });
  const { ours, floor } = await Promise.race([work(), limit]);
  const ratio = ours / floor;
  const text = `${ratio.toFixed(2)} (${wanted === undefined ? 'no goal' : `wanted: at most ${wanted}`})`;
  figures.push({ name, text, excess: ratio - (wanted ?? Infinity) });
  console.log(`${text}, ${[ours, floor].map((value) => Number(value.toPrecision(3))).join(' against ')} ${unit}`);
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
