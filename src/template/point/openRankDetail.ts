import { R } from '#/resource/registry';

import { Actions } from './material';

/** Opens the retailer's page about its ranks. */
export function openRankDetail(retailer: { tierInfoUrl?: string } | undefined, iconName = R.IconName.ic_rank): void {
  if (!retailer) return;
  Actions.navigateImageView?.(retailer.tierInfoUrl, R.I18n.t('rank_detail'), iconName, R.I18n.t('empty_rank'));
}
