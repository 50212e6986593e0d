import { block } from './block';
import { listButtonsBlock } from './buttons/BottomFlatButtonsList';
import { ButtonsRow } from './buttons/ButtonsRow';
import { qrButtonBlock } from './buttons/FeatureButton';
import { featureButtonsBlock } from './buttons/FeatureButtons';
import { horizontalButtonsBlock } from './buttons/HorizontalBannerButton';
import { historyButtonBlock, pointExchangeButtonBlock, rankDetailButtonBlock } from './buttons/ThinButton';

/** The home's buttons. */
export const buttonBlocks = {
  qr_button: qrButtonBlock,
  horizontal_buttons: horizontalButtonsBlock,
  feature_buttons: featureButtonsBlock,
  list_buttons: listButtonsBlock,
  history_button: historyButtonBlock,
  point_exchange_button: pointExchangeButtonBlock,
  rank_detail_button: rankDetailButtonBlock,
  buttons: block(ButtonsRow),
};
