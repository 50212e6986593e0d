// The capsule machine of the lottery, in three parts that are played separately: frames 0 to 89 loop during the draw,
// 90 to 179 show a prize, 180 to 270 an empty capsule. The last two parts start with the machine at rest, as the loop
// leaves it. The lower fifth stays calm, because the play button is there.
import { animation, group, layer, moving, path } from './lottie.mjs';

const [width, height] = [780, 1400];
/**
 * First frames of the second and third parts, and the total. Since counting starts at 0, a total
 * of 271 makes 270 the last frame.
 */
const [win, loss, end] = [90, 180, 271];
const middle = [390, 560];

const disc = (x, y, r) => `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;
const box = (x, y, w, h, r) =>
  `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}` +
  `h${-(w - 2 * r)}a${r} ${r} 0 0 1 ${-r} ${-r}v${-(h - 2 * r)}a${r} ${r} 0 0 1 ${r} ${-r}Z`;
const filled = (data, fill, more) => path(data, { fill, ...more });
const lined = (data, stroke, lineWidth, more) => path(data, { stroke, width: lineWidth, ...more });

/** A capsule around its own centre, with a coloured upper half. */
const capsule = (r, color) => [
  lined(`M${-r * 0.62} ${-r * 0.34}A${r * 0.7} ${r * 0.7} 0 0 1 ${-r * 0.14} ${-r * 0.68}`, '#FFFFFF', r * 0.15),
  filled(`M${-r} 0A${r} ${r} 0 0 1 ${r} 0Z`, color),
  filled(disc(0, 0, r), '#FFFFFF'),
  filled(disc(0, 0, r + 3), '#DCC898'),
];

/**
 * Each ray fills half of its 22.5 degree step. The length of 1300 reaches past the farthest canvas
 * corner, about 926 from the middle.
 */
const rays = Array.from({ length: 16 }, (_, i) => {
  const at = (turn) => `${Math.round(1300 * Math.cos(turn))} ${Math.round(1300 * Math.sin(turn))}`;
  return `M0 0L${at((i * Math.PI) / 8)}L${at(((i + 0.5) * Math.PI) / 8)}Z`;
}).join('');
const ground = [
  group([filled(rays, '#FFFFFF', { opacity: 22 })], {
    at: middle,
    // There are 16 rays: after a sixteenth of a turn they look the same, so the loop has no jump.
    turn: moving([0, 0, 'linear'], [win, 22.5, 'linear'], [loss, 45, 'linear'], [end, 67.5]),
  }),
  filled(`M0 0H${width}V${height}H0Z`, '#FFD95C'),
];

const tints = ['#F0553F', '#3FA9E0', '#7CC940', '#F487C5', '#F78F06'];
/**
 * Resting places of the capsules, measured from the heap's own origin inside the glass.
 */
const heap = [
  [-118, 74],
  [-42, 92],
  [38, 90],
  [114, 72],
  [-146, 6],
  [-76, 14],
  [4, 20],
  [82, 10],
  [148, -2],
  [-110, -58],
  [-36, -54],
  [44, -56],
  [116, -62],
].map(([x, y], i) => {
  // Heights and shifts come from the index, not from chance, so a rebuild gives the same file.
  // Capsule 1 leaps 57 units, since 37 is below 60.
  const leap = 20 + ((i * 37) % 60);
  const [first, second] = [
    [x + ((i * 13) % 24) - 12, y - leap],
    [x - ((i * 17) % 20) + 10, y - leap * 0.6],
  ];
  // Position returns to its start at frame 82, and the turn ends exactly 360 degrees on at 84, so
  // frame 89 runs into frame 0 without a jump. The index staggers the leaps between.
  return group(capsule(41, tints[i % 5]), {
    at: moving(
      [0, [x, y]],
      [14 + (i % 4) * 3, first],
      [32 + (i % 5) * 2, [x, y]],
      [54 + (i % 4) * 3, second],
      [82, [x, y]],
    ),
    turn: moving([0, (i * 40) % 90], [84, ((i * 40) % 90) + 360]),
  });
});

/**
 * Parts listed first lie on top: the glass shine covers the heap, and the pale disc lies behind
 * it. The pivot at the foot sits at y 1030, so the machine rocks on its base. With the size of 118
 * percent the base plate ends near 1063, above the lower fifth, which begins at 1120. Rocking
 * stops at frame 88, before the loop ends.
 */
const machine = group(
  [
    // Glass
    lined('M-168 -196A196 196 0 0 1 -86 -262', '#FFFFFF', 18, { opacity: 80 }),
    lined(disc(0, -110, 216), '#FFFFFF', 16),
    group(heap, { at: [0, -52] }),
    filled(disc(0, -110, 212), '#FFF9E6', { opacity: 92 }),
    // Knob
    group(
      [
        filled(box(-52, -13, 104, 26, 13), '#B3261B'),
        filled(disc(0, 0, 58), '#FFFFFF'),
        filled(disc(0, 0, 70), '#F2B705'),
      ],
      {
        at: [0, 190],
        turn: moving([0, 0], [40, 180], [84, 360]),
      },
    ),
    // Outlet and body
    filled(box(-74, 296, 148, 84, 26), '#7E1A12'),
    filled(box(-90, 282, 180, 112, 36), '#F2B705'),
    filled(box(-232, 74, 464, 42, 20), '#B3261B'),
    filled('M-214 96H214L236 400Q238 424 212 424H-212Q-238 424 -236 400Z', '#DC3B2C'),
    filled('M-190 420H-110V452H-190ZM110 420H190V452H110Z', '#7E1A12'),
    filled('M-260 452A260 26 0 0 0 260 452A260 26 0 0 0 -260 452Z', '#D9A61E', { opacity: 50 }),
  ],
  {
    around: [0, 450],
    at: [middle[0], middle[1] + 470],
    size: [118, 118],
    turn: moving([0, 0], [10, -2.5], [24, 2.5], [38, -2.5], [52, 2.5], [66, -2], [78, 1.5], [88, 0]),
  },
);

/** The capsule moves from the outlet to the middle of the screen and opens there. */
const outlet = [390, 900];
/**
 * Builds one result part from its first frame, so both results share the same timing. The capsule
 * drops from the outlet, reaches the middle after 34 frames, wobbles and opens after 46: frame 136
 * for the prize, 226 for the empty one. The content function receives that frame and must time its
 * shapes from it, with positions measured from the capsule's centre.
 */
const opening = (start, color, content) => {
  const r = 150;
  const opens = start + 46;
  // The lower half slides down 96 units; the upper flies 150 up and tilts.
  const half = (lower) =>
    group(
      [
        filled(
          lower ? `M${-r} 0A${r} ${r} 0 0 0 ${r} 0Z` : `M${-r} 0A${r} ${r} 0 0 1 ${r} 0Z`,
          lower ? '#FFFFFF' : color,
        ),
      ],
      {
        at: moving([opens, [0, 0], 'out'], [opens + 16, lower ? [0, 96] : [0, -150]]),
        turn: moving([opens, 0], [opens + 16, lower ? 0 : -24]),
      },
    );
  // The halves precede the content, so whatever comes out starts hidden behind them. From and to
  // confine both layers to their own part; without them the veil would darken the loop.
  return [
    layer(
      'capsule',
      [
        group([half(false), half(true), ...content(opens)], {
          at: moving([start, outlet, 'out'], [start + 14, [390, 960], 'smooth'], [start + 34, middle]),
          size: moving([start, [22, 22]], [start + 14, [30, 30]], [start + 34, [108, 108]], [start + 42, [100, 100]]),
          turn: moving([start + 14, 0], [start + 34, 360], [start + 38, 352], [start + 42, 368], [opens, 360]),
        }),
      ],
      { from: start, to: start === win ? loss : end },
    ),
    layer(
      'veil',
      [filled(`M0 0H${width}V${height}H0Z`, '#5A2A00', { opacity: moving([start, 0], [start + 34, 46]) })],
      {
        from: start,
        to: start === win ? loss : end,
      },
    ),
  ];
};

/**
 * Ten corners, 36 degrees apart, alternate between outer and inner radius; the quarter turn
 * subtracted puts the first point at the top.
 */
const star = (r, inner) =>
  `M${Array.from({ length: 10 }, (_, i) => {
    const length = i % 2 ? inner : r;
    const turn = (i * Math.PI) / 5 - Math.PI / 2;
    return `${(length * Math.cos(turn)).toFixed(1)} ${(length * Math.sin(turn)).toFixed(1)}`;
  }).join('L')}Z`;

/**
 * The tick lies over the star, and the rays, listed last, shine behind the confetti. The last
 * keyframes fall 43 frames after opening, at 179, the final frame of this part.
 */
const prize = opening(win, '#F0553F', (opens) => [
  group(
    [
      lined('M-34 -4L-8 24L40 -28', '#FFFFFF', 20),
      filled(star(136, 78), '#FFC400'),
      lined(star(136, 78), '#FFFFFF', 26),
    ],
    {
      at: moving([opens, [0, 0], 'out'], [opens + 18, [0, -26]]),
      size: moving(
        [opens, [0, 0]],
        [opens + 16, [122, 122]],
        [opens + 26, [100, 100]],
        [opens + 34, [106, 106]],
        [opens + 42, [100, 100]],
      ),
      turn: moving([opens, -90], [opens + 20, 0]),
    },
  ),
  ...Array.from({ length: 14 }, (_, i) => {
    const turn = (i * Math.PI) / 7;
    // Distances repeat as 250, 300 and 350. Piece 0 flies to 250, -30 and then sinks to 265, 30.
    const far = 250 + (i % 3) * 50;
    return group([filled(i % 2 ? disc(0, 0, 13) : box(-16, -8, 32, 16, 4), tints[i % 5])], {
      at: moving(
        [opens, [0, 0], 'out'],
        [opens + 26, [far * Math.cos(turn), far * Math.sin(turn) - 30]],
        [opens + 43, [far * 1.06 * Math.cos(turn), far * Math.sin(turn) + 30]],
      ),
      turn: moving([opens, 0], [opens + 43, 220 + i * 20]),
      size: moving([opens, [0, 0]], [opens + 8, [100, 100]]),
    });
  }),
  group([filled(rays, '#FFE98A', { opacity: 60 })], {
    size: moving([opens, [0, 0], 'out'], [opens + 18, [34, 34]]),
    turn: moving([opens, 0, 'linear'], [opens + 43, 20]),
  }),
]);

/**
 * The leaf comes to rest 38 frames after opening, at frame 264, so the part ends calmly.
 */
const nothing = opening(loss, '#8FA3AE', (opens) => [
  // Only a leaf flies out.
  group(
    [lined('M-6 34L8 -28', '#FFFFFF', 6), filled('M-14 46C-60 10 -30 -50 22 -62C52 -10 36 34 -14 46Z', '#7CC940')],
    {
      at: moving([opens, [0, 10], 'out'], [opens + 14, [46, -64]], [opens + 26, [-36, -28]], [opens + 38, [14, 22]]),
      turn: moving([opens, 0], [opens + 14, 34], [opens + 26, -30], [opens + 38, 8]),
      size: moving([opens, [0, 0]], [opens + 8, [160, 160]]),
    },
  ),
]);

/**
 * Results come before the machine and ground, so the veil covers both. At 30 frames a second the
 * opening loop lasts three seconds.
 */
export const lottery = animation({
  name: 'lottery',
  width,
  height,
  rate: 30,
  frames: end,
  layers: [...prize, ...nothing, layer('machine', [machine]), layer('ground', ground)],
});
