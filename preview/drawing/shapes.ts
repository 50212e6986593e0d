/** Small drawing kit for the preview's pictures. Each function returns a piece of SVG. */

let seed = 1;
/** Sets the seed of `random`, so that a picture looks the same after every run. */
export const plant = (value: number): void => {
  // The seed belongs to the whole module. Planting it affects every later call of `random`, in
  // whichever picture that happens.
  seed = value;
};
/**
 * Each call moves the shared seed one step, so adding or removing a call shifts all values drawn
 * after it. With seed 7142 the next seed is 120035594, a share of about 0.056, and random(18, 50)
 * gives about 19.8. The product stays far below 2^53, so the arithmetic is exact.
 */
export function random(from = 0, to = 1): number {
  seed = (seed * 16807) % 2147483647;
  return from + (seed / 2147483647) * (to - from);
}

/**
 * Calls `draw` in order of the index, which callers with random numbers rely on. A count of 0
 * gives an empty string.
 */
export const repeat = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

const point = (x: number, y: number) => `${x.toFixed(1)} ${y.toFixed(1)}`;

/** A closed, soft outline around the origin. `wobble` makes it uneven. */
export function blob(width: number, height: number, wobble: number, corners = 9): string {
  // Corners are spread evenly over an ellipse and then pulled inwards, never outwards, so the
  // shape stays within `width` by `height`. A wobble of 0.14 leaves each corner at 86 to 100% of
  // its distance.
  const points = Array.from({ length: corners }, (_, index) => {
    const angle = (index / corners) * Math.PI * 2;
    const reach = 1 - random(0, wobble);
    return [(Math.cos(angle) * width * reach) / 2, (Math.sin(angle) * height * reach) / 2] as const;
  });
  // The index wraps around, so with nine corners at(9) is the first corner again and at(10) the
  // second.
  const at = (index: number) => points[(index + corners) % corners] ?? ([0, 0] as const);
  let path = '';
  for (let index = 0; index < corners; index++) {
    const [x, y] = at(index);
    const [nextX, nextY] = at(index + 1);
    // Curves start and end halfway between two corners and use the corner itself only as control
    // point. Neighbouring curves therefore share a direction where they meet, which leaves no
    // kink. The last one ends where the first began.
    const middle = point((x + nextX) / 2, (y + nextY) / 2);
    path += index === 0 ? `M${middle}` : '';
    const [farX, farY] = at(index + 2);
    path += `Q${point(nextX, nextY)} ${point((nextX + farX) / 2, (nextY + farY) / 2)}`;
  }
  return `${path}Z`;
}

/**
 * SVG applies the transforms from right to left: the content is scaled, then turned around its own
 * origin, then moved. Content should therefore be drawn around (0, 0).
 */
export const place = (x: number, y: number, turn: number, content: string, scale = 1): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${content}</g>`;

/**
 * A picture that uses one of these ids must contain this block once. The `shadow` filter has a
 * wider area than the default so that the blurred edge is not cut off. The gradients are relative
 * to the shape they fill, so they suit any size.
 */
export const DEFS = `<defs>
  <filter id="shadow" x="-30%" y="-30%" width="160%" height="160%">
    <feDropShadow dx="0" dy="6" stdDeviation="7" flood-color="#1a0d06" flood-opacity=".45"/></filter>
  <filter id="soft"><feGaussianBlur stdDeviation="14"/></filter>
  <filter id="haze"><feGaussianBlur stdDeviation="3"/></filter>
  <radialGradient id="light" cx=".35" cy=".2" r=".95"><stop offset="0" stop-color="#ffe3b8" stop-opacity=".38"/>
    <stop offset=".6" stop-color="#ffe3b8" stop-opacity="0"/><stop offset="1" stop-color="#120704" stop-opacity=".5"/></radialGradient>
  <linearGradient id="beef" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#d8544a"/><stop offset="1" stop-color="#a3211f"/></linearGradient>
  <linearGradient id="tongue" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#f0a49a"/><stop offset="1" stop-color="#cf6a62"/></linearGradient>
  <linearGradient id="offal" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#fbe5d8"/><stop offset="1" stop-color="#e2a894"/></linearGradient>
  <linearGradient id="beer" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ffc93c"/><stop offset="1" stop-color="#e08a08"/></linearGradient>
  <radialGradient id="china" cx=".4" cy=".35" r=".75"><stop offset="0" stop-color="#ffffff"/><stop offset=".8" stop-color="#f0e8de"/><stop offset="1" stop-color="#cfc1b2"/></radialGradient>
  <radialGradient id="slate" cx=".4" cy=".3" r=".8"><stop offset="0" stop-color="#4a403b"/><stop offset="1" stop-color="#1d1613"/></radialGradient>
