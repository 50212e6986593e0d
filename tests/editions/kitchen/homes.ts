/*
 * Describes two tab layouts as trees of plain nodes, each with a name, optional props and optional
 * children. Nothing is drawn here: the kitchen edition passes home and campaigns on as Layout.home
 * and Layout.cms. Small helpers build the repeating nodes, and their results can be nested like
 * any handwritten node. A block that is not wrapped by named gets no block_ test id from this
 * code.
 */
import { HiddenWhens, type HomeBlockName, type HomeLayoutNode, type HomeTabLayout } from '#/resource/homeLayout';

const { LOGIN, NOT_LOGIN } = HiddenWhens;

/** A block inside a view whose test id contains the block's name, so that roads can find it. */
const named = (name: HomeBlockName, props?: object): HomeLayoutNode => ({
  name: 'view',
  props: { testID: `block_${name}` },
  children: [{ name, props: { ...props } }],
});

/**
 * A column with useRefreshControl off. The caller's style is spread last, so it adds to flex: 0 or
 * overrides it: still(children, framed) gets { flex: 0, gap: 8, padding: 16 }.
 */
const still = (children: HomeLayoutNode[], style: object = {}): HomeLayoutNode => ({
  name: 'vertical',
  props: { useRefreshControl: false, style: { flex: 0, ...style } },
  children,
});
const framed = { gap: 8, padding: 16 };

/**
 * The test id is the same for every button, so a test has to tell them apart by title or order.
 * hiddenWhens lists the states in which a button is left out: of the three in home, a guest gets
 * the first and second, and a signed-in member the second and third.
 */
const button = (title: string, hiddenWhens?: HomeLayoutNode['hiddenWhens']): HomeLayoutNode => ({
  name: 'history_button',
  hiddenWhens,
  props: { title, testID: 'btn_change' },
});

/** Together, the two homes use all blocks that Pelorin leaves out. */
export const home: HomeTabLayout = {
  default: {
    name: 'scroll_layout',
    props: {
      backgroundType: 'background_color',
      stickyBottomViews: [named('qr_button', { invisible: true, type: 'margin_horizontal' })],
      overlapViews: [{ name: 'firework_purchased' }],
    },
    children: [
      named('banner_images'),
      // Three blocks with the same name. Two of them change places at sign-in.
      still([button('ご来店の方へ', [LOGIN]), button('すべての方へ'), button('会員の方へ', [NOT_LOGIN])], framed),
      named('banner_rank_view'),
      {
        name: 'background',
        props: { mode: 'FULL' },
        children: [
          { name: 'background_corners' },
          {
            name: 'account_grid_layout',
            props: {
              topLeft: named('rank_info'),
              topRight: named('redeem_info'),
              bottomLeft: named('full_rank_status'),
              bottomRight: named('visited_count_view'),
              divideRowTypes: ['type_55_space', 'type_55_dynamic_space'],
              containerStyle: { paddingVertical: 64 },
            },
          },
        ],
      },
      named('user_point'),
      {
        name: 'account_vertical_grid_layout',
        props: {
          topLeft: named('currencies_count_view'),
          topRight: named('expiration_date_text'),
          bottomLeft: named('percent_to_next_rank_text'),
          height: 56,
        },
      },
      {
        name: 'login_condition',
        children: [
          {
            name: 'grid_layout',
            children: [named('full_rank_info_text'), named('point_exchange_button')],
          },
          still([named('progress_bar_straight'), named('kids_club'), named('info_row')], framed),
        ],
      },
      named('horizontal_buttons'),
      named('buttons'),
      named('list_buttons'),
      { name: 'cms_list_segment' },
      { name: 'rank_point' },
    ],
  },
};

/**
 * Both trees hold a block_cms_list, but only the default one passes variant: 'row'. In the default
 * tree, one still column sits inside another, so that the height of 560 applies to the two
 * subscription blocks alone and not to the three blocks after them.
 */
export const campaigns: HomeTabLayout = {
  default: {
    name: 'cms_layout',
    children: [
      still([
        still([named('subscription_user_info'), { name: 'subscription_buttons' }], { height: 560 }),
        named('mivra_point_info_view'),
        named('mivra_buttons_view'),
        named('kellavo_user_info'),
      ]),
      { name: 'expanded', children: [named('cms_web'), named('cms_list', { variant: 'row' })] },
      named('kellavo_buttons'),
    ],
  },
  notlogin: {
    name: 'scroll_view',
    children: [
      { name: 'required_login' },
      { name: 'not_login_condition', children: [{ name: 'center', children: [named('random')] }, named('cms_list')] },
    ],
  },
};
