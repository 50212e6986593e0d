import type { Page } from 'playwright-core';

import { touch } from '../roads/fingers';
import { answerTime } from './answerTime';
import { lateFrames } from './lateFrames';
import { byTurns } from './measure';
import { serve, slowPage } from './pages';
import type {} from './storePages';

type Kind = 'list' | 'map';

/** Elements that exist as soon as a store is visible. */
const firstStore = { list: '[data-testid="list_store_view"] [dir=auto]', map: '.leaflet-marker-icon svg' };

/** Percentage of frames that are late while a finger throws the stores back and forth. */
function lateWhileThrown(page: Page, kind: Kind): Promise<number> {
  const place = kind === 'list' ? page.getByTestId('list_store_view') : page.locator('.leaflet-container');
  return lateFrames(page, async () => {
    for (const distance of [-200, -200, -200, -200, 200, 200, 200, 200]) {
      const finger = await touch(place);
      await finger.moveBy(0, distance);
      await finger.lift();
      await page.waitForTimeout(300);
    }
  });
}

const foundStore = (page: Page) => page.getByText('焼肉 ペロリン 1号店');

/** Milliseconds from a key press to the frame that shows the letter. */
async function keyPress(page: Page): Promise<number> {
  await page.bringToFront();
  const time = await answerTime(page, 'input', () => page.getByRole('textbox').press('1'));
  // The search begins half a second after the last key press. Without this pause, it would count for the next one.
  await page.waitForTimeout(1000);
  await foundStore(page).waitFor();
  return time;
}

/**
 * The list and the map of 3,000 stores, compared with plain rows in the same list and a plain map with the same
 * markers.
 */
export async function stores(): Promise<void> {
  const address = await serve('tests/bench/storePages.tsx');
  const open = async (query: string, selector: string) => {
    const page = await slowPage(address + query);
    const show = async () => {
      await page.bringToFront();
      await page.evaluate((wanted) => window.showStores(false, wanted), selector);
      // Otherwise the remaining work of the last page would count for this one.
      await page.waitForTimeout(300);
      return page.evaluate((wanted) => window.showStores(true, wanted), selector);
    };
    await show();
    return { page, show };
  };
  for (const kind of ['list', 'map'] as const) {
    const ours = await open(`?${kind}`, firstStore[kind]);
    const plain = await open(`?${kind}&plain`, firstStore[kind]);
    const name = `First showing of the ${kind} of 3,000 stores, against`;
    await byTurns({ name: `${name} a plain one`, unit: 'ms', wanted: 1.5 }, 9, ours.show, plain.show);
    if (kind === 'list') {
      const basic = await open('?list&basic', firstStore.list);
      await byTurns({ name: `${name} React Native's own`, unit: 'ms' }, 9, ours.show, basic.show);
    }
    await byTurns(
      { name: `Late frames while a finger moves the ${kind}`, unit: '%', wanted: 1.5 },
      5,
      () => lateWhileThrown(ours.page, kind),
      () => lateWhileThrown(plain.page, kind),
    );
  }

  // What a member notices when they continue to type above the stores that were found.
  const [{ page: ours }, { page: plain }] = [await open('?search', 'input'), await open('?search&plain', 'input')];
  for (const page of [ours, plain]) {
    await page.getByRole('textbox').fill('店');
    await foundStore(page).waitFor();
  }
  const name = 'A key press in the search above 3,000 found stores, against a plain field and list';
  await byTurns(
    { name, unit: 'ms', wanted: 1.5 },
    9,
    () => keyPress(ours),
    () => keyPress(plain),
  );
}
