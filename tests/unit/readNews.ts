import { bookings } from '#/action/bookings';

import { readingTime } from './platform';

/** Reads all news about the bookings of this account, like a member who closes one popup after the other. */
export async function readNews(accountId = 'account-hanako'): Promise<string[]> {
  await readingTime();
  const news = await bookings.news([accountId]);
  if (!news) return [];
  await bookings.read(news);
  const { state, what } = news.note;
  return [`${state}: ${what.name}`, ...(await readNews(accountId))];
}