</defs>`;

/** A table of boards, seen from above. */
export function table(width: number, height: number, light: string, dark: string): string {
  // Four boards share the height. At 400 each is 100 high, and its grain lines start 4 to 96 below
  // its top, clear of the seams. The T in their path mirrors the first bend, which gives each line
  // a wave.
  const board = height / 4;
  return `<rect width="${width}" height="${height}" fill="${light}"/>${repeat(4, (index) => {
    const top = index * board;
    const grain = repeat(11, () => {
      const y = top + random(4, board - 4);
      const bend = random(-7, 7);
      return `<path d="M0 ${y.toFixed(1)}Q${width / 3} ${(y + bend).toFixed(1)} ${width / 1.6} ${y.toFixed(1)}T${width} ${(y + bend).toFixed(1)}"
        stroke="${dark}" stroke-opacity="${random(0.12, 0.4).toFixed(2)}" stroke-width="${random(0.8, 2.6).toFixed(1)}" fill="none"/>`;
    });
    return `<rect y="${top}" width="${width}" height="${board}" fill="${dark}" fill-opacity="${random(0, 0.16).toFixed(2)}"/>${grain}
      <path d="M0 ${top}H${width}" stroke="${dark}" stroke-width="3" stroke-opacity=".7"/>`;
  })}`;
}

/**
 * The shadow sits on a group around the disc alone, so the thin inner ring casts none.
 */
export const plate = (radius: number, fill = 'url(#china)'): string =>
  `<g filter="url(#shadow)"><circle r="${radius}" fill="${fill}"/></g>
   <circle r="${radius * 0.76}" fill="none" stroke="#000" stroke-opacity=".1" stroke-width="3"/>`;

export const tray = (width: number, height: number, fill = 'url(#slate)', corner = 16): string =>
  `<g filter="url(#shadow)"><rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="${corner}" fill="${fill}"/></g>`;

/**
 * Counts on for as long as the program runs, so each slice gets its own clip id. With a shared id,
 * slices in one picture would be cut to the outline of the first.
 */
let clips = 0;
/** A slice of marbled meat. It is drawn horizontally: turn it with `place`. */
export function slice(width: number, height: number, fill = 'url(#beef)', fat = 10): string {
  // The outline is made once and used for the fill, the clip and the rim. A second call of `blob`
  // would draw new random numbers and give a shape that does not match.
  const outline = blob(width, height, 0.14);
  const id = `clip${++clips}`;
  // Veins start anywhere in the bounding box and may run past the meat. The clip below cuts them
  // off.
  const veins = repeat(fat, () => {
    const x = random(-width / 2, width / 2);
    const y = random(-height / 2, height / 2);
    return `<path d="M${point(x, y)}q${point(random(-20, 20), random(-16, 16))} ${point(random(14, 44), random(-18, 18))}t${point(random(10, 34), random(-14, 14))}"
      stroke="#ffe6da" stroke-width="${random(1.2, 4.6).toFixed(1)}" stroke-linecap="round" stroke-opacity=".85" fill="none"/>`;
  });
  // The shadow is outside the clipped group, since the clip would remove it. The rim is inside, so
  // only the inner half of its 7 pixel stroke shows.
  return `<g filter="url(#shadow)"><path d="${outline}" fill="${fill}"/></g><clipPath id="${id}"><path d="${outline}"/></clipPath>
    <g clip-path="url(#${id})">${veins}<path d="${outline}" fill="none" stroke="#fff0e4" stroke-width="7" stroke-opacity=".75"/>
    <ellipse cx="${-width * 0.16}" cy="${-height * 0.2}" rx="${width * 0.26}" ry="${height * 0.12}" fill="#fff" opacity=".2"/></g>`;
}

export const leaf = (size: number, color = '#5d8a3a'): string =>
  `<path d="M0 ${-size}C${size * 0.8} ${-size * 0.5} ${size * 0.7} ${size * 0.6} 0 ${size}C${-size * 0.7} ${size * 0.6} ${-size * 0.8} ${-size * 0.5} 0 ${-size}Z" fill="${color}"/>
   <path d="M0 ${-size * 0.8}V${size * 0.9}" stroke="#fff" stroke-opacity=".4" stroke-width="2"/>`;

/**
 * Eight segments turned by 45 degrees each fill the circle, and their narrow inner ends leave a
 * small gap at the centre.
 */
export const lemon = (radius: number): string =>
  `<circle r="${radius}" fill="#f4c20d"/><circle r="${radius * 0.86}" fill="#fff6c8"/>${repeat(8, (index) =>
    place(
      0,
      0,
      index * 45,
      `<path d="M0 ${-radius * 0.1}L${radius * 0.26} ${-radius * 0.72}Q0 ${-radius * 0.9} ${-radius * 0.26} ${-radius * 0.72}Z" fill="#f9dc4a"/>`,
    ),
  )}`;

/**
 * The size limits where the centres fall, so a ring can reach slightly over the edge. About 60% of
 * the rings get the darker green.
 */
export const scallions = (count: number, width: number, height: number): string =>
  repeat(count, () => {
    const x = random(-width / 2, width / 2).toFixed(1);
    const y = random(-height / 2, height / 2).toFixed(1);
    return `<circle cx="${x}" cy="${y}" r="${random(3, 6).toFixed(1)}" fill="none" stroke="${random() > 0.4 ? '#7fb04a' : '#d7ebb6'}" stroke-width="3"/>`;
  });

/**
 * `size` is half the height of the body, and the glow reaches 1.7 times that far. The glow needs
 * the `soft` filter, so the picture must contain DEFS.
 */
export const lantern = (size: number, color: string, mark: string): string =>
  `<circle r="${size * 1.7}" fill="#ffb347" opacity=".35" filter="url(#soft)"/>
   <ellipse rx="${size * 0.72}" ry="${size}" fill="${color}"/>${repeat(5, (index) => {
     const y = -size * 0.7 + index * size * 0.35;
     return `<path d="M${-size * 0.66} ${y}Q0 ${y + 6} ${size * 0.66} ${y}" stroke="#000" stroke-opacity=".16" stroke-width="2" fill="none"/>`;
   })}
   <rect x="${-size * 0.36}" y="${-size * 1.1}" width="${size * 0.72}" height="${size * 0.2}" rx="3" fill="#2a1a12"/>
   <rect x="${-size * 0.36}" y="${size * 0.9}" width="${size * 0.72}" height="${size * 0.2}" rx="3" fill="#2a1a12"/>
   <text y="${size * 0.3}" text-anchor="middle" font-size="${size * 0.85}" font-weight="900" fill="#fff7ea">${mark}</text>`;

/**
 * `y` is the baseline of the text, not its top. The content goes into the SVG as it is, so
 * characters such as & or < have to be escaped by the caller.
 */
export const words = (x: number, y: number, size: number, content: string, more = ''): string =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="900" ${more}>${content}</text>`;
