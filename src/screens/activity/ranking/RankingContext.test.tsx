/*
 * Checks that the ranking is fetched again when its tab returns to the front, but only until an
 * answer has brought charts. The focus is faked, and a small component prints the number of charts
 * in the context.
 */
import { render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';

import { store } from '#/store/store';
import { freshPlatform } from '#tests/unit/platform';

import { RankingProvider, useRankingCtx } from './RankingContext';

/**
 * Jest lets the factory of a mock use an outer variable only if its name begins with `mock`.
 */
const mockTab = { isInFront: true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useIsFocused: () => mockTab.isInFront,
}));

const platform = freshPlatform('hanako');

function Charts() {
  const { current, query } = useRankingCtx();
  // Nothing is drawn during a fetch, so a number on the screen means that the fetch has ended.
  return query.isFetching ? null : `${current.length} charts`;
}

test('a tab that comes back to the front asks again as long as there is no ranking', async () => {
  const tab = () => (
    <Provider store={store}>
      <RankingProvider>
        <Charts />
      </RankingProvider>
    </Provider>
  );
  await platform.refuse('topCharts/search', { status: 0, data: [] });
  const { rerender } = render(tab());
  const comeBack = () => {
    for (const isInFront of [false, true]) {
      mockTab.isInFront = isInFront;
      rerender(tab());
    }
  };
  await screen.findByText('0 charts');
  comeBack();
  await screen.findByText('3 charts');
  comeBack();
  await screen.findByText('3 charts');
  // The empty answer and the one with three charts make two requests, so the second return sent
  // none.
  expect(await platform.requests('topCharts/search')).toHaveLength(2);
});
