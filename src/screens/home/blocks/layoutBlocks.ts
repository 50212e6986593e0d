/*
 * Maps the names of layout blocks to containers, each wrapped by block and some with a function
 * that supplies further props. Several of these functions call hooks, such as useHomeBackground,
 * useHomeActions and useFlexible, so they may run only while a component renders. They also read R
 * when they are called, not once when the module loads.
 */
import { View } from 'react-native';

import { HiddenWhens } from '#/resource/homeLayout';
import { R } from '#/resource/registry';
import { PerfView } from '#/uikit/layout/PerfView';
import { RequireLoginView } from '#/uikit/page/RequireLoginView';

import { useHomeActions } from '../homeActionsContext';
import { block } from './block';
import {
  CenterLayout,
  DivideLine,
  ExpandedLayout,
  HorizontalLayout,
  LoginCondition,
  PlainScrollView,
  VerticalLayout,
} from './layout/boxes';
import { ScrollViewLayout } from './layout/ScrollViewLayout';
import { useFlexible } from './layout/useFlexible';
import { useHomeBackground } from './useHomeBackground';

/**
 * Turns LoginCondition round for not_login_condition: the test gives true when isLoggedIn is
 * false, and false when it is true. It needs nothing from a render, so one object at module level
 * does for all uses.
 */
const forVisitors = { onShouldDisplay: ({ isLoggedIn }: { isLoggedIn: boolean }) => !isLoggedIn };

/** Containers for the other blocks. */
export const layoutBlocks = {
  view: block(View),
  scroll_view: block(PlainScrollView, () => ({
    style: { backgroundColor: R.Colors.background },
    contentContainerStyle: { flexGrow: 1 },
  })),
  scroll_layout: block(ScrollViewLayout, () => ({ bgSource: useHomeBackground() })),
  vertical: block(VerticalLayout),
  horizontal: block(HorizontalLayout),
  expanded: block(ExpandedLayout),
  center: block(CenterLayout),
  divide_line: block(DivideLine),
  login_condition: block(LoginCondition),
  not_login_condition: block(LoginCondition, () => forVisitors),
  required_login: block(
    RequireLoginView,
    () => ({
      msg: R.I18n.t('requireLoginHomeText'),
      icon: R.IconName.ic_home_not_login ?? R.IconName.ic_home,
      onPress: useHomeActions().signIn,
      containerWidth: R.Dimens.MAX_WIDTH,
      wraperStyle: useFlexible({ flex: 1 }),
      containerStyle: { backgroundColor: R.Colors.homeViewRequireLoginComponentBg, paddingVertical: 16 },
    }),
    [HiddenWhens.LOGIN],
  ),
  random: block(PerfView),
};
