import { bookingTexts } from '#/resource/locales/ja/bookings';
import { Locales } from '#/resource/locales/languages';
import type { LocaleKey, LocaleTable } from '#/resource/locales/locales';
import { MessageCatalogue, type TextValues } from '#/resource/locales/messageCatalogue';

function catalogue(settings: Partial<MessageCatalogue> = {}): MessageCatalogue {
  return Object.assign(
    new MessageCatalogue(),
    { locale: 'ja-JP', fallbacks: true, missingTranslationPrefix: '! ', translations: Locales },
    settings,
  );
}

describe('the message catalogue', () => {
  test.each<[string, string, LocaleKey, string | undefined]>([
    ['the language of the locale answers', 'ja-JP', 'setting', '設定'],
    ['English answers for what the language lacks', 'ja-JP', 'visit_button', 'Visit'],
    ['a key without a value is passed over', 'pl-PL', 'store_visited_unit', ''],
    ['an empty text is found', 'pl', 'parent_segment_ranking_1_label', ''],
    ['nothing is found for what only other languages hold', 'ja-JP', 'parent_segment_ranking_1_label', undefined],
    ['nothing is found for what an edition may add', 'ja-JP', 'popup_setting_button', undefined],
  ])('%s', (_, locale, key, text) => {
    expect(catalogue({ locale }).lookup(key)).toBe(text);
  });

  test('without fallbacks only the locale itself answers', () => {
    expect(catalogue({ fallbacks: false }).lookup('setting')).toBeUndefined();
    expect(catalogue({ fallbacks: false, locale: 'ja' }).lookup('setting')).toBe('設定');
  });

  test('a missing text shows as marked words, an empty one as nothing', () => {
    expect(catalogue().t('popup_setting_button')).toBe('! popup setting button');
    expect(catalogue().t('target_reach')).toBe('');
  });

  test('words from outside count as a key only when they have a text', () => {
    const known = ['TIMED_OUT', 'UNSUPPORT_MEDIA_TYPE', 'constructor', ''].filter((words) => catalogue().isKey(words));
    expect(known).toEqual(['TIMED_OUT']);
  });

  test.each<[string, LocaleKey, TextValues, string]>([
    ['ja-JP', 'main_remain_rank_up_point', { 0: 120, 1: 'P' }, 'ランクアップまであと 120P'],
    ['pl-PL', 'year_month_day', { year: 2024, month: '03', day: '05' }, '05/03/2024'],
    ['ja-JP', 'point_history_give_des', { name: "$&$'{{id}}", id: 7 }, "$&$'{{id}}さん（ID 7）へのプレゼント"],
    ['ja-JP', 'coupon_store_time', {}, '有効期限：[missing {{time}}]'],
  ])('%s: the values of %s are put in as they are', (locale, key, values, text) => {
    expect(catalogue({ locale }).t(key, values)).toBe(text);
  });

  test('a text changed in its table counts at once', () => {
    const ja: LocaleTable = { btn_update: 'old' };
    const texts = catalogue({ translations: { ja } });
    ja.btn_update = 'new';
    expect(texts.t('btn_update')).toBe('new');
  });
});

