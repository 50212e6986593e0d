export type Group<Key, Element> = { key: Key; items: Element[] };

/** A new list without the elements identical to the value. */
export function remove<Element>(list: readonly Element[], value: Element): Element[] {
  return list.filter((element) => element !== value);
}

export function first<Element>(list: readonly Element[]): Element | undefined {
  return list[0];
}

/** Swaps two elements in place. Positions outside the list change nothing. */
export function swap(list: unknown[], i: number, j: number): void {
  const inside = (position: unknown) =>
    Number.isInteger(position) && (position as number) >= 0 && (position as number) < list.length;
  if (inside(i) && inside(j)) [list[i], list[j]] = [list[j], list[i]];
}

/** Replaces each list among the elements with its own elements, one level deep. */
export function flatten<Element>(list: readonly (Element | readonly Element[])[]): Element[] {
  return list.flat() as Element[];
}

/** The rows of a grid of two columns. */
export const pairsOf = <Element>(list: readonly Element[]): Element[][] =>
  Array.from({ length: Math.ceil(list.length / 2) }, (_, row) => list.slice(2 * row, 2 * row + 2));

/** One group for each value of the field, in the order in which the values first appear. */
export function groupBy<Element extends object, Name extends keyof Element>(
  list: readonly Element[],
  name: Name | undefined,
): Group<Element[Name], Element>[] {
  const groups: Group<Element[Name], Element>[] = [];
  if (!name) return groups;
  for (const element of list) {
    const group = groups.find(({ key }) => key === element[name]);
    if (group) group.items.push(element);
    else groups.push({ key: element[name], items: [element] });
  }
  return groups;
}
