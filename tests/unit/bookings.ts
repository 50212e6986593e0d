import { bookings } from '#/action/bookings';
import { NavigationService } from '#/core/navigation/NavigationService';
import * as waiting from '#/core/utils/waiting';

import { freshPlatform, moments, readingTime } from './platform';

/** A fresh platform with Hanako signed in. Pauses of the app end at once, but the clock moves on by their length. */
export function bookingPlatform(): ReturnType<typeof freshPlatform> {
  const platform = freshPlatform('hanako');
  beforeEach(() => {
    jest.spyOn(waiting, 'sleep').mockImplementation(async (milliseconds) => moments(milliseconds));
  });
  return platform;
}

/** Another page comes in front of the member. */
export const putInFront = (name: string): void =>
  NavigationService.saveNavigationState({ index: 0, routes: [{ key: name, name }] });

/** Reads all news about the bookings of this account, like a member who closes one popup after the other. */
export async function readNews(accountId = 'account-hanako'): Promise<string[]> {
  await readingTime();
  const news = await bookings.news([accountId]);
  if (!news) return [];
  await bookings.read(news);
  const { state, what } = news.note;
  return [`${state}: ${what.name}`, ...(await readNews(accountId))];
}

const broken = { status: 500, body: { status: 500 } };

/**
 * What holds for every booking: whatever happens on the way, the member learns what the platform has booked. `press`
 * books through the operation at `path`, and `booked` counts what the platform has.
 */
export function bookingContract(
  { control }: ReturnType<typeof freshPlatform>,
  path: string,
  press: () => Promise<{ kind: string }>,
  booked: () => Promise<number>,
): void {
  test.each<[string, object, string, number]>([
    ['no fault', {}, 'done', 1],
    ['the answer is lost', { drop: true }, 'done', 1],
    ['the request is lost', { drop: 'request' }, 'done', 1],
    ['the platform fails at its work', broken, 'done', 1],
    ['the platform books, and then fails', { ...broken, works: true }, 'done', 1],
    ['a gateway gives up', { status: 504 }, 'done', 1],
    ['the platform turns it away', { status: 503 }, 'refused', 0],
    ['the platform refuses', { status: 400, body: { status: 20, errorMsg: 'any' } }, 'refused', 0],
  ])('%s: the member learns what the platform has booked', async (_case, fault, kind, times) => {
    const before = await booked();
    await control('next', { path: `/server/api/${path}`, ...fault });
    expect(await press()).toMatchObject({ kind });
    expect((await booked()) - before).toBe(times);
  });

  test('after no answer at all, the next press means the same, and news tell that it is booked', async () => {
    const before = await booked();
    await control('next', { path: `/server/api/${path}`, drop: true, times: 4 });
    expect(await press()).toMatchObject({ kind: 'unknown' });
    await readingTime();
    expect(await press()).toMatchObject({ error: { message: 'booking_in_news' } });
    expect(await readNews()).toEqual([expect.stringMatching(/^booked: /)]);
    expect((await booked()) - before).toBe(1);
  });
}
