/*
 * Works out what the bar over the tabs shows and draws it with TopView. MainTopBar reduces the tab
 * in front, its stack and the facts from the store to content values, and hands them to the
 * memoized Bar, which skips its render while its props are shallowly equal. A title reported by a
 * screen inside the tab wins over the computed one, but only while the tab is on its first page.
 * Both components read the facts themselves, so each follows the store on its own.
 */
import { memo } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { BarStyle } from '#/core/navigation/routes';
import { tabAt } from '#/core/navigation/tabs';
import type { NavigationButton, StoreSegmentKey } from '#/resource/enums';
import { R } from '#/resource/registry';
import { shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';
import { TopView } from '#/uikit/page/TopView';

import type { MainAccess } from './mainAccess';
import { type BarContent, type BarFacts, barContent, depthOf, navTitle, type TabStack } from './topBar';
import { type ButtonActions, topBarButtons } from './topBarButtons';

/** Screens inside the tabs report these, because they change the bar's title. */
export interface ReportedTitles {
  /** Name of the retailer whose points are shown. */
  retailer?: string;
  storeSegment?: StoreSegmentKey;
}

interface BarProps extends ButtonActions {
  access: MainAccess;
  position: number;
  barStyle: BarStyle;
  isDrawerOpen: boolean;
}

interface MainTopBarProps extends BarProps {
  stack: TabStack | undefined;
  isHidden: boolean;
  reported: ReportedTitles;
}

/** Selects single values, because the session poll replaces `user` every few seconds. */
function useBarFacts(): BarFacts {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  return {
    isLoggedIn,
    isRegistered: useAppSelector(({ user }) => user.isDataRegistered) && isLoggedIn,
    hasAccount: useAppSelector(({ user }) => Boolean(user.accounts?.length)),
    storeCount: useAppSelector(({ store }) => store.stores.length),
    hasMemberCard: useAppSelector(({ subscription }) => subscription.listSubscription.length > 0),
    hasTakeoutStore: useAppSelector(({ store }) => store.stores.some(shoppingStoreEnableTakeout)),
  };
}

/** The title that the tab's first page has reported. Other pages have their own title. */
function reportedTitle(tab: string | undefined, { retailer, storeSegment }: ReportedTitles, facts: BarFacts) {
  const { STORE_SEGMENT_KEY: segments } = R.Enums;
  // A retailer that has not been reported yet gives undefined, and MainTopBar then falls back to
  // the computed title.
  if (tab === 'POINT' && R.Constants.multiRetailer && facts.isLoggedIn && facts.hasAccount) return retailer;
  if (tab !== 'STORES' || !storeSegment || R.Layout.ignoreChangeTitleInCustomStoreList) return undefined;
  switch (storeSegment) {
    case segments.AREA:
      return R.I18n.t('store_nav_segment_area_title');
    case segments.BRAND:
      return R.I18n.t('store_nav_segment_brand_title');
    case segments.MAP:
      return R.I18n.t('store_nav_segment_map_title');
    // A segment other than these three gets the usual title of the tab, which depends on whether
    // the member is logged in.
    default:
      return navTitle('STORES', facts.isLoggedIn);
  }
}

const Bar = memo(function Bar(props: BarProps & BarContent) {
  const { position, title, hasLogo, hasBackButton, hasEditButton, size, barStyle, isDrawerOpen } = props;
  const { NAVIGATION_BUTTON, NAVIGATION_BUTTON_TYPE } = R.Enums;
  // The facts are read here and not passed as a prop, because useBarFacts builds a new object on
  // each call and such a prop would defeat the memo.
  const context = { ...props, facts: useBarFacts() };
  const inPage: { LEFT: NavigationButton; RIGHT: NavigationButton[] } = {
    LEFT: { type: NAVIGATION_BUTTON_TYPE.BACK },
    RIGHT: hasEditButton ? [{ type: NAVIGATION_BUTTON_TYPE.EDIT_PROFILE }] : [],
  };
  // The back button replaces the edition's buttons on both sides, not only on the left.
  // hasEditButton therefore has an effect only together with hasBackButton.
  const { LEFT, RIGHT } = hasBackButton ? inPage : NAVIGATION_BUTTON;
  // The card title's font and style need exactly two configured titles. With one or three, HOME
  // keeps the plain title style.
  const hasCardTitle = tabAt(position) === 'HOME' && R.Constants.homeSubscriptionTopTitles.length === 2;
  return (
    <TopView
      title={title}
      titleStyle={[
        { color: barStyle.titleColor },
        hasCardTitle && [{ fontFamily: R.Fonts.homeSubscriptionTopTitle }, R.Constants.homeSubscriptionTopTitleStyle],
      ]}
      useTitleImage={hasLogo}
      imageTitle={R.Images.ic_logo_horizontal}
      hideContent={size === 'strip'}
      backgroundColor={barStyle.backgroundColor}
      underlineColor={R.Colors.navBarUnderline}
      style={isDrawerOpen && { borderTopRightRadius: 16 }}
      leftButton={topBarButtons(LEFT, context)}
      rightButton={topBarButtons(RIGHT, context)}
    />
  );
});

/** The bar over the tabs. The tabs report each change of their stacks, but few of them change what the bar shows. */
export function MainTopBar({ stack, isHidden, reported, ...bar }: MainTopBarProps) {
  const facts = useBarFacts();
  const tab = tabAt(bar.position);
  // This return has to stay below useBarFacts, because hooks must run in the same order on each
  // render.
  if (!tab) return null;
  const content = barContent(tab, stack, facts, isHidden);
  // With 'none' there is no bar at all, while 'strip' still draws the TopView and only hides its
  // content.
  if (content.size === 'none') return null;
  // For example, STORES with the segment AREA shows the area title at depth 0. At depth 1 the
  // reported title is skipped and content.title is shown.
  const title = (depthOf(stack) === 0 && reportedTitle(tab, reported, facts)) || content.title;
  return <Bar {...bar} {...content} title={title} />;
}
