import { commonTexts } from '#/resource/locales/ja/common';
import { contentTexts } from '#/resource/locales/ja/content';
import { couponTexts } from '#/resource/locales/ja/coupons';
import { deliveryTexts } from '#/resource/locales/ja/delivery';
import { memberCardTexts } from '#/resource/locales/ja/memberCards';
import { messageTexts } from '#/resource/locales/ja/messages';
import { pointTexts } from '#/resource/locales/ja/points';
import { settingsTexts } from '#/resource/locales/ja/settings';
import { signInTexts } from '#/resource/locales/ja/signIn';
import { storeTexts } from '#/resource/locales/ja/stores';
import { tipTexts } from '#/resource/locales/ja/tips';

/**
 * The texts that members see. A text that shows nothing is empty here, not left out. Some texts carry on from
 * what the screen draws right before them (a name, a number, a link), so they begin with a particle.
 */
export const ja = {
  ...messageTexts,
  ...commonTexts,
  ...signInTexts,
  ...pointTexts,
  ...couponTexts,
  ...storeTexts,
  ...contentTexts,
  ...settingsTexts,
  ...tipTexts,
  ...memberCardTexts,
  ...deliveryTexts,
};
