const LONGEST = 5;
export const CUT = '...';

/** The letters of a name, to be written from top to bottom; of a long one the first four. */
export function splitName(name: string): string[] {
  const letters = Array.from(name);
  return letters.length > LONGEST ? [...letters.slice(0, LONGEST - 1), CUT] : letters;
}
