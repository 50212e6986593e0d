/*
 * Adds a fixed-size badge to the default card, placed absolutely so nothing else moves.
 */
import type { ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

import type { PointSlots } from '../pointBlocks';
import { Default } from './Default';
import { Components } from './material';

/**
 * Lacks a top, which depends on the device and is added at each draw.
 */
const badge: ViewStyle = { backgroundColor: 'transparent', height: 88, position: 'absolute', right: 8, width: 88 };

/** The kids club's badge at the upper right. */
export const Tuvik: PointSlots = {
  ...Default,
  ConditionPointView: () => Components.viewConditionPlus?.([badge, { top: R.Dimens.isLongDevice ? 48 : 40 }]),
};
