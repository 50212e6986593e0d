import type { Page } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import { signIn } from '../roads/signIn';
import { answerTime } from './answerTime';
import { byTurns, measure, type Taken } from './measure';
import { newPage, serve, slowDown } from './pages';

/** Elements that exist as soon as a tab's page is drawn. */
const contents = {
  POINT: '[data-testid="btn_rank_detail"]',
  COUPON: '[data-testid^="coupon_list_item"]',
  STORES: '[data-testid="list_store_view"] [dir=auto]',
  INBOX: '[data-testid="empty_page"]',
};
type Tab = keyof typeof contents;
/** The bar answers a tap before a new page is drawn. */
type Awaited = 'answer' | 'content';

/** Milliseconds from a tap on a tab to the first frame in which the bar shows it, or in which its page is drawn. */
const tap = (page: Page, tab: Tab, awaited: Awaited) =>
  answerTime(
    page,
    'click',
    () => page.getByTestId(`tabbaritem-${tab}`).click(),
    awaited === 'content' ? contents[tab] : `[data-testid="tabbaritem-${tab}"][aria-selected="true"]`,
  );

/** The same for the first tap after a start of the app, which creates the page. */
async function firstTap(page: Page, address: string, tab: Tab, awaited: Awaited): Promise<number> {
  await page.goto(address);
  // The app creates the point card by itself, when all code has arrived and the work of the start is done.
  await page.locator(contents.POINT).first().waitFor({ state: 'attached' });
  await page.waitForTimeout(1000);
  return tap(page, tab, awaited);
}

/** How often any part of the card is redrawn in a minute without changes, and how often the app polls in this time. */
async function redraws(page: Page): Promise<Taken> {
  let polls = 0;
  page.on('response', (reply) => reply.url().includes('/sessions/me/info') && polls++);
  await page.evaluate(() => {
    // The button has this attribute too.
    const card = document.querySelector('[data-testid="btn_rank_detail"]')!.parentElement!.closest('[aria-busy]')!;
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
  for (const tab of ['POINT', 'COUPON', 'STORES'] as const) {
    for (const awaited of ['answer', 'content'] as const) {
      await byTurns(
        { name: `The first tap on the tab ${tab} to its ${awaited}, against an empty tab`, unit: 'ms', wanted: 2 },
        5,
        () => firstTap(page, address, tab, awaited),
        () => firstTap(page, address, 'INBOX', awaited),
      );
    }
  }
  const again = async (tab: Tab) => {
    await page.getByTestId('tabbaritem-HOME').click();
    await page.waitForTimeout(500);
    return tap(page, tab, 'content');
  };
  await byTurns(
    { name: 'A later tap on the tab COUPON, against an empty tab', unit: 'ms', wanted: 2 },
    9,
    () => again('COUPON'),
    () => again('INBOX'),
  );
}
