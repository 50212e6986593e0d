import { byTurns, type Row } from './measure';
import type {} from './messages';
import { lateWhileScrolling } from './scrolling';
import { slowPages } from './slowPages';

/** Some hundred messages. */
const FAR = 30_000;
/** As it is typed: each finds fewer. */
const typed = ['#1', '#12', '#123'];

type Kind = 'ours' | 'plain';

/** How an inbox that was never tidied up opens, searches and scrolls on a slow processor. */
export async function inbox(): Promise<Row[]> {
  const pages = await slowPages('tests/bench/messages.tsx');
  const page = await pages.open('', 'ready');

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
    return lateWhileScrolling(page, kind === 'ours' ? 'inbox' : 'list', FAR);
  };
  const measure = (runs: number, work: (kind: Kind) => Promise<number>) =>
    byTurns(
      runs,
      () => work('ours'),
      () => work('plain'),
    );
  const [shown, found, late] = [await measure(9, show), await measure(5, search), await measure(3, scroll)];
  await pages.close();
  const against = 'against a plain list of the same rows';
  return [
    { name: `First showing of 5,000 messages, ${against}`, ...shown, unit: 'ms', wanted: 1.5 },
    { name: `Search among them per key press, ${against}`, ...found, unit: 'ms', wanted: 1.5 },
    { name: `Late frames while they scroll by fast, ${against}`, ...late, unit: '%', wanted: 1.5 },
  ];
}
