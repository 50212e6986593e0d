import type { HomeBlockName } from '#/resource/homeLayout';

import type { HomeBlock } from './blocks/block';
import { buttonBlocks } from './blocks/buttonBlocks';
import { cardBlocks } from './blocks/cardBlocks';
import { cmsBlocks } from './blocks/cmsBlocks';
import { gridBlocks } from './blocks/gridBlocks';
import { layoutBlocks } from './blocks/layoutBlocks';
import { memberBlocks } from './blocks/memberBlocks';

/** All blocks that an edition's home may use, by name. */
export const homeBlocks: Readonly<Record<HomeBlockName, HomeBlock>> = {
  ...layoutBlocks,
  ...gridBlocks,
  ...memberBlocks,
  ...buttonBlocks,
  ...cardBlocks,
  ...cmsBlocks,
};
