/*
 * Small trees are drawn with `DynamicComponent` on a sample store. The tests check which words are
 * on the screen as the sign-in changes, which places hidden children keep, and how a block that
 * throws is tried again. Most of the blocks here only show a word, so the list of words tells what
 * was drawn and in which order.
 */
import { act, screen } from '@testing-library/react';
import { Text, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import * as crash from '#/core/log/recordCrash';
import type { HomeLayoutNode } from '#/resource/homeLayout';
import { renderPage } from '#tests/unit/renderPage';

import { block } from './blocks/block';
import { homeSampleStore } from './blocks/homeSamples';
import { VerticalLayout } from './blocks/layout/boxes';
import { DynamicComponent } from './DynamicComponent';

const Word = ({ text = '' }: { text?: string }) => <Text testID="word">{text}</Text>;
let drawings = 0;

const blocks = {
  column: block(VerticalLayout),
  box: block(View),
  word: block(Word),
  member: block(Word, () => {
    // `useProps` runs whenever the block is drawn, so this counts the drawings. The hook selects
    // only the id, so a change elsewhere in the state must not raise the count.
    drawings += 1;
    return { text: useAppSelector(({ user }) => user.person?.id ?? 'nobody') };
  }),
  members_only: block(Word, () => ({ text: 'for members' }), ['not_login']),
};
const word = (text: string, hiddenWhens?: HomeLayoutNode['hiddenWhens']): HomeLayoutNode<string> => ({
  name: 'word',
  hiddenWhens,
  props: { text },
});
const words = () => screen.getAllByTestId('word').map(({ textContent }) => textContent);

test('blocks come and go with the sign-in, each in its place and once', () => {
  const store = homeSampleStore('visitor');
  // The unknown block disappears together with its child. The empty list on `members_only` does
  // not make it visible to visitors, because the block's own list comes first. The hidden column
  // takes `inside` with it.
  const tree: HomeLayoutNode<string> = {
    name: 'column',
    children: [
      word('visitors', ['login']),
      { name: 'no_such_block', children: [word('lost')] },
      word('all'),
      { name: 'column', hiddenWhens: ['not_login'], children: [word('inside')] },
      word('members', ['not_login']),
      { name: 'members_only', hiddenWhens: [] },
      { name: 'member' },
      { name: 'member', props: { text: 'the tree wins' } },
      { name: 'box', children: ['a plain text'] },
    ],
  };
  const complaints = jest.spyOn(console, 'error');
  renderPage(<DynamicComponent mapComponents={blocks} component={tree} />, store);
  // The second round starts after a sign-out, and shows that blocks return to their places without
  // being doubled.
  for (let round = 0; round < 2; round++) {
    expect(words()).toEqual(['visitors', 'all', 'nobody', 'the tree wins']);
    act(() => void store.dispatch({ type: 'LOGGED_IN', data: { person: { id: 'hanako' }, accounts: [] } }));
    expect(words()).toEqual(['all', 'inside', 'members', 'for members', 'hanako', 'the tree wins']);
    // The sign-in itself may draw the block, so counting starts after it. The next action leaves
    // the person's id as it is.
    drawings = 0;
    act(() => void store.dispatch({ type: 'REFRESH_ACCOUNT', data: { accounts: [], lastCheckedInStore: 'ginza' } }));
    expect(drawings).toBe(0);
    act(() => void store.dispatch({ type: 'LOGGED_OUT', data: { succeed: true } }));
  }
  screen.getByText('a plain text');
  // React would report duplicate keys here, and a plain text that phones cannot draw.
  expect(complaints).not.toHaveBeenCalled();
});

test('hidden children keep their position, for layouts that tell their children apart by it', () => {
  const places: unknown[] = [];
  const Slots = ({ children }: { children?: unknown[] }) => {
    // A hidden child arrives as null and becomes false. The list grows with each drawing, so the
    // exact comparison below also requires that `Slots` is drawn just once.
    places.push(...(children ?? []).map(Boolean));
    return <View />;
  };
  const children = [word('first'), word('second', ['not_login']), word('third')];
  renderPage(
    <DynamicComponent
      mapComponents={{ ...blocks, slots: { component: Slots } }}
      component={{ name: 'slots', children }}
    />,
    homeSampleStore('visitor'),
  );
  expect(places).toEqual([true, false, true]);
});

test('a block that can never be drawn is tried less and less, and reported once', () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  const reports = jest.spyOn(crash, 'recordCrash').mockImplementation();
  let tries = 0;
  const Broken = () => {
    tries += 1;
    throw new Error('no picture');
  };
  renderPage(
    <DynamicComponent
      mapComponents={{ ...blocks, broken: { component: Broken } }}
      component={{ name: 'column', children: [{ name: 'broken' }, word('stays')] }}
    />,
    homeSampleStore('visitor'),
  );
  // React may call a failing component more than once per attempt, so the first count serves as
  // the unit for the comparisons below.
  const atFirst = tries;
  const wait = () => act(() => jest.advanceTimersByTime(5000));
  wait();
  expect(tries).toBeGreaterThan(atFirst);
  // Ten minutes.
  for (let i = 0; i < 120; i++) wait();
  // The pauses double from 5 seconds, so retries come after 5, 15, 35, 75, 155 and 315 seconds.
  // The next would be due at 635, but only 605 have passed. That makes seven attempts with the
  // first, where a fixed pause would give over a hundred.
  expect(tries).toBeLessThan(10 * atFirst);
  expect([words(), reports.mock.calls.length]).toEqual([['stays'], 1]);
  jest.useRealTimers();
});
