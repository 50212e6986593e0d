const WIDE = /[\u3000-\u30FF\uFF00-\uFFEF\u4E00-\u9FAF\u2605\u2606\u2190-\u2195\u203B]/;
const KANJI_OR_KANA = /[\u3040-\u30FF\u3400-\u4DBF\u4E00-\u9FFF\uF900-\uFAFF\uFF66-\uFF9F\u3131-\uD79D]/;

/** A character's width, where a lower-case letter is 1, and by how much it exceeds 1. */
function measure(character: string): { width: number; extra: number } {
  if (WIDE.test(character)) return { width: 2, extra: 1 };
  if (/[A-Z]/.test(character)) return { width: 1.5, extra: 0.5 };
  return /[0-9]/.test(character) ? { width: 1.2, extra: 0.2 } : { width: 1, extra: 0 };
}

/**
 * Shortens a text to the display width of `limit` lower-case letters. In a run of wide characters, every second one
 * counts as 1, so that half of `limit` characters remain.
 */
export function ellipsisString(text: string, limit: number, suffix: string): string {
  let width = 0;
  let extra = 0;
  let afterWide = false;
  for (const character of text.slice(0, limit).split('')) {
    const measured = measure(character);
    const wide = measured.width === 2;
    width += wide && afterWide ? 1 : measured.width;
    extra += wide && afterWide ? 0 : measured.extra;
    afterWide = wide && !afterWide;
  }
  return width < limit ? text : text.slice(0, Math.trunc(limit - extra)) + suffix;
}

/** The digits of a text, including the full-width digits of Japanese keyboards. */
export const digitsOf = (text: string): string => text.normalize('NFKC').replace(/\D/g, '');

/** A code as screen readers should say it: digit by digit, not as one large number. */
export const spelled = (code: string): string => [...code].join(' ');

export function hasKanji(text: string): boolean {
  return KANJI_OR_KANA.test(text);
}
