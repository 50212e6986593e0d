import type { PointSlots } from '../pointBlocks';
import { Default, nothing } from './Default';
import { RetailerCards } from './lonth/RetailerCards';

/** A card for each retailer, with a map of its stores. */
export const Lonth: PointSlots = {
  ...Default,
  TopView: nothing,
  ContentView: () => <RetailerCards />,
  BottomView: nothing,
};
