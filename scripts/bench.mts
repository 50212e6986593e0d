// Ratios measured side by side in one run: a machine's speed cancels out, and nothing here passes or fails.
import type { Row } from '../tests/bench/measure';
import { homeScreen } from '../tests/bench/homeScreen';
import { couponList } from '../tests/bench/couponList';
import { inbox } from '../tests/bench/inbox';
import { inApp, muchStored, opening } from '../tests/bench/opening';
import { photos } from '../tests/bench/photos';
import { pointCard } from '../tests/bench/pointCard';
import { scrolling } from '../tests/bench/scrolling';
import { segmentRows } from '../tests/bench/segmentRows';
import { stores } from '../tests/bench/stores';

const groups: { [name: string]: () => Promise<Row[]> } = {
  opening,
  muchStored,
  inApp,
  scrolling,
  segmentRows,
  homeScreen,
  couponList,
  inbox,
  pointCard,
  stores,
  photos,
};

const wanted = process.argv.slice(2);
for (const [name, measure] of Object.entries(groups)) {
  if (wanted.length && !wanted.includes(name)) continue;
  console.log(`\n${name}`);
  for (const row of await measure()) {
    const numbers = [row.ours, row.floor].map((value) => value.toPrecision(3)).join(' against ');
    console.log(
      `  ${(row.ours / row.floor).toFixed(2)}  ${row.name} (${numbers} ${row.unit}${row.wanted ? `; wanted: at most ${row.wanted}` : ''})`,
    );
  }
}
process.exit(0);
