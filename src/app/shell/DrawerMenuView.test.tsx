/*
 * Renders the menu for a visitor with three groups, the first of which holds just an entry for
 * members, and checks that this group leaves no empty element behind.
 */
import { render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';

import { R } from '#/resource/registry';
import { store } from '#/store/store';

import { DrawerMenuView } from './DrawerMenuView';

test('a group for members only leaves no gap to visitors', () => {
  jest.replaceProperty(R.Enums, 'DRAWER_MENU_DEFAULT', [
    ['profile_setting'],
    ['term_of_service', 'profile_drawer'],
    ['privacy_policy'],
  ]);
  render(
    <Provider store={store}>
      <DrawerMenuView navigation={{} as never} width={300} onCommand={() => undefined} />
    </Provider>,
  );
  const entries = screen.getAllByTestId(R.IDs.settingMenuList);
  // Two steps up from an entry: its group, then the container that puts a gap between its
  // children. An empty group would count as a third child here.
  const groups = entries[0]!.parentElement!.parentElement!;
  expect([entries.length, groups.childElementCount]).toEqual([2, 2]);
});
