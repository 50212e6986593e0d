import type { en } from '#/resource/locales/en';
import type { ja } from '#/resource/locales/ja';

/** Texts that only editions bring. Callers need a fallback for when there is none. */
type EditionKey =
  | 'contract_item_cancel'
  | 'point_redeemable_text_prefix'
  | 'popup_setting_button'
  | 'register_title'
  | 'warning_when_redeem_hightlight';

type SegmentKey = `parent_segment_ranking_${1 | 2}_label`;

export type LocaleKey = keyof typeof ja | keyof typeof en | SegmentKey | EditionKey;

/** The texts of one language. If a key is missing or undefined, the next language in line answers. */
export type LocaleTable = { [Key in LocaleKey]?: string | undefined };
