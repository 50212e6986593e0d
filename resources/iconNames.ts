import { type AppResources } from '#/resource/registry';

/**
 * Icons that this edition draws with another glyph than the core. The point card keeps the plain rank and history
 * glyphs.
 */
export const iconNames = {
  ic_address_stroke: 'ic_store_10',
  ic_close_popup: 'ic_close_margin',
  ic_search: 'ic_search_02',
  ic_email_start: 'ic_email_02',
  ic_rank: 'ic_rank_02',
  ic_menu: 'ic_menu_02',
  ic_ribbon_coming_soon: 'ic_stamp_comingsoon',
  ic_ribbon_used: 'ic_stamp_used',
  ic_coupon_history: 'ic_history_coupon',
  ic_coupon: 'ic_coupon_13',
  ic_history_point_view: 'ic_history',
  ic_rank_point_view: 'ic_rank',
  ic_home: 'ic_pelorin',
  ic_take_out: 'ic_takeout',
  ic_point: 'ic_point_02',
  ic_history: 'ic_history_02',
  ic_history_point: 'ic_history',
  ic_web: 'ic_trolley',
  ic_qr_code_tip: 'ic_qrcode_02',
  ic_tip: 'ic_tip_staff',
  ic_exchange_sign: 'ic_reward',
  ic_back: 'ic_back',
} satisfies AppResources['IconName'];
