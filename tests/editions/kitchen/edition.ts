import type { Edition } from '#/app/start/edition';
import { R, type AppResources } from '#/resource/registry';
import { environments } from '#resources/environments';
import { Icon } from '#resources/icons/Icon';
import { images } from '#resources/images';

/**
 * A second chain, made only to run what Pelorin leaves off. Whoever adds a variant that Pelorin does not use
 * switches it on here, so that the roads reach it.
 */
const resources: AppResources = {
  Icon,
  Images: images,
  I18n: { locale: 'ja-JP', fallbacks: true },
  Colors: R.getBaseColors({ primary: '#00695C' }),
  Enums: {
    TAB_POSITION: { HOME: 0, COUPON: 1, POINT: 2, DEFAULT: 2, DEFAULT_NOT_LOGIN: 0 },
    TAB_TITLE: { HOME: 'tab_home', COUPON: 'tab_coupon', POINT: 'tab_point' },
  },
};

export const edition: Edition = { name: 'Kitchen', resources, config: environments };
