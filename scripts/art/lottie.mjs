// Writes vector animations in the Lottie format. It uses only shapes, because all players draw them in the same way.
import { piecesOf } from '../icons/outline.mjs';

const round = (value) => Math.round(value * 100) / 100;
const still = (value) => ({ a: 0, k: value });

/**
 * One contour in the form of the format: the points, and for each point the handles before and after it, relative to
 * it.
 */
const bezier = (commands, scale) => {
  const shape = { c: false, v: [], i: [], o: [] };
  const add = (x, y) => {
    shape.v.push([x, y]);
    shape.i.push([0, 0]);
    shape.o.push([0, 0]);
  };
  for (const [letter, ...numbers] of commands) {
    const values = numbers.map((value) => value * scale);
    const [x, y] = values.slice(-2);
    if (letter === 'Z') {
      shape.c = true;
      const [first, last] = [shape.v[0], shape.v.at(-1)];
      if (shape.v.length > 2 && Math.hypot(first[0] - last[0], first[1] - last[1]) < 0.01) {
        shape.i[0] = shape.i.at(-1);
        for (const list of [shape.v, shape.i, shape.o]) list.pop();
      }
      continue;
    }
    const [startX, startY] = shape.v.at(-1) ?? [0, 0];
    if (letter === 'Q' || letter === 'C') {
      const [x1, y1, x2, y2] = letter === 'C' ? values : [...thirds(startX, startY, values), ...thirds(x, y, values)];
      shape.o[shape.o.length - 1] = [x1 - startX, y1 - startY];
      add(x, y);
      shape.i[shape.i.length - 1] = [x2 - x, y2 - y];
    } else add(x, y);
  }
  for (const list of ['v', 'i', 'o']) shape[list] = shape[list].map((point) => point.map(round));
  return shape;
};
const thirds = (x, y, [controlX, controlY]) => [x + ((controlX - x) * 2) / 3, y + ((controlY - y) * 2) / 3];

const beziers = (data, scale) => {
  const pieces = [];
  for (const command of piecesOf(data)) {
    if (command[0] === 'M') pieces.push([]);
    pieces.at(-1).push(command);
  }
  return pieces.map((piece) => bezier(piece, scale));
};

const eases = {
  smooth: [0.4, 0, 0.2, 1],
  linear: [0.5, 0.5, 0.5, 0.5],
  out: [0.1, 0.6, 0.3, 1],
  in: [0.6, 0, 0.9, 0.5],
};

/** A value that changes over time. Each entry is [frame, value, easing towards the next entry]. */
export const moving = (...frames) => ({
  a: 1,
  k: frames.map(([t, value, ease = 'smooth'], index) => {
    const s = Array.isArray(value) ? value : [value];
    if (index === frames.length - 1) return { t, s };
    const [x1, y1, x2, y2] = eases[ease];
    return { t, s, o: { x: x1, y: y1 }, i: { x: x2, y: y2 } };
  }),
});

const property = (value) => (value && typeof value === 'object' && 'a' in value ? value : still(value));

/** '#rrggbb' as the format writes colours. */
export const rgb = (hex) => [1, 3, 5].map((at) => round(parseInt(hex.slice(at, at + 2), 16) / 255)).concat(1);
const colorProperty = (color) => property(typeof color === 'string' ? rgb(color) : color);

/**
 * Path data, filled or stroked. `trim` shows only the part up to that percentage. `forms` changes the path over time.
 */
export const path = (data, { scale = 1, fill, stroke, width = 2, opacity = 100, trim, forms }) => {
  const shapes = beziers(data, scale).map((shape) => ({ ty: 'sh', ks: still(shape) }));
  if (forms) {
    const frames = forms.map(([t, form, ease]) => [t, beziers(form, scale)[0], ease]);
    shapes[0].ks = moving(...frames);
  }
  return group([
    ...shapes,
    ...(trim ? [{ ty: 'tm', s: still(0), e: trim, o: still(0), m: 1 }] : []),
    fill
      ? { ty: 'fl', c: colorProperty(fill), o: property(opacity), r: 1 }
      : { ty: 'st', c: colorProperty(stroke), o: property(opacity), w: property(width * scale), lc: 2, lj: 2 },
  ]);
};

/** Shapes that move together, the first one on top. `at` is the position of the point `around`. */
export const group = (items, { around = [0, 0], at = around, size = [100, 100], turn = 0, opacity = 100 } = {}) => ({
  ty: 'gr',
  it: [
    ...items,
    {
      ty: 'tr',
      a: still(around),
      p: property(at),
      s: property(size),
      r: property(turn),
      o: property(opacity),
      sk: still(0),
      sa: still(0),
    },
  ],
});

export const layer = (name, shapes, { from = 0, to } = {}) => ({ name, shapes, from, to });

/** The layers as one animation, the first on top. */
export const animation = ({ name, width, height, rate, frames, layers }) => ({
  v: '5.7.0',
  fr: rate,
  ip: 0,
  op: frames,
  w: width,
  h: height,
  nm: name,
  ddd: 0,
  assets: [],
  layers: layers.map(({ name: nm, shapes, from, to = frames }, index) => ({
    ddd: 0,
    ind: index + 1,
    ty: 4,
    nm,
    sr: 1,
    ks: { o: still(100), r: still(0), p: still([0, 0, 0]), a: still([0, 0, 0]), s: still([100, 100, 100]) },
    ao: 0,
    shapes,
    ip: from,
    op: to,
    st: 0,
    bm: 0,
  })),
});
