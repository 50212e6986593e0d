import type { LocaleKey, LocaleTable } from '#/resource/locales/locales';

export type TextValues = Readonly<Record<string, string | number>>;

/** The language that answers last, whatever the locale. */
const lastLanguage = 'en';

/**
 * Finds the text of a key in the current locale. The settings are plain fields, since an edition's settings are
 * copied onto them, and `translations` is the very table that overrides change, so they count at once.
 */
export class MessageCatalogue {
  locale: string = lastLanguage;
  /** Whether the wider forms of the locale ("ja" for "ja-JP") and the last language answer too. */
  fallbacks = false;
  /** What stands for a text that no table holds: words made from the key, or the key as it is. */
  missingBehavior: 'guess' | 'key' = 'guess';
  missingTranslationPrefix = '';
  translations: Readonly<Record<string, LocaleTable>> = {};

  /** Matches each placeholder of a text; the first group is its name. */
  readonly placeholder = /\{\{([^{}]+)\}\}/g;

  currentLocale(): string {
    return this.locale;
  }

  /** The key's text with its placeholders filled; never nothing, so a forgotten text is seen on the screen. */
  t(key: LocaleKey, values: TextValues = {}): string {
    const text = this.lookup(key);
    if (text === undefined) return this.missingTranslationPrefix + this.standIn(key);
    return text.replace(this.placeholder, (marker, name: string) => String(values[name] ?? `[missing ${marker}]`));
  }

  /** The key's text as stored, or nothing when no table holds it. An empty text is a text. */
  lookup(key: LocaleKey): string | undefined {
    for (const locale of this.chain()) {
      const text = this.translations[locale]?.[key];
      if (typeof text === 'string') return text;
    }
    return undefined;
  }

  /** Whether words from outside, such as the platform's error code, are a key that has a text. */
  isKey(words: string): words is LocaleKey {
    return this.lookup(words as LocaleKey) !== undefined;
  }

  private chain(): string[] {
    if (!this.fallbacks) return [this.locale];
    const parts = this.locale.split('-');
    return [...parts.map((_, dropped) => parts.slice(0, parts.length - dropped).join('-')), lastLanguage];
  }

  private standIn(key: string): string {
    if (this.missingBehavior === 'key') return key;
    return key.replaceAll('_', ' ').replace(/([a-z])([A-Z])/g, '$1 $2');
  }
}
