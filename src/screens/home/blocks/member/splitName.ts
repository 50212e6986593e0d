const LONGEST = 5;
export const CUT = '...';

/** The letters of a name, for writing it from top to bottom. A long name is cut after four letters. */
export function splitName(name: string): string[] {
  const letters = Array.from(name);
  return letters.length > LONGEST ? [...letters.slice(0, LONGEST - 1), CUT] : letters;
}
