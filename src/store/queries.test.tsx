/*
 * Runs one table of scenarios against both `useAppQuery` and a `Refresher`, and counts the calls
 * of the load function. Each test lets the first fetch end, plays an absence or a lost connection
 * on fake timers, then compares the count. The fake navigation page and the refresher both read
 * `isInFront`, so each test resets it first.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import type { ContextType, ReactNode } from 'react';

import { FRESH_FOR, Refresher } from '#/core/freshness';

import { useAppQuery } from './queries';

type Ask = () => Promise<unknown>;

let isInFront = true;
const page = { isFocused: () => isInFront } as ContextType<typeof NavigationContext>;
const wrapper = ({ children }: { children: ReactNode }) => (
  <NavigationContext value={page}>{children}</NavigationContext>
);

/** Both fetch once at first. They return the end. */
const kinds = {
  'a query': (queryFn: Ask, name: string) =>
    renderHook(() => useAppQuery({ queryKey: [name], queryFn }), { wrapper }).unmount,
  'what the start shows': (load: Ask) => {
    const refresher = new Refresher(load, () => isInFront);
    refresher.fetch();
    return refresher.watch();
  },
};

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const sleep = async (milliseconds: number) => {
  window.__phone.background();
  await wait(milliseconds);
  window.__phone.foreground();
};
const loseConnection = async (milliseconds: number) => {
  window.__phone.setOnline(false);
  await wait(milliseconds);
  window.__phone.setOnline(true);
};

const old = FRESH_FOR + 1;
/**
 * `asked` includes the first fetch, and `fails` holds call numbers counted from 1. With `fails:
 * [2]`, call 1 succeeds, call 2 fails on the return, and call 3 must follow within 30 seconds.
 */
const cases = [
  { name: 'a fresh answer', asked: 1, come: () => sleep(FRESH_FOR - 1) },
  { name: 'an old answer', asked: 2, come: () => sleep(old) },
  { name: 'an old answer behind other pages', asked: 1, come: () => sleep(old), isBehind: true },
  { name: 'a failure', asked: 2, come: () => sleep(5000), fails: [1] },
  { name: 'a network that comes after the app', asked: 3, come: () => sleep(old).then(() => wait(30_000)), fails: [2] },
  { name: 'an old answer and a new connection', asked: 1, come: () => loseConnection(old) },
  { name: 'a failure and a new connection', asked: 2, come: () => loseConnection(100), fails: [1] },
];

describe.each(Object.entries(kinds))('%s comes back', (kind, open) => {
  test.each(cases)('with $name', async ({ name, asked, come, isBehind = false, fails = [] as number[] }) => {
    jest.useFakeTimers();
    isInFront = true;
    let count = 0;
    // The name becomes the query key. The shared client keeps its cache after the unmount, so a
    // repeated name would find an earlier answer.
    const end = open(async () => {
      count += 1;
      if (fails.includes(count)) throw new Error('lost');
      return 'rows';
    }, name);
    await wait(0);
    // Set only now, so that the first fetch runs in front in every case.
    isInFront = !isBehind;
    await come();
    await wait(0);
    expect(count).toBe(asked);
    end();
    jest.useRealTimers();
  });
});
