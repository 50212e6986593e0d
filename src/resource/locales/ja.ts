import { bookingTexts } from '#/resource/locales/ja/bookings';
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
 * The texts that members see. To show nothing, use an empty text: a missing key would show the English one. Some texts
 * begin with a particle, because the screen draws a name, a number or a link right before them.
 */
export const ja = {
  ...messageTexts,
  ...commonTexts,
  ...signInTexts,
  ...pointTexts,
  ...couponTexts,
  ...bookingTexts,
  ...storeTexts,
  ...contentTexts,
  ...settingsTexts,
  ...tipTexts,
  ...memberCardTexts,
  ...deliveryTexts,
};
