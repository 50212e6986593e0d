/** Adds thousands separators to every number in the text, but not after a decimal point. */
function groupDigits(value: number | string): string {
  return String(value).replace(
    /(\d+)(\.\d+)?/g,
    (_number, whole: string, decimals = '') => whole.replace(/\B(?=(\d{3})+$)/g, ',') + decimals,
  );
}

export function getMoneyFormat(value: unknown): string | null {
  return typeof value === 'number' || typeof value === 'string' ? groupDigits(value) : null;
}

export function formatPoint(value: number | string): string {
  return groupDigits(value);
}

/** The value with a fixed number of digits. A value that is too long is shown as nines. */
export function parsePadStartNumber<Value extends number | string>(value: Value, width = 0): Value | string {
  if (width <= 0) return value;
  const text = String(value);
  return text.length > width ? '9'.repeat(width) : text.padStart(width, '0');
}
