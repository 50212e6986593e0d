import { block } from './block';
import { KellavoButtons } from './cards/KellavoButtons';
import { KellavoUserInfo } from './cards/KellavoUserInfo';
import { MivraButtonsView } from './cards/MivraButtonsView';
import { mivraPointInfoBlock } from './cards/MivraPointInfoView';
import { SubscriptionBottomButtons } from './cards/SubscriptionBottomButtons';
import { SubscriptionUserInfo } from './cards/SubscriptionUserInfo';

/** Larger arrangements, for editions that sell member cards and for single chains. */
export const cardBlocks = {
  subscription_user_info: block(SubscriptionUserInfo),
  subscription_buttons: block(SubscriptionBottomButtons),
  mivra_buttons_view: block(MivraButtonsView),
  mivra_point_info_view: mivraPointInfoBlock,
  kellavo_user_info: block(KellavoUserInfo),
  kellavo_buttons: block(KellavoButtons),
};
