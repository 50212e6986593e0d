/** When a block of a home page is hidden. */
export const HiddenWhens = {
  NOT_LOGIN: 'not_login',
  LOGIN: 'login',
} as const;

export type HiddenWhen = (typeof HiddenWhens)[keyof typeof HiddenWhens];

/** Names of the home screen's blocks. The tables in `src/screens/home/blocks/` say what each one draws. */
export type HomeBlockName =
  // Containers
  | 'view'
  | 'scroll_view'
  | 'scroll_layout'
  | 'vertical'
  | 'horizontal'
  | 'expanded'
  | 'center'
  | 'login_condition'
  | 'not_login_condition'
  | 'grid_layout'
  | 'account_grid_layout'
  | 'account_vertical_grid_layout'
  | 'background'
  | 'background_corners'
  | 'divide_line'
  | 'random'
  // Contents
  | 'banner_images'
  | 'slider'
  | 'cms_list'
  | 'cms_list_segment'
  | 'cms_web'
  | 'cms_layout'
  // The member
  | 'required_login'
  | 'customer_info'
  | 'user_point'
  | 'info_row'
  | 'kids_club'
  | 'firework_purchased'
  // Points and visits
  | 'point_info'
  | 'redeem_info'
  | 'valid_date_text'
  | 'visited_count_view'
  | 'currencies_count_view'
  | 'prefix_point_unit_view'
  // The rank
  | 'rank_point'
  | 'rank_info'
  | 'rank_full_info'
  | 'current_rank'
  | 'tier_image'
  | 'banner_rank_view'
  | 'full_rank_status'
  | 'full_rank_info_text'
  | 'progress_bar_straight'
  | 'percent_to_next_rank_text'
  | 'expiration_date_text'
  // Buttons
  | 'qr_button'
  | 'buttons'
  | 'list_buttons'
  | 'feature_buttons'
  | 'horizontal_buttons'
  | 'history_button'
  | 'point_exchange_button'
  | 'rank_detail_button'
  // Member cards, and arrangements of single editions
  | 'subscription_user_info'
  | 'subscription_buttons'
  | 'mivra_point_info_view'
  | 'mivra_buttons_view'
  | 'kellavo_user_info'
  | 'kellavo_buttons';

/** Every block has its own properties. Those listed here hold more nodes, which the block builds itself. */
interface HomeBlockProps<Name> {
  readonly stickyBottomViews?: readonly HomeLayoutNode<Name>[];
  readonly floatingBottomViews?: readonly HomeLayoutNode<Name>[];
  readonly overlapViews?: readonly HomeLayoutNode<Name>[];
  readonly topLeft?: HomeLayoutNode<Name>;
  readonly topRight?: HomeLayoutNode<Name>;
  readonly bottomLeft?: HomeLayoutNode<Name>;
  readonly bottomRight?: HomeLayoutNode<Name>;
  readonly [name: string]: unknown;
}

/** One block of a home page. Code that draws nodes must expect any name, because trees also come from the server. */
export interface HomeLayoutNode<Name = HomeBlockName> {
  name: Name;
  /** Distinguishes siblings with the same name. */
  key?: string | number;
  /** Override the properties from the block's table. */
  props?: HomeBlockProps<Name>;
  hiddenWhens?: readonly HiddenWhen[];
  children?: readonly (HomeLayoutNode<Name> | string)[];
}

/** The page of one home-like tab. Signed-out members see `notlogin`, or `default` if there is none. */
export interface HomeTabLayout {
  default: HomeLayoutNode;
  notlogin?: HomeLayoutNode;
}
