import type { RewardAccumulation } from '#/core/api/types/point';
import { shallowEqual } from '#/core/utils/comparison';
import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import type { StampLayout } from '#/resource/templateLayouts';

export interface StampCardContent {
  /** Oldest first. */
  stampData: readonly RewardAccumulation[];
  /** Number of stamps that fill the card. */
  maxItem: number;
  numberItemsOfRow: number;
  numberOfRow: number;
  /** Picture addresses of the member's tier. Those for the card's pages have "PRE_PRINTING" in their names. */
  tierMediaInfo?: { readonly [name: string]: string | undefined };
  mode: StampLayout['mode'];
  /** Shows the edition's own card in place of the tier's. */
  onlyRenderDefault: boolean;
}

export interface StampPage {
  stamps: readonly RewardAccumulation[];
  /**
   * The picture behind the cells. Without one (0), the cells have borders and numbers. On a picture they have neither,
   * even if its address is missing.
   */
  background: ImageAsset | { uri?: string };
}

export interface StampCard {
  content?: StampCardContent;
  pages: StampPage[];
  /** The page with the last stamp. */
  lastStamped: number;
  /** Position of a stamp that was added while the card was shown. */
  newStamp?: number;
}

export const emptyCard: StampCard = { pages: [], lastStamped: 0 };

function backgroundOf(page: number, content: StampCardContent): StampPage['background'] {
  const { onlyRenderDefault, numberOfRow, mode, tierMediaInfo = {} } = content;
  if (onlyRenderDefault) return numberOfRow === 2 ? R.Images.bg_stamp_01 : R.Images.bg_stamp_00;
  if (mode === 'Code') return {};
  const own = tierMediaInfo[`PRE_PRINTING_${page + 1}`];
  return { uri: own || (page === 0 ? tierMediaInfo.PRE_PRINTING : undefined) };
}

function split(content: StampCardContent): Pick<StampCard, 'pages' | 'lastStamped'> {
  const { stampData, maxItem, numberItemsOfRow, numberOfRow, tierMediaInfo = {} } = content;
  const cells = numberItemsOfRow * numberOfRow;
  const pagesFor = (places: number) => Math.max(1, Math.ceil(places / cells));
  const printed = Object.keys(tierMediaInfo).filter((name) => name.includes('PRE_PRINTING')).length;
  return {
    pages: Array.from({ length: Math.max(printed, pagesFor(maxItem)) }, (_, page) => ({
      stamps: stampData.slice(page * cells, Math.min((page + 1) * cells, maxItem)),
      background: backgroundOf(page, content),
    })),
    lastStamped: pagesFor(Math.min(maxItem, stampData.length)) - 1,
  };
}

/** Returns the card for new content, or the same card if nothing has changed. */
export function updateCard(card: StampCard, content: StampCardContent): StampCard {
  if (shallowEqual(card.content, content)) return card;
  const { stampData, tierMediaInfo } = content;
  // Without stamps and a printed card, there is no card at all.
  if (!card.pages.length && !stampData.length && !tierMediaInfo) return { ...emptyCard, content };
  const hasNew = card.content !== undefined && stampData.length > card.content.stampData.length;
  return { content, ...split(content), newStamp: hasNew ? stampData.length - 1 : undefined };
}
