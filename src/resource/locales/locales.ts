import type { en } from '#/resource/locales/en';
import type { ja } from '#/resource/locales/ja';

/** Texts that only an edition brings. Callers look them up and fall back when there is none. */
type EditionKey =
  | 'contract_item_cancel'
  | 'point_redeemable_text_prefix'
  | 'popup_setting_button'
  | 'register_title'
  | 'warning_when_redeem_hightlight';

type SegmentKey = `parent_segment_ranking_${1 | 2}_label`;

export type LocaleKey = keyof typeof ja | keyof typeof en | SegmentKey | EditionKey;

/** One language's texts. A key that it lacks, or holds without a value, is answered by the next language. */
export type LocaleTable = { [Key in LocaleKey]?: string | undefined };
