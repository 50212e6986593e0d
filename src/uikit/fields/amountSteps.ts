export interface AmountRange {
  min: number;
  /** Without a maximum there are no steps. */
  max?: number;
  /** Distance between two steps. With 0 there are no steps. */
  unit: number;
}

/** The amount at the start, and after each change of a bound. */
export function firstAmount({ min, max }: AmountRange): number {
  return max !== undefined && max >= min ? min : 0;
}

export function amountSteps({ min, max = -Infinity, unit }: AmountRange): string[] {
  if (unit <= 0 || max < min) return [];
  return Array.from({ length: Math.floor((max - min) / unit) + 1 }, (_, index) => String(min + index * unit));
}

/** The longer the amount, the smaller its digits. */
export function amountFontSize(fontSize: number, amount: number): number {
  const digits = String(amount).length;
  if (digits <= 3) return fontSize;
  return digits < 7 ? fontSize - 6 * (digits - 3) : 24;
}
