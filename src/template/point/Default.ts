/*
 * Provides a complete set of slots that layouts spread and then override, delegating the main
 * areas to Components.
 */
import type { PointSlots } from '../pointBlocks';
import { Components } from './material';

export const nothing = () => null;

/** The layout that the others build on. */
export const Default = {
  Background: { style: {}, children: nothing },
  // Components is read when the slot runs, and a missing block yields undefined instead of
  // throwing.
  TopView: () => Components.viewBaseTop?.(),
  ContentView: () => Components.viewBaseContent?.(),
  BottomView: () => Components.viewBaseBottom?.(),
  BottomEmptyView: nothing,
  ConditionPointView: nothing,
  FloatingView: nothing,
  BottomPointView: nothing,
} satisfies PointSlots;
