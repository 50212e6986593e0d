import type { LocaleTable } from '#/resource/locales/locales';

const appName = '焼肉 ペロリン';

/** The texts that this edition changes. All keys and the core's texts are in `src/resource/locales/`. */
export const locales = {
  en: {
    app_name: appName,
    signature: '© Pelorin',
  },
  ja: {
    app_name: appName,
    signature: `© ${appName}`,
    company_name: 'Felvane',
    phone_button: '電話',
    tab_stores: '店舗情報',
    store_detail: '店舗情報',
    tab_web: '通信販売',
    btn_exchange: 'ポイント交換',
    point_history_score_title: '来店回数',
    tip_friend_button: 'ポイントをあげる',
    home_point_exchange: 'ポイント交換',
    warning_when_redeem_from_point_exchange: '※このボタンを押すと取り消しできません',
    redeem_from_point_exchange: 'ポイントを交換する',
  },
} satisfies Record<string, LocaleTable>;
