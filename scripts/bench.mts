// Measures ratios within one run, so that the machine's speed does not matter. Nothing here passes or fails.
import { homeScreen } from '../tests/bench/homeScreen';
import { couponList } from '../tests/bench/couponList';
import { inbox } from '../tests/bench/inbox';
import { inApp, muchStored, opening } from '../tests/bench/opening';
import { photos } from '../tests/bench/photos';
import { pointCard } from '../tests/bench/pointCard';
import { scrolling } from '../tests/bench/scrolling';
import { segmentRows } from '../tests/bench/segmentRows';
import { stores } from '../tests/bench/stores';
import { stop } from './lib/say';

const groups: { [name: string]: () => Promise<void> } = {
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
  await measure().catch(({ message }: Error) => stop(message));
}
process.exit(0);
