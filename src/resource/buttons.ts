import type { ImageSourcePropType, StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { LocaleKey } from '#/resource/locales/locales';

/** One button of a row of filled buttons, as an edition describes it. */
export interface ButtonDescription {
  type?: string;
  /** A locale key; the text itself with `phoneMode`. */
  title?: string;
  subTitle?: LocaleKey;
  phoneMode?: boolean;
  icon?: string;
  url?: string;
  /** The content section whose outside link a press opens. */
  cmsExternalKey?: string;
  /** Keeps its place in the row, but is not seen. */
  isHidden?: boolean;
  isDisabled?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  iconSize?: number;
  fontSize?: number;
  boldStyle?: TextStyle;
  wrapTextStyle?: ViewStyle;
}

/**
 * One button of the home page. Three blocks read the same list and each its own fields: `type` with `title`
 * the feature buttons, `type` with `image` the banners, `action` with `text` the button rows.
 */
export interface HomeButtonConfig {
  type?: string;
  action?: string;
  title?: LocaleKey;
  /** A title shown as it is. */
  text?: string;
  /** A picture of that name wins over the glyph. */
  icon?: string;
  icColor?: string;
  textColor?: string;
  color?: string;
  fontSize?: number;
  iconSize?: number;
  /** Key of a picture of the edition. */
  image?: string;
  imageUrl?: string;
  imageSize?: { width: number; height: number };
  style?: StyleProp<ViewStyle>;
  padding?: number;
  /** The tab that the action 'change_tab' opens. */
  tabIndex?: number;
  requireLogin?: boolean;
  cmsExternalKey?: string;
  url?: string;
  openInApp?: boolean;
}

/** One entry of the home page's list of links. */
export interface HomeListButtonConfig {
  type: string;
  /** A locale key; the text itself with `translated`. */
  title: string;
  translated?: boolean;
  icon?: string;
  icColor?: string;
  requireLogin?: boolean;
  url?: string;
  headers?: Record<string, string>;
  useTopBar?: boolean;
  hideMainTopView?: boolean;
  cmsType?: string;
  imageUrl?: string;
  textEmpty?: LocaleKey;
}

/** One feature button of the point card. */
export interface PointCardButton {
  type: string;
  /** Laid over the built button. */
  props?: Readonly<Record<string, unknown>>;
  url?: string;
  cmsExternalKey?: string;
  isHidden?: boolean;
  horizontalPadding?: number;
}

/** An entry of a menu: one that the app knows with some of its fields changed, or one of the edition's own. */
export interface MenuEntry {
  key: string;
  /** Without one the key names the text. */
  title?: LocaleKey;
  icon?: string;
  routeName?: string;
  /** Opened as a page inside the app when there is neither callback nor route. */
  url?: string;
  requireLogin?: boolean;
  callback?: () => void;
}

/** One button above the campaign list. */
export interface CampaignTopButton {
  label: LocaleKey;
  action: string;
  icon?: string;
  iconSize?: number;
  iconColor?: string;
  backgroundColor?: string;
}

/** A picture tile that opens the web site of the retailer of that public name. */
export interface WebsiteTile {
  retailerName: string;
  background: ImageSourcePropType;
  logo?: ImageSourcePropType;
  style?: StyleProp<ViewStyle>;
}
