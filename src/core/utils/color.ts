function channels(color: string): [number, number, number] {
  const pair = (index: number) => parseInt(color.slice(1 + index * 2, 3 + index * 2), 16);
  return [pair(0), pair(1), pair(2)];
}

/** Reads only the first six digits. The colour is opaque if `alpha` is absent or 0. */
export function hexToRGB(color: string, alpha?: number): string {
  const values = channels(color).join(', ');
  return alpha ? `rgba(${values}, ${alpha})` : `rgb(${values})`;
}

const roundToHundredths = (value: number) => Math.round(value * 100) / 100;

/** The colour with the given alpha, times the colour's own if it has one. Null unless it has 6 or 8 digits. */
export function hexToRgbA(color: string, alpha: number): string | null {
  if (!/^#([0-9a-f]{6}|[0-9a-f]{8})$/i.test(color)) return null;
  const own = color.length === 9 ? roundToHundredths(parseInt(color.slice(7), 16) / 255) : undefined;
  return `rgba(${[...channels(color), own === undefined ? alpha : roundToHundredths(alpha * own)].join(',')})`;
}
