// Shapes for the icon font, drawn on a grid of 24 by 24 with y downwards. Strokes become outlines and overlapping
// shapes are merged, because some phones draw thin seams where the contours of a glyph overlap.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import initPathKit from 'pathkit-wasm';

const require = createRequire(import.meta.url);
const kit = await initPathKit({ wasmBinary: readFileSync(require.resolve('pathkit-wasm/bin/pathkit.wasm')) });

/** Shapes are computed this much larger than the grid, because the path library's tolerances suit large numbers. */
const ZOOM = 100;

const fromText = (data) => {
  const path = kit.FromSVGString(data);
  if (!path) throw new Error(`Not a path: ${data}`);
  return path.transform(ZOOM, 0, 0, 0, ZOOM, 0, 0, 0, 1);
};

const combine = (operation, first, ...others) => {
  const result = first.copy();
  for (const other of others) result.op(other, operation);
  return result;
};

export const fill = (data) => fromText(data).simplify();

export const stroke = (data, width = 2) =>
  fromText(data)
    .stroke({ width: width * ZOOM, cap: kit.StrokeCap.ROUND, join: kit.StrokeJoin.ROUND, miter_limit: 4 })
    .simplify();

export const disc = (x, y, r) => fill(`M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`);

export const box = (x, y, w, h, r) =>
  fill(
    `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}` +
      `h${-(w - 2 * r)}a${r} ${r} 0 0 1 ${-r} ${-r}v${-(h - 2 * r)}a${r} ${r} 0 0 1 ${r} ${-r}z`,
  );

export const join = (...shapes) => combine(kit.PathOp.UNION, ...shapes);
export const cut = (...shapes) => combine(kit.PathOp.DIFFERENCE, ...shapes);

/** The shape scaled about the grid's centre, which then moves to (x, y). */
export const place = (shape, scale, x = 12, y = 12) =>
  shape.copy().transform(scale, 0, (x - 12 * scale) * ZOOM, 0, scale, (y - 12 * scale) * ZOOM, 0, 0, 1);

/** An icon of the installed `@mdi/svg` collection. */
export const mdi = (name) => {
  const svg = readFileSync(require.resolve(`@mdi/svg/svg/${name}.svg`), 'utf8');
  return fill(/ d="([^"]+)"/.exec(svg)[1]);
};

const area = (points) =>
  points.reduce((sum, [x, y], i) => {
    const [nextX, nextY] = points[(i + 1) % points.length];
    return sum + x * nextY - nextX * y;
  }, 0) / 2;

const contains = (points, [x, y]) => {
  let inside = false;
  points.forEach(([x1, y1], i) => {
    const [x2, y2] = points[(i + 1) % points.length];
    if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) inside = !inside;
  });
  return inside;
};

/** Fonts do not support conics. Each conic is at most a quarter circle and becomes two quadratic curves. */
const withoutConics = (commands) => {
  let [x0, y0] = [0, 0];
  return commands.flatMap((command) => {
    const [verb, x1, y1, x2, y2, weight] = command;
    const [startX, startY] = [x0, y0];
    if (verb !== kit.CONIC_VERB) {
      if (verb !== kit.CLOSE_VERB) [x0, y0] = command.slice(-2);
      return [command];
    }
    [x0, y0] = [x2, y2];
    const half = (start, control, end) => (start + 2 * weight * control + end) / (2 + 2 * weight);
    const near = (end, control) => (end + weight * control) / (1 + weight);
    return [
      [kit.QUAD_VERB, near(startX, x1), near(startY, y1), half(startX, x1, x2), half(startY, y1, y2)],
      [kit.QUAD_VERB, near(x2, x1), near(y2, y1), x2, y2],
    ];
  });
};

/** The commands of path data as [letter, ...numbers], with only lines and quadratic and cubic curves. */
export const piecesOf = (data) => {
  const letters = {
    [kit.MOVE_VERB]: 'M',
    [kit.LINE_VERB]: 'L',
    [kit.QUAD_VERB]: 'Q',
    [kit.CUBIC_VERB]: 'C',
    [kit.CLOSE_VERB]: 'Z',
  };
  const commands = withoutConics(fromText(data).toCmds());
  return commands.map(([verb, ...numbers]) => [letters[verb], ...numbers.map((value) => value / ZOOM)]);
};

/** Splits a path into contours of [verb, ...numbers] with the end points of each. */
const contoursOf = (shape) => {
  const contours = [];
  for (const [verb, ...numbers] of withoutConics(shape.toCmds())) {
    if (verb === kit.MOVE_VERB) contours.push({ commands: [], points: [] });
    if (verb === kit.CLOSE_VERB) continue;
    const contour = contours.at(-1);
    contour.commands.push([verb, ...numbers]);
    contour.points.push(numbers.slice(-2));
  }
  return contours.filter(({ points }) => points.length > 2 && Math.abs(area(points)) > 1);
};

/** The same contour in the opposite direction. */
const reversed = ({ commands, points }) => {
  const result = [[kit.MOVE_VERB, ...points.at(-1)]];
  for (let i = commands.length - 1; i > 0; i--) {
    const [verb, ...numbers] = commands[i];
    const controls = [];
    for (let k = numbers.length - 4; k >= 0; k -= 2) controls.push(numbers[k], numbers[k + 1]);
    result.push([verb, ...controls, ...points[i - 1]]);
  }
  return { commands: result, points: [...points].reverse() };
};

/**
 * Path data in font units, y upwards from the baseline. Fonts fill by winding, so outer contours run one way and holes
 * the other.
 */
export const toFontPath = (shape, { unitsPerEm, ascent }) => {
  const letters = {
    [kit.MOVE_VERB]: 'M',
    [kit.LINE_VERB]: 'L',
    [kit.QUAD_VERB]: 'Q',
    [kit.CUBIC_VERB]: 'C',
  };
  const scale = unitsPerEm / (24 * ZOOM);
  const contours = contoursOf(shape.copy().simplify());
  return contours
    .map((contour) => {
      const depth = contours.filter((other) => other !== contour && contains(other.points, contour.points[0])).length;
      const wanted = depth % 2 === 0 ? 1 : -1;
      const { commands } = Math.sign(area(contour.points)) === wanted ? contour : reversed(contour);
      return (
        commands
          .map(([verb, ...numbers]) => {
            if (!letters[verb]) throw new Error(`Unexpected path verb ${verb}`);
            const mapped = numbers.map((value, i) => Math.round(i % 2 ? ascent - value * scale : value * scale));
            return letters[verb] + mapped.join(' ');
          })
          .join('') + 'Z'
      );
    })
    .join('');
};
