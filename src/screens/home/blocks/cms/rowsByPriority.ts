const isWholeNumber = (key: string) => /^(?:0|[1-9]\d*)$/.test(key);

/**
 * Puts contents with the same priority into one row. Rows whose priority is a whole number come first, in ascending
 * order. Rows with other priorities follow, in the order of the contents. At the end, each content without a priority
 * has a row of its own.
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
