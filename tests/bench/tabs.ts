import type { Page } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import { signIn } from '../roads/signIn';
import { answerTime } from './answerTime';
import { byTurns, measure, type Taken } from './measure';
import { newPage, serve, slowDown } from './pages';

/** Milliseconds from a tap on a tab to the first frame that shows its page. */
const tap = (page: Page, tab: string) =>
  answerTime(
    page,
    'click',
    () => page.getByTestId(`tabbaritem-${tab}`).click(),
    `[data-testid="tabbaritem-${tab}"][aria-selected="true"]`,
  );

/** The same for the first tap after a start of the app, which creates the page. */
async function firstTap(page: Page, address: string, tab: string): Promise<number> {
  await page.goto(address);
  // The app creates the point card by itself, when all code has arrived and the work of the start is done.
  await page.getByTestId('btn_rank_detail').waitFor({ state: 'attached' });
  await page.waitForTimeout(1000);
  return tap(page, tab);
}

/** How often any part of the card is redrawn in a minute without changes, and how often the app polls in this time. */
async function redraws(page: Page): Promise<Taken> {
  let polls = 0;
  page.on('response', (reply) => reply.url().includes('/sessions/me/info') && polls++);
  await page.evaluate(() => {
    const card = document.querySelector('[data-testid="btn_rank_detail"]')!.closest('[aria-busy]')!;
    const counter = { draws: 0 };
    Object.assign(window, { counter });
    for (const element of card.querySelectorAll('*')) {
      // React stores the props here with which it last drew the element.
      const key = Object.keys(element).find((name) => name.startsWith('__reactProps'))!;
      let value = (element as never)[key] as unknown;
      Object.defineProperty(element, key, {
        get: () => value,
        set(next) {
          value = next;
          counter.draws++;
        },
      });
    }
  });
  await page.waitForTimeout(60_000);
  const { draws } = await page.evaluate(() => (window as unknown as { counter: { draws: number } }).counter);
  return { ours: draws, floor: polls };
}

/** Deletes all messages, because a new message would open above the tabs. */
async function withoutMessages(address: string): Promise<void> {
  const { members } = (await (await fetch(`${address}_control/data`)).json()) as PlatformData;
  const patches = Object.values(members).map(({ id, messages }) => [
    id,
    { messages: Object.fromEntries(Object.keys(messages).map((message) => [message, null])) },
  ]);
  const patch = { members: Object.fromEntries(patches) };
  await fetch(`${address}_control/data`, { method: 'POST', body: JSON.stringify(patch) });
}

/** How fast tabs open, and how little the point card is redrawn, which members open at the till. */
export async function tabs(): Promise<void> {
  const address = await serve('tests/bench/emptyTab.ts');
  await withoutMessages(address);
  const page = await newPage();
  await page.goto(address);
  await signIn(page);
  await page.getByTestId('tabbaritem-POINT').click();
  // The animated numbers have stopped.
  await page.waitForTimeout(5000);
  await measure(
    {
      name: 'Redraws of the point card in a minute, against the polls that changed nothing',
      unit: 'times',
      wanted: 0,
    },
    () => redraws(page),
  );

  await slowDown(page);
  for (const tab of ['POINT', 'COUPON', 'STORES']) {
    await byTurns(
      { name: `The first tap on the tab ${tab}, against an empty tab`, unit: 'ms', wanted: 2 },
      5,
      () => firstTap(page, address, tab),
      () => firstTap(page, address, 'INBOX'),
    );
  }
  const again = async (tab: string) => {
    await tap(page, 'HOME');
    return tap(page, tab);
  };
  await byTurns(
    { name: 'A later tap on the tab COUPON, against an empty tab', unit: 'ms', wanted: 2 },
    9,
    () => again('COUPON'),
    () => again('INBOX'),
  );
}
