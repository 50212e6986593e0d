/*
 * Turns a tab into the component that the navigator renders for it: one lazy page for the kinds in
 * wholeTabs, a ScreenStack for those in tabScreens, and nothing for the rest. The components take
 * no props and read them from TabPropsContext, so the props can change while the cached component
 * stays the same.
 */
import { type ComponentType, createContext, useContext, useMemo } from 'react';

import { lazyPage } from '#/app/gate/lazyPage';
import { ScreenStack } from '#/app/gate/ScreenStack';
import type { TabProps } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { TabKey } from '#/resource/enums';
import { R } from '#/resource/registry';

import { tabScreens, wholeTabs } from '../screens';
import type { Tab } from './tabs';

export const TabPropsContext = createContext<TabProps | undefined>(undefined);

/** For tabs that are only a button and are never shown. */
const NoContent = () => null;

function makeContent({ key, kind }: Tab): ComponentType {
  if (wholeTabs.has(kind)) {
    const Whole = lazyPage(kind) as ComponentType<{ screenProps: TabProps | undefined }>;
    return function WholeTab() {
      return <Whole screenProps={useContext(TabPropsContext)} />;
    };
  }
  const screens = tabScreens[kind];
  if (!screens) return NoContent;
  // Only STORES loses its other screens when there is a single store. The other kinds keep the
  // full set in both cases.
  const onlyDetail = kind === 'STORES' ? { Detail: screens.Detail } : screens;
  return function TabContent() {
    const tabProps = useContext(TabPropsContext);
    const hasOneStore = useAppSelector(({ store }) => store.stores.length === 1);
    const layout = R.Layout[key.toLowerCase() as Lowercase<TabKey>] ?? R.Layout.home;
    // The same object is kept until tabProps or layout changes, so that a change in the number of
    // stores alone does not give the stack new props. The key chooses the layout but the kind
    // decides whether it is passed on, so a HOME tab under another key can have its own layout.
    const screenProps = useMemo(() => ({ ...tabProps, ...(kind === 'HOME' && { layout }) }), [tabProps, layout]);
    // With a single store, there is no list to choose from.
    return <ScreenStack screens={hasOneStore ? onlyDetail : screens} screenProps={screenProps as never} />;
  };
}

const contents = new Map<string, ComponentType>();

/** Returns the same component each time, so that the tab keeps its pages. */
export function contentOf(tab: Tab): ComponentType {
  // Both parts are needed, because the key chooses the layout and the kind chooses the screens.
  const name = `${tab.key} ${tab.kind}`;
  const content = contents.get(name) ?? makeContent(tab);
  contents.set(name, content);
  return content;
}
