import { byTurns } from './measure';
import type {} from './messages';
import { serve, slowPage } from './pages';
import { lateWhileScrolling } from './scrolling';

/** How far to scroll, in points. These are some hundred messages. */
const FAR = 30_000;
/** The search text while it is typed. Each step finds fewer messages. */
const typed = ['#1', '#12', '#123'];

type Kind = 'ours' | 'plain';

/** How a very full inbox opens, searches and scrolls on a slow processor. */
export async function inbox(): Promise<void> {
  const page = await slowPage(await serve('tests/bench/messages.tsx'));

  const show = async (kind: Kind) => {
    await page.evaluate(() => window.showMessages('none'));
    return page.evaluate((wanted) => window.showMessages(wanted), kind);
  };
  const search = async (kind: Kind) => {
    await show(kind);
    let time = 0;
    for (const text of typed) {
      time += await page.evaluate(([wanted, part]) => window.showMessages(wanted, part), [kind, text] as const);
    }
    return time / typed.length;
  };
  const scroll = async (kind: Kind) => {
    await show(kind);
    return lateWhileScrolling(page, kind === 'ours' ? 'inbox_section_list' : 'list', FAR);
  };
  const compare = (name: string, unit: string, runs: number, work: (kind: Kind) => Promise<number>) =>
    byTurns(
      { name: `${name}, against a plain list of the same rows`, unit, wanted: 1.5 },
      runs,
      () => work('ours'),
      () => work('plain'),
    );
  await compare('First showing of 5,000 messages', 'ms', 9, show);
  await compare('Search among them per key press', 'ms', 5, search);
  await compare('Late frames while they scroll by fast', '%', 3, scroll);
}
