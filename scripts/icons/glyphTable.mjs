// All glyphs of this edition's icon font: the name, and how it is drawn. A name keeps its code point, wherever it
// stands in this table.
import { mark as brand } from '../brand.mjs';
import { box, cut, disc, fill, join, mdi, place, stroke } from './outline.mjs';

/**
 * Lips and tongue are merged first, so that they leave the bowl as one hole.
 */
const smile = join(stroke(brand.smile, brand.smileWidth), fill(brand.tongue));
const steam = brand.steam.map((line) => stroke(line, brand.steamWidth));
/**
 * The steam is added after the cut, so the smile takes nothing from it.
 */
const mark = join(cut(fill(brand.bowl), smile), ...steam);

/** A picture with a small sign at its lower right, with clear space around the sign. */
const signed = (picture, sign, scale = 0.5) =>
  join(cut(place(picture, 0.92, 11, 11), disc(17.5, 17.5, 6.9)), place(sign, scale, 17.6, 17.6));
/**
 * The hands are a hole in a solid disc. As a sign at half size the disc has a radius of 5.5, which
 * leaves a gap of about 1.4 inside the cleared circle of 6.9.
 */
const clock = cut(disc(12, 12, 11), stroke('M12 5.4V12.6L16.4 15', 2.6));
/**
 * This scale multiplies with the one given to signed: 1.15 * 0.52 makes the heart about 0.6 of its
 * size in the collection.
 */
const heart = place(mdi('heart'), 1.15);
const swap = place(mdi('swap-horizontal-bold'), 1.15);

/**
 * The head is an arc of radius 8.4 around (12, 9.6), and the tip is at (12, 22.8). Pictures and
 * holes for the pin are centred on the head, not on the grid.
 */
const pinShape = fill(
  'M12 1.2A8.4 8.4 0 0 0 3.6 9.6C3.6 15.4 12 22.8 12 22.8S20.4 15.4 20.4 9.6A8.4 8.4 0 0 0 12 1.2Z',
);
/**
 * The inner shape has the same centre and a radius of 6.7, so the wall is 8.4 - 6.7 = 1.7 thick
 * around the head.
 */
const pinHollow = cut(
  pinShape,
  fill('M12 2.9A6.7 6.7 0 0 0 5.3 9.6C5.3 13.6 10 18.6 12 20.5C14 18.6 18.7 13.6 18.7 9.6A6.7 6.7 0 0 0 12 2.9Z'),
);
/**
 * The plain marker is an outline with the picture standing inside it, 24 * 0.42 = 10.08 wide at
 * most.
 */
const pin = (picture) => join(pinHollow, place(picture, 0.42, 12, 9.7));
/**
 * The selected marker is the reverse: a solid pin with the picture as a hole, slightly larger at
 * 0.5.
 */
const pinSelected = (picture) => cut(pinShape, place(picture, 0.5, 12, 9.7));

/** Characters in single strokes on a field of 100 by 100, for the stamps. */
const characters = {
  済: [
    'M9 10L22 20',
    'M4 36L17 46',
    'M5 92L24 62',
    'M61 3V17',
    'M33 18H95',
    'M80 20Q68 42 30 52',
    'M44 22Q60 44 97 52',
    'M45 56V70Q45 86 34 96',
    'M80 56V97',
    'M46 66H79',
    'M46 80H79',
  ],
  終: [
    'M24 4L9 26L24 34',
    'M38 18L10 52L38 47',
    'M23 54V97',
    'M11 66L5 84',
    'M35 64L41 80',
    'M63 4Q56 24 42 38',
    'M60 19H88Q78 50 42 64',
    'M56 30Q74 54 98 62',
    'M64 64L80 71',
    'M58 81L82 94',
  ],
  近: [
    'M83 5Q66 13 46 15V40Q45 58 35 70',
    'M47 37H95',
    'M72 38V74',
    'M10 8L23 20',
    'M4 40H22V72Q34 90 97 90',
    'M22 73L4 92',
  ],
  日: ['M20 6H80V95H20Z', 'M20 50H80'],
  休: ['M32 3Q22 32 3 50', 'M21 32V97', 'M36 30H97', 'M66 4V97', 'M64 32Q54 62 35 78', 'M68 32Q78 62 98 78'],
};
/**
 * Maps a character from its field of 100 by 100 to a square of the given size with its upper left
 * corner at (x, y). The numbers in the path text are replaced before the lines are stroked, so the
 * width is in grid units and does not shrink with the size. The pattern reads whole numbers and
 * capital letters: the strokes must use absolute commands without decimals, and no arcs, whose
 * radii and flags would be moved like points.
 */
