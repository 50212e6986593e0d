type Colors = Readonly<Record<string, string | undefined>>;

interface Found {
  color: string | undefined;
  /** From the outermost reference only. Those further down the chain are ignored. */
  percentage?: number;
}

/** '@dark.50' gives 50 and '@dark.' gives 0. '@dark' and '@dark.half' give nothing. */
function percentageOf(reference: string): number | undefined {
  const text = reference.split('.')[1];
  const percentage = Number(text ?? NaN);
  return Number.isNaN(percentage) ? undefined : percentage;
}

/** Follows references to the first plain colour. In a circle, it stops at the first reference that it meets again. */
function findPureColor(colors: Colors, name: string, visited: readonly string[] = []): Found {
  const [key = ''] = name.replace('@', '').split('.');
  const color = colors[key];
  if (!color?.startsWith('@') || visited.includes(color)) return { color };
  return {
    color: findPureColor(colors, color, [...visited, color]).color,
    percentage: percentageOf(color),
  };
}

/** Sets the opacity of a '#rrggbb' or '#rrggbbaa' colour. Other values, such as colour words, stay as they are. */
function withOpacity(color: string, percentage: number): string {
  if (!/#[0-9a-f]{6}/i.test(color)) return color;
  const alpha = Math.round((Math.min(Math.max(percentage, 0), 100) * 255) / 100);
  return color.slice(0, 7) + alpha.toString(16).toUpperCase().padStart(2, '0');
}

/** Returns a copy of the table in which all references are resolved. */
export function parseToPureColors<Table extends Colors>(colors: Table): Table {
  const pure: Record<string, string | undefined> = { ...colors };
  for (const [name, value] of Object.entries(colors)) {
    if (!value) continue;
    const { color, percentage } = findPureColor(colors, name);
    pure[name] = color && percentage !== undefined ? withOpacity(color, percentage) : color;
  }
  return pure as Table;
}
