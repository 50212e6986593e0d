import type {} from './home';
import { byTurns, measure } from './measure';
import { newPage, serve, slowDown } from './pages';

/** React reports everything that it draws to its developer tools. */
const listen = `
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_id, root) => window.onCommit?.(root),
    onPostCommitFiberRoot() {},
    onCommitFiberUnmount() {},
  };`;

/** A home with 60 blocks and 40 contents: how long it takes to appear, and how little it is redrawn afterwards. */
export async function homeScreen(): Promise<void> {
  const address = await serve('tests/bench/home.tsx');
  const page = await newPage();
  await page.addInitScript(listen);
  await page.goto(address);
  await page.waitForFunction(() => 'show' in window);

  await page.evaluate(() => window.show('home'));
  // If a picture arrives late, its block would count as redrawn.
  await page.waitForFunction(() =>
    [...document.images].every(({ complete, loading }) => complete || loading === 'lazy'),
  );
  await page.waitForTimeout(2000);
  await measure(
    { name: 'Blocks drawn anew by a poll that brings nothing new, against all', unit: 'blocks', wanted: 0 },
    async () => {
      const { drawn, all } = await page.evaluate(() => window.poll(0));
      return { ours: drawn, floor: all };
    },
  );
  await measure(
    { name: 'Blocks drawn anew by a new balance, against those that show it', unit: 'blocks', wanted: 1 },
    async () => {
      const { drawn, showing } = await page.evaluate(() => window.poll(10));
      return { ours: drawn, floor: showing };
    },
  );
  await page.evaluate(() => window.keepViews());

  await slowDown(page);
  const show = (what: 'home' | 'views') => async () => {
    await page.evaluate(() => window.show(undefined));
    return page.evaluate((shown) => window.show(shown), what);
  };
  await byTurns(
    { name: 'Showing a home of 60 blocks and 40 contents, against its bare views', unit: 'ms', wanted: 1.5 },
    9,
    show('home'),
    show('views'),
  );
}