const character = (name, x, y, size, width) =>
  join(
    ...characters[name].map((line) =>
      stroke(
        line.replace(/([A-Z])?(-?\d+)(?:[ ,](-?\d+))?/g, (_, letter = '', first, second) => {
          // With x = 5 and size = 14, the 9 of M9 10 becomes 5 + 0.09 * 14 = 6.26.
          const across = (value) => (x + (value / 100) * size).toFixed(2);
          const down = (value) => (y + (value / 100) * size).toFixed(2);
          // V carries a lone y value, which would otherwise be taken for an x.
          if (letter === 'V') return `V${down(first)}`;
          // H has no second number and ends after its x. Later pairs of a Q have no letter and get
          // the empty one, so both pairs of a curve are mapped. Z has no number and stays as it
          // is.
          return letter + across(first) + (second === undefined ? '' : ` ${down(second)}`);
        }),
        width,
      ),
    ),
  );
/**
 * The wall is 11.5 - 10.1 = 1.4 thick, the same as that of the frame below.
 */
const ring = cut(disc(12, 12, 11.5), disc(12, 12, 10.1));
const frame = cut(box(0.6, 0.6, 22.8, 22.8, 3), box(2, 2, 20, 20, 1.8));
/**
 * The outer outline of the frame, but filled, for signs that are cut out instead of added.
 */
const plate = box(0.6, 0.6, 22.8, 22.8, 3);
/**
 * Centres one character on the grid: at size 14 it starts at 12 - 7 = 5 and ends at 19.
 */
const single = (name, size = 14) => character(name, 12 - size / 2, 12 - size / 2, size, 1.15);

/** The stamps of the sister chains: a scalloped seal with the chain's sign. */
const seal = cut(
  join(
    disc(12, 12, 10),
    ...Array.from({ length: 12 }, (_, i) =>
      disc(12 + 9.6 * Math.cos((i * Math.PI) / 6), 12 + 9.6 * Math.sin((i * Math.PI) / 6), 2.3),
    ),
  ),
  cut(disc(12, 12, 9.3), disc(12, 12, 8.1)),
);
/** The marks of the sister chains: a disc with the chain's sign. */
const badge = (sign) => cut(disc(12, 12, 11), sign);

/**
 * A string names an icon of the collection, and a function returns a shape when the build calls
 * it. The key is both the glyph's name and what its code point is remembered by, so a renamed key
 * gets a new code. The position in the table matters only for the numbering of names that have no
 * code yet.
 */
