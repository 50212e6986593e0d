/** Thousands separators in every number of the text, never behind its decimal point. */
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

/** The value in a fixed number of digits; one that is too long shows as nines. */
export function parsePadStartNumber<Value extends number | string>(value: Value, width = 0): Value | string {
  if (width <= 0) return value;
  const text = String(value);
  return text.length > width ? '9'.repeat(width) : text.padStart(width, '0');
}
