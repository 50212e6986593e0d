import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { nameOfError } from './failure';

/** Turns any failure into a text for the member. */
export const ErrorMessageFactory = {
  /**
   * The text for the error, or only its locale key with `translate` off. Error names that the Japanese table lacks
   * get a general text, because they are not written for members.
   */
  get(error?: unknown, translate = true): string {
    const name = nameOfError(error) as LocaleKey;
    const key = typeof R.Locales.ja[name] === 'string' ? name : 'UNSPECIFIED_ERROR';
    return translate ? R.I18n.t(key) : key;
  },
};
