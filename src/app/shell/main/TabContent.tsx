import { type ComponentType, createContext, useContext, useMemo } from 'react';

import type { NinjaCallback } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { BarStyle } from '#/core/navigation/routes';
import type { StoreSegmentKey, TabKey } from '#/resource/enums';
import type { HomeTabLayout } from '#/resource/homeLayout';
import { R } from '#/resource/registry';

import { tabScreens } from '../screens';
import { ScreenStack } from '../ScreenStack';
import { unfinishedTab } from '../UnfinishedTab';
import type { MainNavigation } from './mainAccess';
import type { Tab } from './tabs';

/**
 * What the main screen offers the pages inside its tabs, as their stack's `screenProps`. None of it changes
 * while the main screen lives, so no page is drawn again for it; what does change, pages select from the
 * application state.
 */
export interface TabProps {
  /** Of the main stack: opens pages above the tabs. */
  rootNavigation: MainNavigation;
  ninjaCallback: NinjaCallback;
  barStyle: BarStyle;
  switchTab: (position: number) => void;
  /** Shows the member's PIN card, with a new PIN when the last one is over. */
  showPinCallback: () => void;
  closePinCallback: () => void;
  /** Opens the page with which members check in by a tap of their phone. */
  onQuarvel: () => void;
  /** The page's scan screen has closed. */
  callback: () => void;
  /** The point card shows another retailer. */
  onChangeRetailer: (name: string) => void;
  /** The list of stores shows another segment, or its first one. */
  onSegmentChanged: (segment: StoreSegmentKey) => void;
  /** True when the main screen has done what the shop page asked for. */
  onWebViewBackPress: (command: string) => boolean;
}

/** Tabs of the home kind differ in their layout. */
export interface HomeTabProps extends TabProps {
  layout: HomeTabLayout | undefined;
}

export const TabPropsContext = createContext<TabProps | undefined>(undefined);

function makeContent({ key, kind }: Tab): ComponentType {
  const screens = tabScreens[kind];
  if (!screens) return unfinishedTab(kind);
  return function TabContent() {
    const tabProps = useContext(TabPropsContext);
    const hasOneStore = useAppSelector(({ store }) => store.stores.length === 1);
    const layout = R.Layout[key.toLowerCase() as Lowercase<TabKey>] ?? R.Layout.home;
    const screenProps = useMemo(() => ({ ...tabProps, ...(kind === 'HOME' && { layout }) }), [tabProps, layout]);
    // Nobody chooses from a list of one.
    const opensDetail = kind === 'STORES' && hasOneStore && screens.Detail?.screen;
    return (
      <ScreenStack
        screens={screens}
        screenProps={screenProps as never}
        initialRouteName={opensDetail ? 'Detail' : undefined}
      />
    );
  };
}

const contents = new Map<string, ComponentType>();

/** The same component at each drawing, so that the tab keeps its pages. */
export function contentOf(tab: Tab): ComponentType {
  const name = `${tab.key} ${tab.kind}`;
  const content = contents.get(name) ?? makeContent(tab);
  contents.set(name, content);
  return content;
}
