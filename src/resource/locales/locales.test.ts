/*
 * Checks the lookup and filling of texts in `MessageCatalogue`, then the language tables
 * themselves. The catalogue tests build a fresh instance each time, mostly over the real
 * `Locales`, so rewording a text quoted here breaks them. The later tests compare placeholders
 * between languages, limit the length of banner texts and require English booking texts. The
 * banner test finds its keys by reading the sources under `src`, so it depends on how calls are
 * written and on the working directory.
 */
import { readdirSync, readFileSync } from 'node:fs';

import { bookingTexts } from '#/resource/locales/ja/bookings';
import { Locales } from '#/resource/locales/languages';
import type { LocaleKey, LocaleTable } from '#/resource/locales/locales';
import { MessageCatalogue, type TextValues } from '#/resource/locales/messageCatalogue';

/**
 * `settings` is copied last, so a test overrides just the fields it names.
 */
function catalogue(settings: Partial<MessageCatalogue> = {}): MessageCatalogue {
  return Object.assign(
    new MessageCatalogue(),
    { locale: 'ja-JP', fallbacks: true, missingTranslationPrefix: '! ', translations: Locales },
    settings,
  );
}

describe('the message catalogue', () => {
  // For "pl-PL" the languages are tried in the order pl-PL, pl, en. An undefined value is passed
  // over, but an empty text ends the search.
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
    // Without fallbacks the only table tried is "ja-JP", and `Locales` has just "ja".
    expect(catalogue({ fallbacks: false }).lookup('setting')).toBeUndefined();
    expect(catalogue({ fallbacks: false, locale: 'ja' }).lookup('setting')).toBe('設定');
  });

  test('a missing text shows as marked words, an empty one as nothing', () => {
    expect(catalogue().t('popup_setting_button')).toBe('! popup setting button');
    expect(catalogue().t('target_reach')).toBe('');
  });

  test('words from outside count as a key only when they have a text', () => {
    // 'constructor' is inherited by every plain object, so a mere check for presence would accept
    // it. `lookup` wants a string and finds a function.
    const known = ['TIMED_OUT', 'UNSUPPORT_MEDIA_TYPE', 'constructor', ''].filter((words) => catalogue().isKey(words));
    expect(known).toEqual(['TIMED_OUT']);
  });

  // In a replacement string, `$&` and `$'` would be expanded; `t` passes a function, whose result
  // goes in literally. It also replaces in one pass, so the `{{id}}` inside the name stays.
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
    // A table of its own keeps the change away from the shared `Locales`.
    const texts = catalogue({ translations: { ja } });
    ja.btn_update = 'new';
    expect(texts.t('btn_update')).toBe('new');
  });
});

test.each(Object.entries(Locales))('%s: texts ask for no other values than those of another language', (_, table) => {
  const { placeholder } = new MessageCatalogue();
  const other = table === Locales.ja ? Locales.en : Locales.ja;
  const valuesIn = (text = '') => text.match(placeholder) ?? [];
  const gaps = Object.entries(table).filter(([key, text = '']) => {
    // If the other language lacks the key, the text is compared with itself and only the check for
    // stray braces can fail.
    const supplied = [...valuesIn(other[key as LocaleKey] ?? text), '{{app_name}}'];
    // Braces that are left belong to a misspelt placeholder.
    return valuesIn(text).some((value) => !supplied.includes(value)) || /[{}]/.test(text.replace(placeholder, ''));
  });
  expect(gaps).toEqual([]);
});

/** All that `Toast.tell` says. The outcomes of bookings reach it through variables. */
function toldTexts(): string[] {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((name) => /\.tsx?$/.test(name));
  // Only a key in single quotes right after `tell(` is found. Keys passed in variables have to be
  // listed in `outcomes` by hand.
  const calls = files.flatMap((name) => [...readFileSync(`src/${name}`, 'utf8').matchAll(/\btell\('(\w+)'/g)]);
  const outcomes = ['coupon_order_unknown', 'booking_unknown', 'booking_open', 'booking_not_noted'];
  return [...calls.map(([, key = '']) => key), ...outcomes];
}

/** The banner has two lines. On a small phone with large letters, they hold no more, and after two seconds it is gone. */
test('what the banner says is short enough to be read', () => {
  // A key without a Japanese text counts as length 0 and passes. `booking_open` has 23 characters,
  // so it fits.
  const isLong = (key: string) => (Locales.ja[key as LocaleKey] ?? '').length > 26;
  expect(toldTexts().filter(isLong)).toEqual([]);
});

test('English also tells all that there is to tell about money and points', () => {
  // Only undefined counts as missing, so an empty English text is accepted. English is the last
  // fallback: without it, a language lacking the key would show marked words.
  const missing = Object.keys(bookingTexts).filter((key) => Locales.en[key as LocaleKey] === undefined);
  expect(missing).toEqual([]);
});
