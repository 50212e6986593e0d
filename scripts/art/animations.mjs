// The vector animations of the app.
import { colors, lettering, mark } from '../brand.mjs';
import { lottery } from './lottery.mjs';
import { animation, group, layer, moving, path, rgb } from './lottie.mjs';

const { red, white, dark, tongue } = colors;

/**
 * Tab icons. The first frame is the icon at rest and matches the plain glyph. The last frame is the icon of the open
 * tab. All movement ends after 36 of the 60 frames.
 */
const grid = 10;
/**
 * Keyframes pair a frame with a value: the stroke is dark at frame 0 and red from frame 10.
 */
const ink = moving([0, rgb(dark)], [10, rgb(red)]);
const shown = moving([2, 0], [12, 100]);
/**
 * Paths use a 24-unit grid, which the scale of 10 brings to 240. Options come last, so callers can
 * replace defaults.
 */
const line = (data, more = {}) => path(data, { scale: grid, stroke: ink, width: 1.9, ...more });
const solid = (data, more = {}) => path(data, { scale: grid, fill: red, opacity: shown, ...more });
/**
 * Inner lines end white, because red ones would vanish on the red fill that appears under them.
 */
const detail = (data, more = {}) =>
  path(data, { scale: grid, stroke: moving([0, rgb(dark)], [10, rgb(white)]), width: 1.7, ...more });

/** The shape squashes at its foot, jumps and settles. */
const hop = (items) =>
  group(items, {
    around: [120, 214],
    at: moving([0, [120, 214]], [7, [120, 214], 'out'], [16, [120, 208], 'in'], [24, [120, 214]], [36, [120, 214]]),
    size: moving([0, [100, 100]], [7, [108, 86]], [16, [98, 102]], [25, [106, 93]], [36, [100, 100]]),
  });

const tabIcon = (name, shapes) =>
  animation({ name, width: 240, height: 240, rate: 60, frames: 60, layers: [layer(name, shapes)] });

/**
 * Earlier shapes are painted over later ones, so the smile precedes the bowl. The bowl's outline
 * is written twice, for stroke and fill, and both must change together. Steam stands outside the
 * hop and does not jump. Its lines vanish and return at frames 6 and 28, 8 and 32, 10 and 36; a
 * fourth would end at 40, past the limit.
 */
const home = tabIcon('home', [
  hop([
    detail('M7.4 13.4C10 16.2 14 16.2 16.6 13.4', { width: 1.6 }),
    path('M11.9 15.3L15.8 14.1L15.8 16.6C15.8 17.7 15 18.5 13.9 18.5C12.8 18.5 11.9 17.7 11.9 16.6Z', {
      scale: grid,
      fill: white,
      opacity: moving([20, 0], [26, 100]),
    }),
    line('M2.6 10.4H21.4C21.4 15.6 18.8 18.6 15.6 20V21.2H8.4V20C5.2 18.6 2.6 15.6 2.6 10.4Z'),
    solid('M2.6 10.4H21.4C21.4 15.6 18.8 18.6 15.6 20V21.2H8.4V20C5.2 18.6 2.6 15.6 2.6 10.4Z'),
  ]),
  ...mark.steam.map((data, i) =>
    line(data, { width: 1.6, trim: moving([0, 100], [6 + i * 2, 0, 'out'], [28 + i * 4, 100]) }),
  ),
]);

/**
 * The awning's pivot is its upper edge, 3.4 on the grid and so y 34. It therefore stretches
 * downwards, to 116 percent at frame 22, just before the building lands.
 */
const store = tabIcon('store', [
  hop([
    line('M9.4 21V15.6H14.6V21'),
    line('M4.4 12.6V21H19.6V12.6'),
    path('M4.4 12V21H19.6V12Z', { scale: grid, fill: white, opacity: shown }),
    group(
      [
        detail('M8.8 3.4L8 9.6M15.2 3.4L16 9.6', { width: 1.5 }),
        line(
          'M4.6 3.4H19.4L21.6 9.6C21.6 11.6 20.2 12.6 18.8 12.6C17.2 12.6 16 11.4 16 9.8C16 11.4 14.2 12.6 12 12.6C9.8 12.6 8 11.4 8 9.8C8 11.4 6.8 12.6 5.2 12.6C3.8 12.6 2.4 11.6 2.4 9.6Z',
        ),
        solid(
          'M4.6 3.4H19.4L21.6 9.6C21.6 11.6 20.2 12.6 18.8 12.6C17.2 12.6 16 11.4 16 9.8C16 11.4 14.2 12.6 12 12.6C9.8 12.6 8 11.4 8 9.8C8 11.4 6.8 12.6 5.2 12.6C3.8 12.6 2.4 11.6 2.4 9.6Z',
        ),
      ],
      {
        around: [120, 34],
        size: moving([0, [100, 100]], [16, [100, 100]], [22, [100, 116]], [29, [100, 94]], [36, [100, 100]]),
      },
    ),
  ]),
]);

