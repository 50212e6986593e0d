/*
 * Refreshes the standings of a signed-in member on a test platform and reads them back from the
 * store. It then refuses each of the two requests in turn, and finally lets one succeed with an
 * empty list.
 */
import { store } from '#/store/store';
import { freshPlatform, moments } from '#tests/unit/platform';

import { fetchSchedules, refreshStandings } from './ranking';

const platform = freshPlatform('hanako');
const standings = () => store.getState().user.detailRanking;

test('standings follow the order of the schedules, have the unit of visits, and stay after a failed answer', async () => {
  const { account, retailer } = store.getState().user.accounts![0]!;
  const refresh = () => store.dispatch(refreshStandings(account.id, retailer.id));
  await refresh();
  expect(standings()).toMatchObject([
    { chartId: 'chart-visits', name: '来店回数ランキング', unitShort: '回' },
    { chartId: 'chart-earned', unitShort: 'P' },
    { chartId: 'chart-balance', unitShort: 'P' },
  ]);

  const before = standings();
  for (const path of ['topCharts/search', 'topCharts/ranking']) {
    moments();
    await platform.refuse(path);
    await refresh().catch(() => undefined);
    // `toBe` asks for the very same list, so replacing it with an equal copy would fail as well.
    expect(standings()).toBe(before);
  }
  // No ranking is an answer, not a failure.
  moments();
  await platform.refuse('topCharts/search', { status: 0, data: [] });
  await expect(fetchSchedules(retailer.id)).resolves.toEqual([]);
});
