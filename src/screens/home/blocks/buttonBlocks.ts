import { block } from './block';
import { listButtons } from './buttons/BottomFlatButtonsList';
import { ButtonsRow } from './buttons/ButtonsRow';
import { qrButton } from './buttons/FeatureButton';
import { featureButtons } from './buttons/FeatureButtons';
import { horizontalButtons } from './buttons/HorizontalBannerButton';
import { historyButton, pointExchangeButton, rankDetailButton } from './buttons/ThinButton';

/** What members press on the home. */
export const buttonBlocks = {
  qr_button: qrButton,
  horizontal_buttons: horizontalButtons,
  feature_buttons: featureButtons,
  list_buttons: listButtons,
  history_button: historyButton,
  point_exchange_button: pointExchangeButton,
  rank_detail_button: rankDetailButton,
  buttons: block(ButtonsRow),
};
