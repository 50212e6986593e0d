import { chromium, type Page } from 'playwright-core';

import type { PlatformData } from '#preview/data';
import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';
import { signIn } from '../roads/signIn';
import { answerTime } from './answerTime';
import { byTurns, measure, type Taken } from './measure';
import { phone, slowDown } from './opening';

/** Milliseconds from the first press on a tab to the frame that shows this element. */
async function opened(page: Page, address: string, tab: string, shown: string): Promise<number> {
  await page.goto(address);
  const button = page.getByTestId(`tabbaritem-${tab}`);
  await button.waitFor();
  // By now, all code has arrived and the work of the start is done.
  await page.waitForTimeout(3000);
  return answerTime(page, 'click', () => button.click(), shown);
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

/** The point tab, which members open at the till. */
export async function pointCard(): Promise<void> {
  const folder = await webBuild({ edition: 'resources', entry: 'tests/bench/emptyTab.ts' });
  const server = await startPreview({ port: 0, app: staticFiles(folder) });
  const address = `http://localhost:${server.port}/`;
  await withoutMessages(address);
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const page = await browser.newPage(phone);
  await page.addInitScript('window.__name = (value) => value');
  await page.goto(address);
  await signIn(page);
  await page.getByTestId('tabbaritem-POINT').click();
  // The animated numbers have stopped.
  await page.waitForTimeout(5000);
  await measure(
    { name: 'Redraws of the card in a minute, against the polls that changed nothing', unit: 'times', wanted: 0 },
    () => redraws(page),
  );
  await slowDown(page);
  await byTurns(
    { name: 'The first tap on the point tab to the drawn card, against an empty tab', unit: 'ms', wanted: 2 },
    7,
    () => opened(page, address, 'POINT', '[data-testid="btn_rank_detail"]'),
    () => opened(page, address, 'COUPON', '[data-testid="tabbaritem-COUPON"][aria-selected="true"]'),
  );
  await browser.close();
  await server.close();
}
