const isWholeNumber = (key: string) => /^(?:0|[1-9]\d*)$/.test(key);

/**
 * Contents of one priority stand side by side. Rows with whole numbers come first, in their order, then the others as
 * they were met, and last each content without a priority in a row of its own.
 */
export function rowsByPriority<Item extends { priority?: number | null }>(items: readonly Item[]): Item[][] {
  const rows = new Map<string, Item[]>();
  const singles: Item[][] = [];
  for (const item of items) {
    const key = item.priority === undefined || item.priority === null ? undefined : String(item.priority);
    const row = key === undefined ? undefined : rows.get(key);
    if (key === undefined) singles.push([item]);
    else if (row) row.push(item);
    else rows.set(key, [item]);
  }
  const keys = [...rows.keys()];
  const ordered = [
    ...keys.filter(isWholeNumber).sort((a, b) => Number(a) - Number(b)),
    ...keys.filter((key) => !isWholeNumber(key)),
  ];
  return [...ordered.flatMap((key) => [rows.get(key) ?? []]), ...singles];
}
