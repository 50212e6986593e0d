type Fields = { [name: string]: unknown };

export function copyObject<Value extends object>(record: Value): Value {
  return { ...record };
}

/** Only for trees: copying a value that contains itself would never end. */
export function deepCopyObject<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null) return value;
  if (value instanceof Date) return new Date(value) as Value;
  if (Array.isArray(value)) return value.map(deepCopyObject) as Value;
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, deepCopyObject(field)])) as Value;
}

function isRow(value: unknown): boolean {
  return typeof value === 'object' && value !== null && typeof (value as Fields).isValid === 'function';
}

/** Copies a database row with its linked rows. The copy stays readable when the row changes or is deleted. */
export function cloneDeepRealmObject<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null) return value;
  const copyLinked = (field: unknown) => (isRow(field) ? cloneDeepRealmObject(field) : field);
  if (typeof (value as Fields).map === 'function') {
    return (value as unknown as unknown[]).map((element) => copyLinked(element)) as Value;
  }
  const fields = Object.entries(value).filter(([, field]) => typeof field !== 'function');
  return Object.fromEntries(fields.map(([name, field]) => [name, copyLinked(field)])) as Value;
}

/** A copy without null and undefined fields, at any depth. List elements keep their positions. */
export function removeUndefinedProps<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  if (Array.isArray(value)) return value.map(removeUndefinedProps) as Value;
  const present = Object.entries(value).filter(([, field]) => field !== undefined && field !== null);
  return Object.fromEntries(present.map(([name, field]) => [name, removeUndefinedProps(field)])) as Value;
}
