/*
 * Connects the views for CMS contents to the home screen. Each entry of the table pairs a
 * component with a function that gathers its props: contents and segments come from the store, tap
 * handlers from the home actions. These functions call hooks, so they must run during a render,
 * and their hooks must keep their order. Arrays are selected with compareArray.
 */
import { useMemo } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { compareArray } from '#/core/utils/comparison';
import { R } from '#/resource/registry';
import { type SliderProps, SliderView } from '#/uikit/carousel/SliderView';

import { useAwaitsContents } from '../ContentsProvider';
import { useHomeActions } from '../homeActionsContext';
import type { HomeCmsItem } from '../homeCms.types';
import { homeContents, homeSegments } from '../homeContents';
import { block } from './block';
import { BasicCMSLayout } from './cms/BasicCMSLayout';
import { CMSEmpty } from './cms/CMSEmpty';
import { CMSList } from './cms/CMSList';
import { CMSWebview } from './cms/CMSWebview';
import { MultiCategoryCmsView } from './cms/MultiCategoryCmsView';

// Each fetch brings new records, even if nothing in them has changed.
const useContents = () => useAppSelector((state) => homeContents(state).contents, compareArray);

/** Keeps an empty space until the first banners arrive. If there are none, the space disappears. */
function Banners(props: SliderProps<HomeCmsItem>) {
  // Read before the condition, because a hook has to run in every render. The slider stays if
  // there are banners or if contents are still awaited, so the blocks below don't jump when the
  // first ones arrive.
  const isAwaited = useAwaitsContents();
  return props.data?.length || isAwaited ? <SliderView {...props} /> : null;
}

/**
 * Defined once out here, so that the list gets the same function in every render.
 */
const drawEmpty = () => <CMSEmpty />;

/** Contents of the chain, as banners, as cards or as a page. */
export const cmsBlocks = {
  slider: block(Banners, () => {
    // The handler takes two steps: the item gives a function, and the tap calls that one. It is
    // rebuilt only if openContent changes.
    const { openContent } = useHomeActions();
    return {
      data: useAppSelector((state) => homeContents(state).banners, compareArray),
      sliderOnClick: useMemo(() => (item: HomeCmsItem) => () => openContent(item), [openContent]),
    };
  }),
  cms_list: block(CMSList, () => ({
    cms: useContents(),
    enableFilter: false,
    openCMS: useHomeActions().openContent,
  })),
  cms_list_segment: block(MultiCategoryCmsView, () => {
    const { openContent, switchTab } = useHomeActions();
    return {
      data: useContents(),
      segmentData: useAppSelector(homeSegments, compareArray),
      emptyView: drawEmpty,
      switchTab,
      segmentStyle: { backgroundColor: R.Colors.cmsScrollSegmentBackground },
      onItemTap: openContent,
      itemSegmentType: R.Layout.itemSegmentType,
    };
  }),
  cms_web: block(CMSWebview, () => ({
    cms: useContents().find(({ sectionKey }) => sectionKey === R.Enums.CMS_SECTION_KEYS.HOME),
  })),
  cms_layout: block(BasicCMSLayout),
};
