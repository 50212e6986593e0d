import { en } from '#/resource/locales/en';
import { ja } from '#/resource/locales/ja';
import type { LocaleTable } from '#/resource/locales/locales';
import { pl } from '#/resource/locales/pl';
import { zh } from '#/resource/locales/zh';

export type Language = 'en' | 'ja' | 'zh' | 'pl';

/** The texts of every language. Editions and remote overrides change them in place. */
export const Locales: Record<Language, LocaleTable> = { en, ja, zh, pl };
