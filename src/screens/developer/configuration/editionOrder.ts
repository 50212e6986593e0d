import type { EditionEntry } from './configuration';

/** Sorts the editions by name. The one called `first` comes before all others. */
export function orderEditions(editions: readonly EditionEntry[], first = ''): EditionEntry[] {
  const rank = ({ name }: EditionEntry) => (name.toLowerCase() === first.toLowerCase() ? 0 : 1);
  const compare = (a: string, b: string) => (a < b ? -1 : Number(a > b));
  return [...editions].sort((a, b) => rank(a) - rank(b) || compare(a.name.toLowerCase(), b.name.toLowerCase()));
}

export const findEditions = (editions: readonly EditionEntry[], text: string): EditionEntry[] =>
  editions.filter(({ name }) => name.toLowerCase().includes(text.toLowerCase()));
