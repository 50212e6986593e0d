import type { LocaleKey, LocaleTable } from '#/resource/locales/locales';

export type TextValues = Readonly<Record<string, string | number>>;

/** The last fallback, whatever the locale. */
const lastLanguage = 'en';

/** Stands in for a missing text. */
const wordsOf = (key: string): string => key.replaceAll('_', ' ').replace(/([a-z])([A-Z])/g, '$1 $2');

/**
 * Finds the text of a key in the current locale. The settings are plain fields, because `R.load` copies an edition's
 * settings onto them. `translations` is the live table, not a copy, so changed texts take effect at once.
 */
export class MessageCatalogue {
  locale: string = lastLanguage;
  /** Whether to fall back to the wider locale ("ja" for "ja-JP") and then to English. */
  fallbacks = false;
  missingTranslationPrefix = '';
  translations: Readonly<Record<string, LocaleTable>> = {};

  /** Matches a placeholder. The first group is its name. */
  readonly placeholder = /\{\{([^{}]+)\}\}/g;

  currentLocale(): string {
    return this.locale;
  }

  /**
   * The key's text with its placeholders filled. A missing text has a stand-in, so that the gap is seen on the screen.
   */
  t(key: LocaleKey, values: TextValues = {}): string {
    const text = this.lookup(key);
    if (text === undefined) return this.missingTranslationPrefix + wordsOf(key);
    return text.replace(this.placeholder, (marker, name: string) => String(values[name] ?? `[missing ${marker}]`));
  }

  /** The stored text, or undefined if no language has one. An empty text counts as a text. */
  lookup(key: LocaleKey): string | undefined {
    for (const locale of this.chain()) {
      const text = this.translations[locale]?.[key];
      if (typeof text === 'string') return text;
    }
    return undefined;
  }

  /** Whether a word from outside, such as an error code of the platform, is a key with a text. */
  isKey(words: string): words is LocaleKey {
    return this.lookup(words as LocaleKey) !== undefined;
  }

  private chain(): string[] {
    if (!this.fallbacks) return [this.locale];
    const parts = this.locale.split('-');
    return [...parts.map((_, dropped) => parts.slice(0, parts.length - dropped).join('-')), lastLanguage];
  }
}
