import { R, type AppResources } from '#/resource/registry';

import { animations } from './animations';
import { colors } from './colors';
import { constants } from './constants';
import { dimens } from './dimens';
import { enums } from './enums';
import { fonts } from './fonts';
import { iconNames } from './iconNames';
import { Icon } from './icons/Icon';
import { images } from './images';
import { layout } from './layout';
import { locales } from './locales';

/** The app speaks Japanese whatever the device's language; the English texts fill gaps. */
const catalogue = { fallbacks: true, locale: 'ja-JP' };

// Texts are asked for before the pack is loaded too.
Object.assign(R.I18n, catalogue);

export const resources: AppResources = {
  Icon,
  Colors: colors,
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
};
