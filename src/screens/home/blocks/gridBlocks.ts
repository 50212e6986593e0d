import { R } from '#/resource/registry';

import { block } from './block';
import { AccountGridLayout } from './grid/AccountGridLayout';
import { AccountVerticalGridLayout } from './grid/AccountVerticalGridLayout';
import { Background } from './grid/Background';
import { BackgroundImageCorners } from './grid/BackgroundImageCorners';
import { BannerImages } from './grid/BannerImages';
import { GridLayout } from './grid/GridLayout';
import { useHomeBackground } from './useHomeBackground';

/** Grids of cells, and pictures behind and beside the other blocks. */
export const gridBlocks = {
  account_grid_layout: block(AccountGridLayout),
  account_vertical_grid_layout: block(AccountVerticalGridLayout),
  grid_layout: block(GridLayout),
  background: block(Background, () => ({ source: useHomeBackground() })),
  background_corners: block(BackgroundImageCorners, () => ({
    images: [
      { position: 'topLeft', source: R.Images.bg_flower_top_left },
      { position: 'bottomRight', source: R.Images.bg_flower_bottom_right },
    ],
  })),
  banner_images: block(BannerImages),
};
