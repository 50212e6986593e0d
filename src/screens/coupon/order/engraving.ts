/** What the engraver has no type for, and all that is not a whole character. */
const UNKNOWN = /[^\p{L}\p{N}\p{P}\p{Z}\n$^★☆☻♡♥]/gu;

/** In units of UTF-16: a rare character counts for two. */
const LONGEST = 7;

const withoutUnknown = (text: string): string => text.replace(UNKNOWN, '');

/** What stays in the field of what was typed. */
export const engravable = (typed: string): string => withoutUnknown(typed).slice(0, LONGEST);

/** The name as it is ordered: the field's last character may have been cut in the middle. */
export const engravedName = withoutUnknown;
