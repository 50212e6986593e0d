/*
 * Checks how HomeScreen handles the choice of a store, without its real pages. The mocked
 * ScreenStack hands the screenProps to the test, which then calls onStoreSelected as a search page
 * would.
 */
import { act, render, screen } from '@testing-library/react';

import * as favourites from '#/action/stores/favouriteStores';
import type { PlatformStore } from '#/core/api/types/store';
import { Toast } from '#/uikit/popups/Toast';

import { type FirstRunProps, HomeScreen } from './HomeScreen';

/**
 * Set again at each render of the mocked ScreenStack, so it holds the latest callback.
 */
let given: FirstRunProps | undefined;
jest.mock('#/app/gate/ScreenStack', () => ({
  ScreenStack({ screenProps }: { screenProps: FirstRunProps }) {
    given = screenProps;
    return null;
  },
}));
jest.mock('./Deeplink', () => ({ Deeplink: () => null }));
jest.mock('./DrawerContainer', () => ({ DrawerContainer: () => null }));
// Dispatch returns what it is given, so the promise from the mocked addFavoriteStore reaches
// HomeScreen directly.
jest.mock('#/core/hooks/useAppDispatch', () => ({ useAppDispatch: () => (result: unknown) => result }));

test('only one store is added at a time, and after a failure the member can choose again', async () => {
  // The first attempt fails and the second succeeds. Each call takes one answer off the list.
  const answers = [Promise.reject(new Error('error_has_occurred')), Promise.resolve([])];
  const add = jest.spyOn(favourites, 'addFavoriteStore').mockImplementation((() => answers.shift()) as never);
  const navigate = jest.fn();
  render(
    <>
      <HomeScreen navigation={{ navigate } as never} barStyle={{}} currentTab={0} />
      <Toast />
    </>,
  );

  const choose = async (...ids: string[]) => {
    const done = jest.fn();
    // The calls follow each other without a wait, so the second store arrives while the first is
    // still being added.
    await act(async () => ids.forEach((id) => given!.onStoreSelected({ id } as PlatformStore, done)));
    return done.mock.calls as [(() => void)?][];
  };
  // One call of done for two stores: A fails and reports undefined, while B is ignored and reports
  // nothing.
  expect(await choose('A', 'B')).toEqual([[undefined]]);
  expect(screen.getByRole('alert').textContent).not.toBe('');
  const [[openMainScreen]] = (await choose('C')) as [[() => void]];
  openMainScreen();
  expect(navigate).toHaveBeenCalledWith('MainScreen');
  // B never reached the action, and C did, so the failure has released the lock.
  expect(add.mock.calls.map(([{ id }]) => id)).toEqual(['A', 'C']);
});
