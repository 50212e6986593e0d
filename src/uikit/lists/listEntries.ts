import { shallowEqual } from '#/core/utils/comparison';

export interface ListSection<Row> {
  key: string;
  rows: readonly Row[];
}

/** An entry of the list: the header of a section, or a row with its position in the section. */
export type ListEntry<Row, Section> = { key: string; section: Section } | { key: string; row: Row; index: number };

export function entriesOf<Row, Section extends ListSection<Row>>(
  sections: readonly Section[],
  keyOf: (row: Row) => string | number,
): ListEntry<Row, Section>[] {
  return sections.flatMap((section) => [
    { key: section.key, section },
    ...rowEntries(section.rows, keyOf, section.key),
  ]);
}

/** The section is part of the key, because a record can occur in several sections. */
export function rowEntries<Row>(rows: readonly Row[], keyOf: (row: Row) => string | number, sectionKey = '') {
  return rows.map((row, index) => ({ key: `${sectionKey}/${keyOf(row)}`, row, index }));
}

/**
 * Returns the new entries, but keeps each old one that is equal, and the whole old list if nothing has changed. Screens
 * create new lists of the same records at every render, and all rows would render again with them.
 */
export function keepEqual<Row, Section>(
  before: ListEntry<Row, Section>[],
  now: ListEntry<Row, Section>[],
): ListEntry<Row, Section>[] {
  const kept = now.map((entry, index) => {
    const old = before[index];
    return old?.key === entry.key && shallowEqual(old, entry) ? old : entry;
  });
  return kept.length === before.length && kept.every((entry, index) => entry === before[index]) ? before : kept;
}
