/** Side of a tile in pixels. */
const SIDE = 256;

/**
 * A pseudo-random number for a place. It is always the same, so neighbouring tiles agree on the street between them.
 */
function scatter(...values: number[]): number {
  let hash = 2166136261;
  for (const value of values) hash = Math.imul(hash ^ value, 16777619);
  hash ^= hash >>> 15;
  return ((Math.imul(hash, 2246822519) >>> 0) % 1000) / 1000;
}

/** A tile of an invented town. It needs no map service, and still shows that the map moves and zooms. */
export function mapTile(zoom: number, x: number, y: number): string {
  const block = SIDE / 4;
  const shapes: string[] = [];
  for (let column = 0; column < 4; column++) {
    for (let row = 0; row < 4; row++) {
      const kind = scatter(zoom, x * 4 + column, y * 4 + row);
      const color = kind < 0.08 ? '#d5e8cc' : kind < 0.12 ? '#cfe3ee' : kind < 0.5 ? '#f1ede6' : '#f6f3ed';
      shapes.push(`<path fill="${color}" d="M${column * block} ${row * block}h${block}v${block}h-${block}z"/>`);
    }
  }
  for (let line = 0; line <= 4; line++) {
    // Both neighbours draw half of a street on the edge between them.
    const width = (index: number, turn: number) => (scatter(zoom, index, turn) < 0.25 ? 12 : 5);
    const at = line * block;
    shapes.push(
      `<path stroke="#fff" stroke-width="${width(x * 4 + line, 1)}" d="M${at} 0v${SIDE}"/>`,
      `<path stroke="#fff" stroke-width="${width(y * 4 + line, 2)}" d="M0 ${at}h${SIDE}"/>`,
    );
  }
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}">${shapes.join('')}</svg>`;
}