/**
 * Narrowing to 6 percent and widening again looks like a spinning coin. The width stays above
 * zero, so the letter is not mirrored.
 */
const point = tabIcon('point', [
  group(
    [
      detail('M9.6 17.4V6.9H12.8C14.7 6.9 16 8.2 16 10.1C16 12 14.7 13.3 12.8 13.3H9.8', { width: 2.1 }),
      line('M2.4 12A9.6 9.6 0 1 0 21.6 12A9.6 9.6 0 1 0 2.4 12Z'),
      solid('M2.4 12A9.6 9.6 0 1 0 21.6 12A9.6 9.6 0 1 0 2.4 12Z'),
    ],
    {
      around: [120, 120],
      size: moving(
        [0, [100, 100], 'in'],
        [8, [6, 104], 'out'],
        [17, [100, 108], 'in'],
        [24, [30, 104], 'out'],
        [36, [100, 100]],
      ),
    },
  ),
]);

/**
 * The flat form keeps a middle point that a straight line does not need, because morphing moves
 * point to point and wants equal counts.
 */
const flap = {
  closed: 'M3 6.2L12 13.4L21 6.2',
  flat: 'M3 7.6L12 7.6L21 7.6',
  open: 'M3 9L12 2.6L21 9',
};
/**
 * The letter is listed between the pocket and the envelope, so it rises behind the one and before
 * the other. It starts to show at frame 11, while the flap is still opening, and rests at 28.
 */
const inbox = tabIcon('inbox', [
  hop([
    // The pocket of the open envelope, over the letter.
    detail('M3.4 9.8L12 15.6L20.6 9.8', { opacity: moving([12, 0], [20, 100]) }),
    path('M3 9.2L12 15.2L21 9.2V19.6H3Z', { scale: grid, fill: red, opacity: moving([10, 0], [14, 100]) }),
    group(
      [
        path('M6 17V5.6H18V17Z', { scale: grid, fill: white }),
        path('M8.8 9H15.2', { scale: grid, stroke: red, width: 1.5 }),
      ],
      {
        at: moving([12, [0, 24]], [28, [0, 0]]),
        opacity: moving([11, 0], [13, 100]),
      },
    ),
    line(flap.closed, {
      forms: [
        [0, flap.closed],
        [8, flap.flat, 'out'],
        [18, flap.open],
      ],
    }),
    line('M3 5.4H21', { opacity: moving([0, 100], [6, 0]) }),
    line('M3 5.4V19.6H21V5.4', {
      forms: [
        [0, 'M3 5.4V19.6H21V5.4'],
        [14, 'M3 9.2V19.6H21V9.2'],
      ],
    }),
    solid('M3 9.2L12 2.8L21 9.2V19.6H3Z', { opacity: moving([10, 0], [18, 100]) }),
  ]),
]);

const ticket =
  'M2.6 5.4H21.4V9.4C20 9.4 18.9 10.5 18.9 12C18.9 13.5 20 14.6 21.4 14.6V18.6H2.6V14.6C4 14.6 5.1 13.5 5.1 12C5.1 10.5 4 9.4 2.6 9.4Z';
/**
 * The strokes of length 0.01 are the two dots of a percent sign. The swing dies down through 12,
 * 10 and 5 degrees.
 */
const coupon = tabIcon('coupon', [
  group(
    [
      detail('M14.6 8.8L9.4 15.2', { width: 1.7 }),
      detail('M9.4 9.3L9.41 9.3M14.6 14.7L14.61 14.7', { width: 2.5 }),
      line(ticket),
      solid(ticket),
    ],
    {
      around: [120, 120],
      turn: moving([0, 0], [8, -12], [17, 10], [25, -5], [36, 0]),
    },
  ),
]);

