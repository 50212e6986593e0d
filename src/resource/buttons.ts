import type { ImageSourcePropType, StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { MenuKey } from '#/resource/enums';
import type { LocaleKey } from '#/resource/locales/locales';

/** One button of a row of filled buttons, as an edition describes it. */
export interface ButtonDescription {
  type?: string;
  /** A locale key. With `phoneMode`, the text itself. */
  title?: string;
  subTitle?: LocaleKey;
  phoneMode?: boolean;
  icon?: string;
  url?: string;
  /** A press opens the external link of this content section. */
  cmsExternalKey?: string;
  /** Invisible, but keeps its place in the row. */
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
 * One button of the home page. Three blocks read the same list, each with its own fields: feature buttons use `type`
 * and `title`, banners use `type` and `image`, and button rows use `action` and `text`.
 */
export interface HomeButtonConfig {
  type?: string;
  action?: string;
  title?: LocaleKey;
  /** A title that is not a locale key. */
  text?: string;
  /** If there is a picture with this name, it is used instead of the glyph. */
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

/** A locale key, or the text itself. */
type Title = { title: LocaleKey; translated?: false } | { title: string; translated: true };

/** One entry of the home page's list of links. */
export type HomeListButtonConfig = Title & {
  type: string;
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
};

/** One feature button of the point card. */
export interface PointCardButton {
  type: string;
  /** Override the properties of the finished button. */
  props?: Readonly<Record<string, unknown>>;
  url?: string;
  cmsExternalKey?: string;
  isHidden?: boolean;
  horizontalPadding?: number;
}

/** A menu entry: one of the app's own with some fields changed, or a new one of the edition, which needs a title. */
export type MenuEntry = (Title | { key: MenuKey; title?: undefined }) & {
  key: string;
  icon?: string;
  routeName?: string;
  /** Opens inside the app if there is neither a callback nor a route. */
  url?: string;
  requireLogin?: boolean;
  callback?: () => void;
};

/** One button above the campaign list. */
export interface CampaignTopButton {
  label: LocaleKey;
  action: string;
  icon?: string;
  iconSize?: number;
  iconColor?: string;
  backgroundColor?: string;
}

/** A picture tile that opens the web site of the retailer with this public name. */
export interface WebsiteTile {
  retailerName: string;
  background: ImageSourcePropType;
  logo?: ImageSourcePropType;
  style?: StyleProp<ViewStyle>;
}
