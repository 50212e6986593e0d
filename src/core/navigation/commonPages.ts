import { ConfigLoader } from '#/core/config/ConfigLoader';
import { R } from '#/resource/registry';

import type { Routes } from './routes';

/** The customer site's page for the chain's editorial content. The request's headers say which content. */
export const contentPageUrl = (): string =>
  `${(ConfigLoader.activeEnv()?.CUSTOMER_URL ?? '').replace(/\/+$/, '')}/views/cms`;

/** The picture that explains the ranks, as parameters of "ImageView". */
export const rankPage = (url: string | undefined, iconName: string = R.IconName.ic_rank): Routes['ImageView'] => ({
  url,
  title: R.I18n.t('rank_detail'),
  iconName,
  textEmpty: R.I18n.t('empty_rank'),
});
