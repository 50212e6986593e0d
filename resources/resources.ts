import { R, type AppResources } from '#/resource/registry';

import { animations } from './animations';
import { colors, unreadColors } from './colors';
import { constants } from './constants';
import { dimens } from './dimens';
import { enums } from './enums';
import { fonts } from './fonts';
import { iconNames } from './iconNames';
import { Icon } from './icons/Icon';
import { images } from './images';
import { layout } from './layout';
import { locales } from './locales';

/** The app is in Japanese, whatever the device's language. English texts fill the gaps. */
const catalogue = { fallbacks: true, locale: 'ja-JP' };

// Some texts are shown before the pack is loaded.
Object.assign(R.I18n, catalogue);

export const resources = {
  Icon,
  Colors: { ...colors, ...unreadColors },
  Images: images,
  I18n: catalogue,
  Fonts: fonts,
  Dimens: dimens,
  Enums: enums,
  Layout: layout,
  Locales: locales,
  Animation: animations,
  Constants: constants,
  IconName: iconNames,
} satisfies AppResources;
