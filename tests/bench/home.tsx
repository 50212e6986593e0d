/*
 * Mounts a home of 60 blocks for the bench and counts which of them React draws again. The bench
 * drives it through functions on window: show switches between the real home and a copy of its
 * bare views, poll changes the store and reports the redrawn blocks, and keepViews makes the copy.
 * The copy and the count both read React's fiber tree, which arrives through onCommit. The home
 * must therefore be on screen when keepViews runs, and views can be shown only after that.
 */
import { createElement, type ElementType, type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import { Provider } from 'react-redux';

import type { HomeTabProps } from '#/app/gate/shell';
import { mountRoot } from '#/platform/root';
import type { HomeLayoutNode } from '#/resource/homeLayout';
import { R } from '#/resource/registry';
import type { HomeBlockTable } from '#/screens/home/blocks/block';
import { homeSampleStore } from '#/screens/home/blocks/homeSamples';
import { DynamicComponent } from '#/screens/home/DynamicComponent';
import { createHomeActions } from '#/screens/home/homeActions';
import { HomeActionsProvider } from '#/screens/home/homeActionsContext';
import { homeBlocks } from '#/screens/home/homeBlocks';
import { PointAccounts, PointAccountsProvider } from '#/uikit/points/PointAccounts';
import { edition } from '#edition';

/** The part of React's data for developer tools that this file reads. */
interface Fiber {
  elementType: unknown;
  memoizedProps: unknown;
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  /**
   * The same component's fiber in the previous tree, or null if it is new. React swaps between the
   * two objects, so either can stand for one block.
   */
  alternate: Fiber | null;
}
type Shown = 'home' | 'views' | undefined;

declare global {
  interface Window {
    /** Milliseconds from the call to the first frame that shows it. */
    show: (what: Shown) => Promise<number>;
    /** Keeps the current views, but removes the components that made them. */
    keepViews: () => void;
    /** Changes the member's balance by `gain`. Returns how many blocks were redrawn, and how many show the balance. */
    poll: (gain: number) => Promise<{ drawn: number; showing: number; all: number }>;
    onCommit?: (root: { current: Fiber }) => void;
  }
}

R.load(edition.resources);
R.Constants.dynamicSectionKeys = ['SNS'];
const store = homeSampleStore('usual');
/**
 * Contents share their priority in pairs: 0 and 1 have 0, 2 and 3 have 1. The first three belong
 * to ADVERTISE, the other 37 to the SNS section set above.
 */
const contents = Array.from({ length: 40 }, (_, index) => ({
  id: `${index}`,
  title: `お知らせ ${index}`,
  sectionKey: index < 3 ? 'ADVERTISE' : 'SNS',
  priority: index >> 1,
  media: [{ mediaURL: '/_media/dish-karubi.jpg' }],
}));
store.dispatch({ type: 'SAVE_CMS_CONTENT', data: { data: contents } });

const words = [
  'customer_info',
  'point_info',
  'valid_date_text',
  'current_rank',
  'rank_full_info',
  'divide_line',
  'history_button',
] as const;
/**
 * Seven names over 57 places: customer_info comes nine times, the others eight times. The layout,
 * the slider and the list of contents make it 60.
 */
const blocks = Array.from({ length: 57 }, (_, index): HomeLayoutNode => ({ name: words[index % words.length]! }));
const tree: HomeLayoutNode = {
  name: 'scroll_layout',
  children: [{ name: 'slider', props: { aspectRatio: 0.5625 } }, ...blocks, { name: 'cms_list' }],
};

/** Wraps each block in a component of its own, by which `note` recognises it. */
const marks = new Set<unknown>();
const table: HomeBlockTable = Object.fromEntries(
  Object.entries(homeBlocks).map(([name, block]) => {
    // Made once, outside any render. A new function on each render would be a new component type
    // to React, which would then mount the block afresh.
    const Marked = (props: object) => <block.component {...props} />;
    marks.add(Marked);
    return [name, { ...block, component: Marked }];
  }),
);

const childrenOf = (fiber: Fiber): Fiber[] => {
  const all: Fiber[] = [];
  for (let child = fiber.child; child; child = child.sibling) all.push(child);
  return all;
};

/** Copies the views below this one, with their styles and nothing else. */
function copy(fiber: Fiber, isOwnElement = false): ReactNode[] {
  const { elementType: type, memoizedProps: props } = fiber;
  // The fiber of a text node has the string itself as its props.
  if (typeof props === 'string') return [props];
  const given = props as { children?: unknown };
  const isView = type === View || type === Text;
  // A View or Text creates its own DOM element when the copy is rendered. The flag lets the
  // element directly below it be skipped, or it would appear twice.
  const inside = childrenOf(fiber).flatMap((child) => copy(child, isView));
  // React makes no fiber for a lone text inside a DOM element, so that text has to be taken from
  // the props.
  const text = typeof type === 'string' && ['string', 'number'].includes(typeof given.children) ? given.children : null;
  const children = text === null ? inside : [text as string];
  // Other components vanish here and leave just what they rendered. DOM elements that no View or
  // Text made are kept.
  if (!isView && (typeof type !== 'string' || isOwnElement)) return children;
  const looks = Object.entries(given).filter(([name, value]) => name !== 'children' && typeof value !== 'function');
  return [createElement(type as ElementType, Object.fromEntries(looks), ...children)];
}

let last: { current: Fiber };
let views: ReactNode[] = [];
let setShown: (what: Shown) => void;
const drawn = new Set<Fiber>();

/** Records the blocks in which the last commit drew something. */
function note(fiber: Fiber, block?: Fiber): void {
  // The component directly around a block reads its data, so it counts as part of the block.
  const around = [fiber, fiber.child].find((one) => marks.has(one?.elementType)) ?? block;
  // React sets this bit on a component that it actually ran in the commit.
  const PERFORMED_WORK = 1;
  if (around && typeof fiber.elementType !== 'string' && fiber.flags & PERFORMED_WORK) {
    // A block drawn in two commits of one poll can turn up under either of its two fibers, but
    // must count once.
    if (!around.alternate || !drawn.has(around.alternate)) drawn.add(around);
  }
  // React keeps the same child object when it skips everything below a component, so there is
  // nothing to find there. A new fiber has no alternate and is walked through.
  if (fiber.child !== fiber.alternate?.child) childrenOf(fiber).forEach((child) => note(child, around));
}

window.onCommit = (root) => {
  last = root;
  note(root.current);
};
window.keepViews = () => {
  views = copy(last.current);
};
const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));
window.show = async (what) => {
  const start = performance.now();
  setShown(what);
  // The first callback can still run before the change is painted. By the second one, that frame
  // is over.
  await frame();
  await frame();
  return performance.now() - start;
};
window.poll = async (gain) => {
  drawn.clear();
  // The state in the store must not be changed in place. The clone also acts like a fresh reply:
  // with a gain of 0 its objects are new but their values equal.
  const accounts = structuredClone(store.getState().user.accounts!);
  const balance = accounts[0]!.account.rewardsBalance![0]!;
  balance.redeemableBalance = (balance.redeemableBalance ?? 0) + gain;
  store.dispatch({ type: 'REFRESH_ACCOUNT', data: { accounts, lastCheckedInStore: `${Math.random()}` } } as never);
  // Animated numbers count up for a while.
  await new Promise((resolve) => setTimeout(resolve, 2000));
  const showing = blocks.filter(({ name }) => name === 'point_info').length;
  return { drawn: drawn.size, showing, all: blocks.length + 3 };
};

const navigation = { getState: () => ({ routeNames: [] }), getParent: () => undefined };
const actions = createHomeActions({
  store,
  tab: {} as HomeTabProps,
  navigation: navigation as never,
  accounts: new PointAccounts(store.getState),
});

const Home = () => (
  <Provider store={store}>
    <PointAccountsProvider>
      <HomeActionsProvider value={actions}>
        <DynamicComponent mapComponents={table} component={tree} />
      </HomeActionsProvider>
    </PointAccountsProvider>
  </Provider>
);

mountRoot('Bench', () => {
  const [shown, set] = useState<Shown>();
  setShown = set;
  if (shown === 'home') return <Home />;
  // The wrapper has no box of its own, so the views are laid out as if it were not there.
  return shown === 'views' ? createElement('div', { style: { display: 'contents' } }, ...views) : null;
});
