import { shallowEqual } from '#/core/utils/comparison';

export interface ListSection<Row> {
  key: string;
  rows: readonly Row[];
}

/** A line of the list: the header of a section, or a row with its place in the section. */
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

/** The same record may stand in several sections. */
export function rowEntries<Row>(rows: readonly Row[], keyOf: (row: Row) => string | number, sectionKey = '') {
  return rows.map((row, index) => ({ key: `${sectionKey}/${keyOf(row)}`, row, index }));
}

/**
 * The new entries, but each one that says the same as before is the old object, and so is the whole list if nothing
 * has changed: screens make new lists of the same records whenever they are drawn.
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
