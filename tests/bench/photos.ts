import type {} from '../../src/platform/phoneControls.web';
import { fingersOn } from '../roads/fingers';
import { signIn } from '../roads/signIn';
import { lateFrames } from './lateFrames';
import { byTurns, measure } from './measure';
import { newPage, serve, slowDown } from './pages';

const MANY = 300;
/** They fill the screen too, so only the number of photos behind it differs. */
const FEW = 12;
const pictures = ['dish-tan', 'dish-karubi', 'dish-beer', 'store-1', 'store-2', 'store-3'];

/** A folder with this many photos. The title contains the number. */
const folderOf = (count: number) => ({
  id: `folder-${count}`,
  title: `${count} photos`,
  description: '',
  photos: Array.from({ length: count }, (_, index) => `/_media/${pictures[index % pictures.length]}.jpg?${index}`),
});

/** Opens the photo folders of a member on a slow processor. */
async function openFolders(address: string) {
  const page = await newPage();
  await page.goto(address);
  await signIn(page);
  await page.evaluate(() => window.__phone.openLink('pelorin://photo_gallery'));
  const folder = (count: number) => page.getByRole('button', { name: folderOf(count).title, exact: true });
  // Waits until the page has loaded. Otherwise the first measurement would include that time.
  await folder(MANY).waitFor();
  await slowDown(page);
  const { move } = await fingersOn(page);
  const close = page.getByRole('button', { name: '閉じる' });
  return {
    page,
    /** Opens a folder and then its first photo, which fills the screen. */
    async open(count: number) {
      await folder(count).click();
      await page.getByRole('button', { name: `1/${count}`, exact: true }).click();
      await close.hover({ trial: true });
    },
    async leave() {
      await close.click();
      await close.waitFor({ state: 'detached' });
      await page.evaluate(() => window.__phone.back());
      await folder(MANY).hover({ trial: true });
    },
    turn: (to: 1 | -1) =>
      move([
        [195 + to * 130, 400],
        [195 - to * 130, 400],
      ]),
  };
}
type Folders = Awaited<ReturnType<typeof openFolders>>;

async function openingFrames({ page, open, leave }: Folders, count: number): Promise<number> {
  const late = await lateFrames(page, () => open(count));
  await leave();
  return late;
}

/** Two pages forward and two back. */
async function turningFrames({ page, open, leave, turn }: Folders, count: number): Promise<number> {
  await open(count);
  const late = await lateFrames(page, async () => {
    for (const to of [1, 1, -1, -1] as const) {
      await turn(to);
      await page.waitForTimeout(400);
    }
  });
  await leave();
  return late;
}

/** Megabytes that the scripts use after this many more pages. */
async function memoryAfter({ page, turn }: Folders, count: number): Promise<number> {
  for (let index = 0; index < count; index++) {
    await turn(1);
    await page.waitForTimeout(200);
  }
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  await devtools.detach();
  return usedSize / 1e6;
}

/** Looking through 300 photos. */
export async function photos(): Promise<void> {
  const address = await serve();
  const galleries = { 'account-hanako': [MANY, FEW].map(folderOf) };
  await fetch(`${address}_control/data`, { method: 'POST', body: JSON.stringify({ galleries }) });
  const folders = await openFolders(address);
  await byTurns(
    { name: 'Late frames while a folder of 300 photos and its first one open, against 12', unit: '%', wanted: 1.5 },
    5,
    () => openingFrames(folders, MANY),
    () => openingFrames(folders, FEW),
  );
  await byTurns(
    { name: 'Late frames while the pages of 300 photos are turned, against 12', unit: '%', wanted: 1.5 },
    5,
    () => turningFrames(folders, MANY),
    () => turningFrames(folders, FEW),
  );
  await folders.open(MANY);
  await measure({ name: 'Memory after a hundred photos, against after ten', unit: 'MB', wanted: 1.5 }, async () => {
    const floor = await memoryAfter(folders, 10);
    return { ours: await memoryAfter(folders, 90), floor };
  });
}
