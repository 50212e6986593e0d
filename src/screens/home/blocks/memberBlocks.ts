import { FireworkView } from '#/uikit/points/FireworkView';

import { block } from './block';
import { bannerRankView } from './member/BannerRankView';
import { currenciesCountView, pointInfo, prefixPointUnitView, visitedCountView } from './member/counts';
import { customerInfo } from './member/CustomerInfoView';
import { expirationDateText, fullRankInfoText, percentToNextRankText } from './member/FullRankInfoText';
import { fullRankStatus } from './member/FullRankStatusView';
import { InfoRow } from './member/InfoRow';
import { kidsClub } from './member/KidsClubView';
import { progressBarStraight } from './member/ProgressBarStraight';
import { RankFullInfo } from './member/RankFullInfo';
import { RankInfo } from './member/RankInfo';
import { rankPoint } from './member/RankPointView';
import { currentRank } from './member/RankText';
import { RedeemInfo } from './member/RedeemInfo';
import { tierImage } from './member/TierImageView';
import { UserPoint } from './member/UserPoint';
import { validDateText } from './member/ValidDateText';

/** Who the member is and where they stand. */
export const memberBlocks = {
  customer_info: customerInfo,
  redeem_info: block(RedeemInfo),
  rank_info: block(RankInfo),
  user_point: block(UserPoint),
  current_rank: currentRank,
  rank_full_info: block(RankFullInfo),
  point_info: pointInfo,
  tier_image: tierImage,
  rank_point: rankPoint,
  info_row: block(InfoRow),
  firework_purchased: block(FireworkView, undefined, FireworkView.hiddenWhens),
  visited_count_view: visitedCountView,
  currencies_count_view: currenciesCountView,
  prefix_point_unit_view: prefixPointUnitView,
  kids_club: kidsClub,
  banner_rank_view: bannerRankView,
  full_rank_status: fullRankStatus,
  progress_bar_straight: progressBarStraight,
  expiration_date_text: expirationDateText,
  percent_to_next_rank_text: percentToNextRankText,
  full_rank_info_text: fullRankInfoText,
  valid_date_text: validDateText,
};
