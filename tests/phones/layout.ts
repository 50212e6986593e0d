/*
 * Computes where each view stands on the screen, using Yoga, the layout library of React Native.
 * `openLayout` loads and configures it once and returns a function; each call of that builds a
 * tree of nodes like the tree of views, lets Yoga calculate it, collects the frames by tag and
 * frees the nodes. Yoga can't measure texts itself, so their nodes call back into `measure` with
 * the runs of the text.
 */
import { loadYoga, type Node, type Yoga } from 'yoga-layout/load';

import { isInput, isText, type Run, runsOf, type View } from './views';

/** The place of a view inside its parent (`x`, `y`) and on the screen (`pageX`, `pageY`). */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
  pageX: number;
  pageY: number;
}

/** How Yoga's constants begin, for style properties whose values are words. */
const choices: { [property: string]: string } = {
  alignContent: 'ALIGN',
  alignItems: 'ALIGN',
  alignSelf: 'ALIGN',
  display: 'DISPLAY',
  flexDirection: 'FLEX_DIRECTION',
  flexWrap: 'WRAP',
  justifyContent: 'JUSTIFY',
  overflow: 'OVERFLOW',
  position: 'POSITION_TYPE',
};
const sizes = /^((min|max)?(Width|Height)|width|height|flex(Grow|Shrink|Basis)?|aspectRatio)$/;
/**
 * Splits a name into kind, edge and suffix: `marginHorizontal` gives margin and Horizontal,
 * `borderLeftWidth` gives border, Left and Width, and `top` gives only an edge.
 */
const edges = /^(margin|padding|border|)(Left|Right|Top|Bottom|Start|End|Horizontal|Vertical|)(Width|)$/i;

const capital = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);

/** Yoga's functions and constants are named after the style properties. */
function applyStyle(yoga: Yoga, node: Node, style: object): void {
  // `FLEX_DIRECTION` with `row-reverse` becomes `FLEX_DIRECTION_ROW_REVERSE`. Words that Yoga
  // doesn't know give undefined.
  const constant = (...words: string[]) => Reflect.get(yoga, words.join('_').replaceAll('-', '_').toUpperCase());
  const set = (name: string, ...values: unknown[]) => Reflect.get(node, `set${capital(name)}`).apply(node, values);
  for (const [name, value] of Object.entries(style)) {
    if (typeof value !== 'number' && typeof value !== 'string') continue;
    const choice = choices[name] && constant(choices[name], String(value));
    const [, kind, edge, width] = edges.exec(name) ?? [];
    // Compared with undefined because some of Yoga's constants are 0. `position` is renamed since
    // `setPosition` is the setter for offsets such as `top`.
    if (choice !== undefined) set(name === 'position' ? 'positionType' : name, choice);
    else if (sizes.test(name)) set(name, value);
    else if (/^(gap|rowGap|columnGap)$/.test(name)) set('gap', constant('gutter', name.slice(0, -3) || 'all'), value);
    else if ((kind === 'border') === Boolean(width) && (kind || edge)) {
      // `top: 10` calls `setPosition` for the top edge, and `margin: 8` calls `setMargin` for all
      // edges.
      set(kind || 'position', constant('edge', edge || 'all'), value);
    }
  }
}

/** Roughly the width in the app's fonts. Only the height of the lines matters, not the place of each letter. */
const widthOf = (character: string, size: number) => (character > '\u2e80' ? size : size * 0.56);

/**
 * Breaks lines between any two characters, not between words. With a limit of 30, three Japanese
 * characters of size 14 and line height 20 take two lines: 14 + 14 = 28 fits, 42 doesn't. The
 * result is 28 wide and 40 high.
 */
function measure(runs: Run[], limit: number, mostLines: number) {
  const lines = [0];
  let widest = 0;
  let x = 0;
  for (const { text, size, lineHeight } of runs) {
    for (const character of text || ' ') {
      const width = character === '\n' ? 0 : widthOf(character, size);
      // Without `x > 0`, a character wider than the limit would leave an empty line before it.
      if (character === '\n' || (x > 0 && x + width > limit)) {
        lines.push(0);
        x = 0;
      }
      x += width;
      widest = Math.max(widest, x);
      // A line is as high as its highest run. A line break counts towards the new line, so a text
      // that ends with one is a line higher.
      lines.push(Math.max(lines.pop()!, lineHeight));
    }
  }
  // Zero or undefined lines mean no limit. The width still covers the lines that are cut off.
  const height = lines.slice(0, mostLines || undefined).reduce((sum, line) => sum + line, 0);
  return { width: Math.ceil(widest), height };
}

/** Lays out views as the phone does. Returns the place of each view by its tag. */
export async function openLayout(screen: { width: number; height: number }) {
  const yoga = await loadYoga();
  const config = yoga.Config.create();
  // Rounds positions to thirds of a point, in keeping with the scale of 3 that the app is told.
  config.setPointScaleFactor(3);
  config.setErrata(yoga.ERRATA_ALL);

  const fit = (own: number, given: number, mode: number) => {
    if (mode === yoga.MEASURE_MODE_EXACTLY) return given;
    return mode === yoga.MEASURE_MODE_AT_MOST ? Math.min(own, given) : own;
  };

  function build(view: View): Node {
    const node = yoga.Node.create(config);
    applyStyle(yoga, node, view.props);
    // Texts and inputs are leaves, since Yoga refuses children on a node with a measure function.
    // Their inner views count through `runsOf` and get no frame of their own, which is why `place`
    // checks the number of child nodes.
    if (isText(view) || isInput(view)) {
      const runs = runsOf(view);
      const mostLines = isInput(view) && !view.props.multiline ? 1 : view.props.numberOfLines;
      node.setMeasureFunc((width, widthMode, height, heightMode) => {
        const own = measure(runs, widthMode === yoga.MEASURE_MODE_UNDEFINED ? Infinity : width, mostLines);
        return { width: fit(own.width, width, widthMode), height: fit(own.height, height, heightMode) };
      });
    } else view.children.forEach((child, index) => node.insertChild(build(child), index));
    return node;
  }

  return function layOut(views: View[]): Map<number, Frame> {
    const frames = new Map<number, Frame>();
    const place = (view: View, node: Node, around: { pageX: number; pageY: number }) => {
      const { left: x, top: y, width, height } = node.getComputedLayout();
      const frame = { x, y, width, height, pageX: around.pageX + x, pageY: around.pageY + y };
      frames.set(view.tag, frame);
      if (node.getChildCount() > 0) view.children.forEach((child, index) => place(child, node.getChild(index), frame));
    };
    const all: View = { tag: 0, kind: 'Screen', props: screen, handle: undefined, children: views };
    const node = build(all);
    node.calculateLayout(screen.width, screen.height, yoga.DIRECTION_LTR);
    place(all, node, { pageX: 0, pageY: 0 });
    // Yoga's nodes live in WebAssembly memory, which isn't garbage collected. They must be freed
    // after `place` has read them.
    node.freeRecursive();
    return frames;
  };
}
