/*
 * Counts the store requests that `useStoresQuery` makes as lists open, lose the front and change
 * their account, with the fetch action replaced by a spy.
 */
import { act, renderHook } from '@testing-library/react';

import * as storeList from '#/action/stores/storeList';
import { FetchStoreListAction } from '#/store/actionTypes';
import { memberChanged } from '#/store/signedInMember';
import { inPage } from '#tests/unit/renderPage';

import { useStoresQuery } from './useStoresQuery';

test('each opening asks; a list behind other pages does not, whoever signs in there', async () => {
  const ask = jest.spyOn(storeList, 'fetchStoreListAction').mockResolvedValue(FetchStoreListAction.of({}));
  // The account id is the action's second argument.
  const asked = () => ask.mock.calls.map(([, accountId]) => accountId);
  let isInFront = true;
  const open = (accountId: string) =>
    renderHook((account) => useStoresQuery(account, { enabled: () => isInFront }), {
      initialProps: accountId,
      wrapper: inPage(),
    });
  const settle = () => act(() => new Promise((resolve) => setTimeout(resolve)));

  const list = open('');
  await settle();
  isInFront = false;
  memberChanged();
  list.rerender('mine');
  await settle();
  isInFront = true;
  list.rerender('mine');
  await settle();
  // Neither the new account behind other pages nor the return to the front has asked again.
  expect(asked()).toEqual(['']);

  open('mine');
  open('mine');
  await settle();
  open('mine');
  await settle();
  // Two lists opened together share one request and the later one makes its own, so three openings
  // add two.
  expect(asked()).toEqual(['', 'mine', 'mine']);
});
