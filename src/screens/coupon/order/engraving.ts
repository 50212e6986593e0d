/** Characters that cannot be engraved, and halves of characters. */
const UNKNOWN = /[^\p{L}\p{N}\p{P}\p{Z}\n$^★☆☻♡♥]/gu;

/** In UTF-16 units: rare characters count as two. */
const LONGEST = 7;

const withoutUnknown = (text: string): string => text.replace(UNKNOWN, '');

/** The part of the typed text that the field keeps. */
export const engravable = (typed: string): string => withoutUnknown(typed).slice(0, LONGEST);

/** The name to order. Drops the last character if the field's limit has cut it in half. */
export const engravedName = withoutUnknown;