export const glyphTable = {
  // The arms and the stem are two lines that meet at (12, 12.6), where their strokes merge into a
  // Y.
  ic_yelvo: () => badge(stroke('M7.4 7L12 12.6L16.6 7M12 12.6V17.6', 2.4)),
  ic_perunda: () => badge(join(stroke('M9 18V6.6H12.4A3.3 3.3 0 0 1 12.4 13.4H9', 2.4))),
  ic_sorvix: () =>
    badge(stroke('M16 8.4C14.4 5.8 8.2 6 8.4 9.2C8.6 12.6 15.8 11.2 15.8 14.8C15.8 18.2 9.4 18.4 7.8 15.6', 2.4)),
  // The middle peak stops at 10.4, below the arms at 8. The strokes are a little thinner than in
  // the other badges.
  ic_vavev: () => badge(stroke('M6.8 8L9.8 16L12 10.4L14.2 16L17.2 8', 2.2)),
  // Hands out the shared shape itself. That is harmless to the other glyphs because toFontPath,
  // place, join and cut work on copies.
  ic_pelorin: () => mark,
  // Here the mark is a hole, and since the smile is a hole in the mark, it shows as a filled shape
  // again.
  ic_logo: () => cut(disc(12, 12, 11.6), place(mark, 0.66, 12, 11.6)),
  ic_logo_0: () => join(ring, place(mark, 0.64, 12, 11.6)),
  ic_logo_drawer_menu: () => cut(plate, place(mark, 0.74, 12, 11.8)),
  // At 0.56 the mark's square is 13.44 wide and ends near x = 13.5. The two lines start at 15.6,
  // or at 14.6 with their round ends.
  ic_logo_horizontal: () => join(place(mark, 0.56, 6.8, 12), stroke('M15.6 10H22.6M15.6 14.4H20.6', 2)),
  // The circle cleared from the mark has a radius of 6.6 and the coin one of 5.4, so a gap of 1.2
  // separates them.
  ic_logo_point: () =>
    join(
      cut(place(mark, 0.9, 10.8, 11), disc(18, 18, 6.6)),
      cut(disc(18, 18, 5.4), stroke('M16.9 20.8V15.4H18.5A1.6 1.6 0 0 1 18.5 18.7H17', 1.3)),
    ),

  ic_stamp_used: () => join(ring, single('済')),
  ic_stamp_expired: () => join(frame, single('終')),
  // The two characters stand side by side, from 3 to 11.4 and from 13 to 21.4. Being smaller than
  // a single one, they have thinner strokes.
  ic_stamp_comingsoon: () =>
    join(
      cut(box(0.2, 5, 23.6, 14, 3), box(1.6, 6.4, 20.8, 11.2, 1.8)),
      character('近', 3, 7.9, 8.4, 1),
      character('日', 13, 7.9, 8.4, 1),
    ),
  ic_stamp_outofservice: () => cut(disc(12, 12, 11.6), single('休', 13.4)),
  ic_ribbon_used: () => cut(disc(12, 12, 11.6), single('済', 13.6)),
  // The ring is 11.5 - 9.4 = 2.1 thick, as is the slash. The slash's ends lie about 9.6 from the
  // centre, within the ring, so the two merge without a gap.
  ic_ribbon_not_available: () => join(cut(disc(12, 12, 11.5), disc(12, 12, 9.4)), stroke('M5.2 5.2L18.8 18.8', 2.1)),
  ic_stamp_used_varnesk: () => cut(plate, single('済')),
  ic_stamp_expired_varnesk: () => cut(plate, single('終')),
  // The sign is cut from the inner disc of the seal, which has a radius of 8.1, so a sign must
  // stay within that.
  ic_stamp_pristel: () => cut(seal, fill('M12 6.6L16.6 12L12 17.4L7.4 12Z')),
  // Cutting out a ring leaves a dot of radius 2.4 standing in the middle.
  ic_stamp_holdrim: () => cut(seal, cut(disc(12, 12, 5), disc(12, 12, 2.4))),
  ic_stamp_hollun: () => cut(seal, fill('M13.6 7A5.2 5.2 0 1 0 17 14.2A4.6 4.6 0 0 1 13.6 7Z')),
  ic_stamp_default: () => cut(seal, place(mark, 0.5, 12, 11.6)),
  ic_stamp: 'postage-stamp',
  ic_cachet: 'stamper',

  ic_back: () => stroke('M15 4.6L7.6 12L15 19.4', 2.2),
  ic_back_fat: () => stroke('M14.6 4.8L7.4 12L14.6 19.2', 3.6),
  // The mirror image of ic_back: each x is 24 minus the one there, as 24 - 7.6 = 16.4. Change both
  // together.
  ic_next: () => stroke('M9 4.6L16.4 12L9 19.4', 2.2),
  ic_next_to: () => stroke('M4 12H20M13.6 5.6L20 12L13.6 18.4', 2.2),
  ic_plus: () => stroke('M12 4.6V19.4M4.6 12H19.4', 2.2),
  ic_minus: () => stroke('M4.6 12H19.4', 2.2),
  ic_close: () => stroke('M5.4 5.4L18.6 18.6M18.6 5.4L5.4 18.6', 2.2),
  // The smaller cross leaves about 7 units free on each side, against about 4.3 for ic_close.
  ic_close_margin: () => stroke('M8 8L16 16M16 8L8 16', 1.9),
  ic_clear: 'close-circle',
  ic_check: () => stroke('M4.4 12.8L9.6 18L19.8 6.8', 2.2),
  ic_check_fat: () => stroke('M4.6 12.8L9.6 17.8L19.4 7', 3.8),
  ic_checked: 'checkbox-marked',
  ic_uncheck: 'checkbox-blank-outline',
  ic_menu: () => stroke('M4 6H20M4 12H20M4 18H20', 2.2),
  ic_menu_02: () => stroke('M4 6H20M4 12H14M4 18H20', 2.6),
  ic_alert: 'alert-circle-outline',
  ic_information: 'information-outline',
  ic_qna: 'help-circle-outline',
  ic_qna_02: 'chat-question-outline',
  ic_chat: 'chat-processing-outline',
  ic_contact_us: 'headset',
  ic_setting: 'cog-outline',
  ic_setting_02: 'cog',
  ic_trash: 'trash-can-outline',
  ic_edit: 'pencil-outline',
  ic_share: 'share-variant-outline',
  ic_refresh: 'refresh',
  ic_refresh_02: 'cached',
  ic_reload: 'restart',
  ic_eye_on: 'eye-outline',
  ic_eye_off: 'eye-off-outline',
  ic_notification: 'bell-outline',
  ic_push_notification: 'bell-ring-outline',
  ic_stat_ic_notification: 'bell',

  ic_search: 'magnify',
  // The lens is drawn as two half circles, because an SVG arc that ends where it starts draws
  // nothing. The handle starts within the lens's stroke, so both merge.
  ic_search_02: () =>
    join(stroke('M3.6 10.4A6.8 6.8 0 1 0 17.2 10.4A6.8 6.8 0 1 0 3.6 10.4Z', 2.6), stroke('M15.6 15.6L20.6 20.6', 3.2)),
  ic_search_03: 'account-search-outline',
  ic_search_04: 'map-search-outline',
  ic_search_id: 'card-search-outline',
  ic_search_unresult: 'magnify-close',

  ic_home: 'home',
  ic_home_origin: 'home-outline',
  ic_store: 'storefront-outline',
  ic_store_origin: 'store-outline',
  ic_store_home: 'home-group',
  ic_store_favorite: () => signed(mdi('storefront-outline'), heart, 0.52),
  ic_category_default: 'storefront',
  ic_category_restaurant: 'silverware-fork-knife',
  ic_category_coffee: 'coffee-outline',
  ic_category_salon: 'content-cut',
  ic_address: 'home-map-marker',
  ic_store_10: 'map-marker-outline',
  ic_location: 'map-marker-radius-outline',
  ic_user_location: 'map-marker-account-outline',
  ic_user_unlocation: 'map-marker-off-outline',
  ic_check_in: 'map-marker-check-outline',
  ic_map: 'map-outline',
  ic_route: 'directions',
  ic_gps: 'crosshairs',
  ic_gps_active: 'crosshairs-gps',
  ic_gps_inactive: 'crosshairs-off',
  ic_marker: () => cut(pinShape, disc(12, 9.6, 3.2)),
  // The disc shrinks with the picture's scale: 7 * 0.42 gives a dot with a radius of about 2.9.
  ic_marker_none: () => pin(disc(12, 12, 7)),
  // Two nested cuts: the ring between 2.4 and 4.6 becomes the hole, and the dot inside it stays
  // filled.
  ic_marker_none_selected: () => cut(pinShape, cut(disc(12, 9.6, 4.6), disc(12, 9.6, 2.4))),
  ic_marker_restaurant: () => pin(mdi('silverware-fork-knife')),
  ic_marker_restaurant_selected: () => pinSelected(mdi('silverware-fork-knife')),
  ic_marker_coffee: () => pin(mdi('coffee')),
  ic_marker_coffee_selected: () => pinSelected(mdi('coffee')),
  ic_marker_salon: () => pin(mdi('content-cut')),
  ic_marker_salon_selected: () => pinSelected(mdi('content-cut')),
  // The Japanese postal mark, two bars and a stem that starts at the lower one.
  ic_zip_code: () => stroke('M5 4.6H19M4 10.4H20M12 10.4V20.4', 2.4),
  ic_earth: 'earth',
  ic_web: 'web',

  ic_coupon: 'ticket-outline',
  ic_coupon_13: 'ticket-percent-outline',
  ic_coupon_origin: 'ticket-percent',
  ic_coupon_history: () => signed(mdi('ticket-outline'), clock),
  ic_history_coupon: () => signed(mdi('ticket-percent'), clock),
  ic_redeem: 'ticket-confirmation-outline',
  ic_available: 'clock-check-outline',
  ic_expiration: 'timer-sand',
  ic_time: 'clock-outline',
  ic_history: 'history',
  ic_history_02: 'clipboard-text-clock-outline',
  ic_history_usage: 'receipt-text-clock-outline',
  ic_history_subscription: () => signed(mdi('card-account-details-outline'), clock),
  ic_appointment_history: 'calendar-clock-outline',
  ic_booking: 'calendar-check-outline',
  ic_reserve: 'calendar-edit-outline',
  ic_dayoff: 'calendar-remove-outline',
  ic_birth: 'cake-variant-outline',

  ic_point: 'alpha-p-circle-outline',
  ic_point_02: 'alpha-p-circle',
  ic_point_origin: 'hand-coin-outline',
  ic_earned: 'plus-circle-outline',
  ic_lost: 'minus-circle-outline',
  ic_revoke: 'undo-variant',
  ic_bonus: 'party-popper',
  ic_exchange: 'swap-horizontal',
  ic_exchange_sign: 'swap-horizontal-circle-outline',
  ic_exchange_reward: () => signed(mdi('gift-outline'), swap, 0.55),
  ic_reward: 'gift-open-outline',
  ic_gift: 'gift-outline',
  ic_cms_gift: 'gift',
  ic_present: 'wallet-giftcard',
  ic_rank: 'crown-outline',
  ic_rank_02: 'crown',
  ic_rank_03: 'trophy-outline',
  ic_rank_detail: 'medal-outline',
  ic_rankup: 'arrow-up-bold-circle-outline',
  ic_ranktop: 'podium-gold',
  ic_tier_default: 'shield-star-outline',
  ic_belt_default: 'seal',
  ic_star: 'star',
  ic_favorite: 'heart',
  ic_tip_friend: 'account-heart-outline',
  ic_tip_staff: 'hand-heart-outline',

  ic_bill: 'receipt-text-outline',
  ic_bill_exchange: 'cash-sync',
  ic_bill_total: 'cash-register',
  ic_payment: 'credit-card-outline',
  ic_description: 'text-box-outline',
  ic_contract: 'file-sign',
  ic_term: 'file-document-multiple-outline',
  ic_privacy: 'shield-lock-outline',
  ic_pass: 'key-outline',
  ic_pin: 'dialpad',

  ic_qr_code: 'qrcode',
  ic_qrcode_02: 'qrcode-edit',
  ic_qrcode_06: 'line-scan',
  ic_scan_qr_code: 'qrcode-scan',
  // The sign is a coin with the letter P as a hole, drawn at full size and halved by signed.
  ic_point_qr_code: () =>
    signed(mdi('qrcode'), cut(disc(12, 12, 11), stroke('M9.4 18V7H13A3.2 3.2 0 0 1 13 13.6H9.6', 2.6))),
  ic_qr_code_tip: () => signed(mdi('qrcode'), heart, 0.52),

  ic_name: 'account-outline',
  ic_avatar_default: 'account-circle',
  ic_member: 'account-star-outline',
  ic_member_card: 'card-account-details-outline',
  ic_member_card_origin: 'card-account-details-star-outline',
  ic_staff: 'account-tie-outline',
  ic_maid: 'account-tie-hat-outline',
  ic_recruit: 'account-plus-outline',
  ic_gender: 'gender-male-female',
  ic_kidsclub: 'teddy-bear',
  ic_subscription: 'card-bulleted-outline',
  ic_button_subscription: 'calendar-sync-outline',
  ic_button_packs: 'layers-triple-outline',
  ic_button_use: 'gesture-tap-button',
  ic_pack: 'cards-outline',
  ic_box: 'package-variant-closed',

  ic_call: 'phone',
  ic_phone: 'cellphone',
  ic_email: 'email-outline',
  ic_email_02: 'email',
  ic_email_start: 'email-edit-outline',
  ic_email_read: 'email-check-outline',
  ic_mail_to: 'email-arrow-right-outline',
  ic_big_mail: 'email-fast-outline',
  ic_inbox: 'email-open-outline',
  ic_inbox_origin: 'inbox-arrow-down-outline',
  ic_campaign: 'bullhorn-outline',
  ic_campaign_origin: 'bullhorn',
  ic_campaign_03: 'newspaper-variant-outline',
  ic_catalog: 'book-open-page-variant-outline',

  ic_camera: 'camera-outline',
  ic_camera_05: 'camera-burst',
  ic_camera_rotate: 'camera-flip-outline',
  ic_image: 'image-outline',
  ic_library: 'image-multiple-outline',
  ic_placeholder: 'image-off-outline',

  ic_order: 'clipboard-list-outline',
  ic_order_02: 'room-service-outline',
  ic_take_out: 'food-takeout-box-outline',
  ic_takeout: 'food-takeout-box',
  ic_take_out_origin: 'food-outline',
  ic_take_out_delivery: 'moped-outline',
  ic_delivery: 'truck-delivery-outline',
  ic_delivery_06: 'home-import-outline',
  ic_delivery_truck: 'truck-fast-outline',
  ic_online_shop: 'shopping-outline',
  ic_online_shop_origin: 'shopping',
  ic_trolley: 'cart-outline',
  ic_web_shop: 'basket-outline',
  // Two arms that start at the same point and mirror each other about x = 12, so a change to one
  // needs its counterpart in the other.
  ic_tong: () =>
    stroke(
      'M12 3.4C9.4 8 7 12.6 6.4 17.4C6.2 19.4 8 20.6 9.6 20.4M12 3.4C14.6 8 17 12.6 17.6 17.4C17.8 19.4 16 20.6 14.4 20.4',
      2.2,
    ),
  ic_empty: 'bowl-outline',

  ic_apple: 'apple',
  ic_google: 'google',
  ic_facebook: 'facebook',
  ic_instagram: 'instagram',
  // The letters are holes in the speech bubble. They stand close together, about 2.2 between
  // neighbouring lines, so strokes much wider than 1.05 would run into each other.
  ic_line: () =>
    cut(
      fill(
        'M12 2C6 2 1.2 5.9 1.2 10.7C1.2 15 5 18.6 10.1 19.3C11.4 19.6 11 20.6 10.7 22.3C10.7 22.9 11.1 22.9 11.6 22.6C14 21.4 22.8 16.8 22.8 10.7C22.8 5.9 18 2 12 2Z',
      ),
      stroke('M5.5 8.4V12.8H7.6M9.8 8.4V12.8M12 12.8V8.4L14.6 12.8V8.4M19 8.4H16.8V12.8H19M16.8 10.6H18.8', 1.05),
    ),
  ic_texture_01: 'texture',
  ic_texture_02: 'grid',
  ic_tree: 'pine-tree',
};