/** The bowl lands, steams and licks its lips while the name appears. The last frame looks like the logo. */
const splash = () => {
  // These are drawStackedLogo's shares of 600: 0.66 gives 396, 0.17 gives 102 and 0.02 gives 12.
  // The letters below take 0.2, or 120. If the logo changes there, these must follow, or the last
  // frame stops matching it.
  const [size, inner, left, top] = [600, 396 / 24, 102, 12];
  const letterScale = 120 / lettering.height;
  const lettersLeft = (size - (lettering.width * letterScale + 2)) / 2;
  const onMark = (data, more) => path(data, { scale: inner, ...more });
  // The tongue waits for the smile, which is complete at frame 52, then grows from height 0 to 125
  // percent and settles at 80.
  const face = [
    onMark(mark.smile, {
      stroke: white,
      width: mark.smileWidth,
      trim: moving([34, 0], [52, 100]),
      opacity: moving([33, 0], [34, 100]),
    }),
    group([onMark(mark.tongue, { fill: tongue })], {
      around: [13.9 * inner, 15 * inner],
      size: moving([50, [100, 0]], [58, [104, 125]], [65, [100, 88]], [72, [100, 112]], [80, [100, 100]]),
      opacity: moving([49, 0], [50, 100]),
    }),
  ];
  // The pivot lies at the bowl's foot, so squashing does not lift it off the ground.
  const foot = [12 * inner, 22.2 * inner];
  // Face and bowl share one group, so they squash together. The bowl lands at frame 14, is
  // flattest at 18 and lands again at 38.
  const bowl = group([...face, onMark(mark.bowl, { fill: red })], {
    around: foot,
    at: moving(
      [0, [foot[0], foot[1] - 130], 'in'],
      [14, foot],
      [22, foot, 'out'],
      [30, [foot[0], foot[1] - 18], 'in'],
      [38, foot],
    ),
    size: moving([0, [90, 96]], [13, [96, 106]], [18, [112, 84]], [28, [97, 104]], [40, [103, 97]], [48, [100, 100]]),
    opacity: moving([0, 0], [8, 100]),
  });
  // Steam is kept out of the bowl's group; its first line starts at 36, the next at 41.
  const steam = mark.steam.map((data, i) =>
    onMark(data, {
      stroke: red,
      width: mark.steamWidth,
      trim: moving([36 + i * 5, 0, 'out'], [62 + i * 5, 100]),
      opacity: moving([35 + i * 5, 0], [37 + i * 5, 100]),
    }),
  );
  // Items come from 46 units below, overshoot by 5 after 16 frames and rest after 24.
  const rising = (items, start) =>
    group(items, {
      at: moving([start, [0, 46], 'out'], [start + 16, [0, -5]], [start + 24, [0, 0]]),
      opacity: moving([start, 0], [start + 8, 100]),
    });
  const { dot } = lettering;
  const letters = lettering.letters.map((data, i) =>
    rising([path(data, { scale: letterScale, stroke: dark, width: lettering.strokeWidth })], 44 + i * 4),
  );
  // The pivot is in canvas units, so it needs the letter scale that the path gets through its own
  // option.
  const iDot = group(
    [
      path(
        `M${dot.x - dot.r} ${dot.y}a${dot.r} ${dot.r} 0 1 0 ${2 * dot.r} 0a${dot.r} ${dot.r} 0 1 0 ${-2 * dot.r} 0Z`,
        { scale: letterScale, fill: red },
      ),
    ],
    {
      around: [dot.x * letterScale, dot.y * letterScale],
      size: moving([78, [0, 0]], [86, [130, 130]], [94, [100, 100]]),
    },
  );
  return animation({
    name: 'splash',
    width: size,
    height: size,
    rate: 60,
    frames: 120,
    layers: [
      layer('name', [group([iDot, ...letters], { at: [lettersLeft, size * 0.74] })]),
      layer('mark', [group([bowl, ...steam], { at: [left, top] })]),
    ],
  });
};

/**
 * Keys become file names: coupon goes to anim_coupon.json, which resources/animations.ts requires
 * by that path, so rename both together.
 */
export const animations = [
  ...Object.entries({ coupon, home, inbox, point, store, splash: splash() }).map(([name, drawn]) => ({
    file: `resources/animations/anim_${name}.json`,
    animation: drawn,
  })),
  { file: 'src/resource/animations/anim_gashapon.json', animation: lottery },
];
