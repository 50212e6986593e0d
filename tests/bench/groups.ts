import { couponList } from './couponList';
import { homeScreen } from './homeScreen';
import { inbox } from './inbox';
import { worstFigure } from './measure';
import { inApp, muchStored, opening } from './opening';
import { closeAll } from './pages';
import { photos } from './photos';
import { scrolling } from './scrolling';
import { segmentRows } from './segmentRows';
import { stores } from './stores';
import { tabs } from './tabs';

const groups: { [name: string]: () => Promise<void> } = {
  opening,
  muchStored,
  inApp,
  scrolling,
  segmentRows,
  homeScreen,
  couponList,
  inbox,
  tabs,
  stores,
  photos,
};

/**
 * Measures ratios within one run, so that the machine's speed does not matter. Nothing here passes or fails. A group
 * that breaks off leaves the others alone.
 */
export async function measureGroups(wanted: string[]): Promise<void> {
  const results: string[] = [];
  for (const [name, measure] of Object.entries(groups)) {
    if (wanted.length && !wanted.includes(name)) continue;
    console.log(`\n${name}`);
    let failure = '';
    await measure().catch((error: Error) => {
      failure = `; broken off: ${error.message}`;
      console.log(error.message);
    });
    await closeAll();
    results.push(`  ${name}: ${worstFigure()}${failure}`);
  }
  console.log(`\nEach group, with the figure that is worst against its goal\n${results.join('\n')}`);
}