/** The values that the screens fill in. A text may use fewer. With any other name in a text, members see a gap. */
const suppliedValues: Partial<Record<LocaleKey, string>> = {
  btn_social_sign_in: 'type',
  title_social_at_welcome: 'social',
  title_social_rules: 'social',
  NEED_CONFIRM_PASSWORD: 'email',
  NEED_CONFIRM_CONNECT_EMAIL: 'email',
  PASSWORD_NEED_FOR_CONFIRM_CREDENTIALS: 'email',
  privacy_and_policy_confirm: 'privacy policy',
  search_alert_ask_access_location_title: 'app_name',
  search_alert_ask_turn_on_location_title: 'app_name',
  year_month_day: 'year month day',
  year_month_day_shorten: 'year month day',
  month_day: 'month day',
  year_month: 'year month',
  point_expired_date: 'year month day hour minutes',
  enabled_from: 'day',
  enabled_to: 'day',
  next_rank_hint: 'value rank action condition',
  next_rank_hint_without_expiration: 'value rank action',
  highest_rank_hint: 'value action condition',
  keep_rank_view: 'value rank remain',
  expiration_date_rank: 'value',
  purchase_amount: 'value',
  purchase_count: 'value',
  spend_amount: 'value',
  remain_point: 'value',
  stamps_collected: 'page count target',
  title_current_rank: 'value',
  title_valid_date: 'fromto',
  main_remain_rank_up_point: '0 1',
  main_remain_rank_up_purchase_amount: '0',
  main_remain_rank_up_purchase_count: '0',
  main_remain_rank_up_rank_achieved: '0',
  customer_name_id: 'id',
  link_takes_points_title: 'amount',
  password_rule: 'length',
  exchange_missing: 'amount',
  exchange_done: 'reward',
  link_takes_points: 'store',
  header_tier: 'tierName',
  point_history_header_tier: 'tierName',
  point_history_score_title: 'value',
  point_history_third_title: 'value',
  point_history_receive_des: 'name id',
  point_history_give_des: 'name id',
  used_coupon_redeem: 'value',
  number_of_available_stores: 'num',
  grant_limit_per_account: 'no',
  grant_limit_per_coupon: 'no',
  grant_limit_per_account_and_store: 'no',
  booking_booked: 'time',
  booking_refused: 'time',
  booking_stuck: 'time',
  booking_lost: 'time',
  use_booked: 'time',
  use_refused: 'time',
  use_stuck: 'time',
  use_lost: 'time',
  visit_booked: 'time',
  visit_refused: 'time',
  exchange_booked: 'time',
  exchange_refused: 'time',
  gift_booked: 'time',
  gift_refused: 'time',
  booking_gift: 'name value',
  booking_order_of: 'name',
  booking_thank_you_to: 'store',
  booking_payment_of: 'name',
  booking_visit_at: 'store',
  booking_points_at: 'store value',
  booking_gift_to: 'name value',
  coupon_store_time: 'time',
  coupon_use_done: 'name',
  coupon_store_name: 'name',
  coupon_redeem_description: 'value',
  lottery_coupon_use: 'value',
  coupon_used_at_once: 'quantity',
  coupon_discount_amount_per_usage: 'value',
  coupon_min_spent_per_discount_amount: 'value',
  value_for_tablet: 'value',
  popup_order_tong_content: 'value',
  popup_order_coupon_delivery: 'value',
  title_redeem_popup: 'retailer store',
  couponTitle: 'retailer store',
  warning_when_redeem: 'warning_when_redeem_hightlight',
  drovane_passport_buy: 'value',
  comming_after: 'value',
  member_use_count: 'value',
  use_button_title: 'product',
  use_button_title_invalid: 'product',
  memberCardUseDescription: 'time',
  contract_application_date: 'date',
  contract_latest_renew_date: 'date',
  contract_cancel_auto_renew: 'date',
  contract_amount: 'amount suffix',
  amount_value: 'amount',
  memberCardPrice: 'price subfix',
  tavi_pay_subtitle: 'value',
  tip_error: 'value unit',
  tip_unknown: 'value',
  tip_open: 'value',
  tip_current_point: 'value unit',
  coin_rate: 'value',
  coin_rate_input: 'value',
  coin_min_max: 'min max',
  coin_limited: 'coin',
  coin_deposit_sucess: 'value',
  coin_exchange_estimate: 'value',
  delivery_time_waiting: 'waiting',
  detail_ranking_schedule_full: 'hour minutes',
  detail_ranking_schedule_short: 'hour',
};

test.each(Object.entries(Locales))('%s: no text asks for a value that its screen does not supply', (_, table) => {
  const gaps = Object.entries(table).filter(([key, text]) => {
    const names = suppliedValues[key as LocaleKey]?.split(' ') ?? [];
    // If braces are left after all values are filled in, a placeholder is misspelt.
    return /[{}]/.test(names.reduce((rest, name) => rest.replaceAll(`{{${name}}}`, ''), text ?? ''));
  });
  expect(gaps).toEqual([]);
});

/** The red banner at the lower edge cuts what does not fit into two lines. */
test.each<LocaleKey>([
  'coupon_use_unknown',
  'coupon_order_unknown',
  'booking_unknown',
  'booking_open',
  'booking_not_noted',
  'booking_slow',
])('the banner has room for the whole %s', (key) => {
  expect(Locales.ja[key]!.length).toBeLessThanOrEqual(36);
});

test('English also tells all that there is to tell about money and points', () => {
  const missing = Object.keys(bookingTexts).filter((key) => Locales.en[key as LocaleKey] === undefined);
  expect(missing).toEqual([]);
});
