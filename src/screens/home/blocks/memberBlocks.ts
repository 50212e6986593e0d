import { FireworkView } from '#/uikit/points/FireworkView';
import { KidsClubView } from '#/uikit/points/KidsClubView';

import { block } from './block';
import { bannerRankViewBlock } from './member/BannerRankView';
import {
  currenciesCountViewBlock,
  pointInfoBlock,
  prefixPointUnitViewBlock,
  visitedCountViewBlock,
} from './member/counts';
import { customerInfoBlock } from './member/CustomerInfoView';
import { expirationDateTextBlock, fullRankInfoTextBlock, percentToNextRankTextBlock } from './member/FullRankInfoText';
import { fullRankStatusBlock } from './member/FullRankStatusView';
import { InfoRow } from './member/InfoRow';
import { progressBarStraightBlock } from './member/ProgressBarStraight';
import { RankFullInfo } from './member/RankFullInfo';
import { RankInfo } from './member/RankInfo';
import { rankPointBlock } from './member/RankPointView';
import { currentRankBlock } from './member/RankText';
import { RedeemInfo } from './member/RedeemInfo';
import { tierImageBlock } from './member/TierImageView';
import { UserPoint } from './member/UserPoint';
import { validDateTextBlock } from './member/ValidDateText';

/** The member's name, points and rank. */
export const memberBlocks = {
  customer_info: customerInfoBlock,
  redeem_info: block(RedeemInfo),
  rank_info: block(RankInfo),
  user_point: block(UserPoint),
  current_rank: currentRankBlock,
  rank_full_info: block(RankFullInfo),
  point_info: pointInfoBlock,
  tier_image: tierImageBlock,
  rank_point: rankPointBlock,
  info_row: block(InfoRow),
  firework_purchased: block(FireworkView, undefined, FireworkView.hiddenWhens),
  visited_count_view: visitedCountViewBlock,
  currencies_count_view: currenciesCountViewBlock,
  prefix_point_unit_view: prefixPointUnitViewBlock,
  kids_club: block(KidsClubView),
  banner_rank_view: bannerRankViewBlock,
  full_rank_status: fullRankStatusBlock,
  progress_bar_straight: progressBarStraightBlock,
  expiration_date_text: expirationDateTextBlock,
  percent_to_next_rank_text: percentToNextRankTextBlock,
  full_rank_info_text: fullRankInfoTextBlock,
  valid_date_text: validDateTextBlock,
};
