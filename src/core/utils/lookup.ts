/** Name of the first field with exactly this value, such as a tab's name from its position. */
export function getKeyFromValue<Name extends string>(
  record: Readonly<Partial<Record<Name, unknown>>> | undefined | null,
  value: unknown,
): Name | undefined {
  return (Object.keys(record ?? {}) as Name[]).find((name) => record?.[name] === value);
}

/** The value at a path such as "user.accounts[0].id". Undefined if the path leads nowhere. */
export function valueAtPath(record: unknown, path: string): unknown {
  const names = path.split(/[.[\]]/).filter((name) => name !== '');
  return names.reduce<unknown>((value, name) => {
    if (value === undefined || value === null) return undefined;
    return (value as { [field: string]: unknown })[name];
  }, record);
}

/** Whether there is a value at the path. Null counts as a value. */
export function checkTypeOfData(record: unknown, path: string): boolean {
  return valueAtPath(record, path) !== undefined;
}
