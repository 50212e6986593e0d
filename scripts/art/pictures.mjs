// All pictures of the app as SVG. The sizes are those of the files, about three times the points on the screen.
// `build.mjs` draws them.
import { colors } from '../brand.mjs';
import { drawLettering, drawMark, drawStackedLogo, letteringWidth } from './logo.mjs';

/**
 * These must be six-digit hex values, because `bg_header.jpg` appends two digits of opacity to
 * `yellow`.
 */
const { red, deepRed, yellow, cream, shine, orange, dark, white } = colors;

/** Pseudo-random numbers from 0 to 1. The same seed always gives the same picture. */
const numbers = (seed) => () => {
  // The seed lives on in the closure, so each generator runs independently of the others. A seed
  // of 0 would stay 0 for ever. The product stays far below 2^53, so the remainder is exact. Seed
  // 21 becomes 352947, which gives about 0.00016 as the first number.
  seed = (seed * 16807) % 2147483647;
  return seed / 2147483647;
};

/**
 * Overlapping waves, as on a Japanese shop curtain. `waves` defines the pattern, `overlay` draws it over an area in a
 * colour.
 */
const waves = (size, width) => `
  <pattern id="waves" width="${size}" height="${size / 2}" patternUnits="userSpaceOnUse">
    ${[-2, -1, 0, 1, 2, 3, 4]
      .flatMap((row) => (row % 2 ? [size / 2] : [0, size]).map((x) => [x, (row * size) / 4]))
      .map(
        ([x, y]) => `<circle cx="${x}" cy="${y}" r="${size / 2}" fill="#000000"/>
          ${[0.48, 0.34, 0.2].map((r) => `<circle cx="${x}" cy="${y}" r="${r * size}" fill="none" stroke="#FFFFFF" stroke-width="${width}"/>`).join('')}`,
      )
      .join('')}
  </pattern>
  <mask id="wavy"><rect width="100%" height="100%" fill="url(#waves)"/></mask>`;
/**
 * Works only in a picture whose definitions include the output of `waves`, since it refers to that
 * mask by its id. White lines of the mask let `color` through and black discs block it. `color`
 * may also be a reference to a gradient, as in `bg_point_view.jpg`.
 */
const overlay = (width, height, color) =>
  `<rect width="${width}" height="${height}" fill="${color}" mask="url(#wavy)"/>`;

/** Small dishes and grains scattered over a background. The box `clear` in the middle stays empty. */
const strewn = ({ width, height, seed, count, color, clear }) => {
  // Each try takes two numbers for the position, and an accepted one takes two more for turn and
  // size. Any change to that sequence moves every later motif. A higher `count` keeps the motifs
  // already there and adds new ones.
  const next = numbers(seed);
  const placed = [];
  // Each motif is drawn around the origin, so that it turns and scales about its own middle. Parts
  // without a `stroke-width` inherit 0 from the enclosing group and show only their filling.
  const motifs = [
    '<path d="M-20 -4H20C20 10 12 18 8 18H-8C-12 18 -20 10 -20 -4Z"/><path d="M-8 -10c-4-5 4-7 0-12M4 -10c-4-5 4-7 0-12" fill="none" stroke-width="3.4" stroke-linecap="round"/>',
    '<circle r="17" fill="none" stroke-width="4"/><circle r="8"/>',
    '<path d="M-16 12L12 -18M-10 18L18 -12" fill="none" stroke-width="4.4" stroke-linecap="round"/>',
    '<path d="M2 -22C5 -11 15 -7 15 6A15 14 0 0 1 -15 6C-15 0 -10 -4 -9 -10C-3 -7 1 -12 2 -22Z"/>',
    '<path fill-rule="evenodd" d="M-20 -6C-16 -20 4 -18 13 -11C24 -3 20 15 4 15C-9 15 -24 8 -20 -6ZM-8 -3a5 5 0 1 0 10 0a5 5 0 1 0 -10 0Z"/>',
  ];
  // The limit on tries ends the loop when the area has no room left, so the result can hold fewer
  // than `count` motifs.
  for (let tries = 0; placed.length < count && tries < 4000; tries++) {
    const [x, y] = [next() * width, next() * height];
    // Tests the centre of the motif. Without `clear` the result is undefined, which lets every
    // position through.
    const inClear = clear && x > clear[0] && x < clear[2] && y > clear[1] && y < clear[3];
    // A motif reaches about 26 units from its centre and is enlarged at most 1.6 times, to about
    // 42, so two centres 120 apart keep their motifs from touching.
    if (inClear || placed.some((other) => Math.hypot(other.x - x, other.y - y) < 120)) continue;
    // Turns lie between -25 and 25 degrees, sizes between 0.9 and 1.6. The motifs take turns by
    // index instead of by chance, so all five appear about equally often.
    placed.push({
      x,
      y,
      turn: next() * 50 - 25,
      size: 0.9 + next() * 0.7,
      motif: motifs[placed.length % motifs.length],
    });
  }
  return `<g fill="${color}" stroke="${color}" stroke-width="0">${placed
    .map(
      ({ x, y, turn, size, motif }) =>
        `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${turn.toFixed(0)}) scale(${size.toFixed(2)})">${motif}</g>`,
    )
    .join('')}</g>`;
};

/**
 * `stops` holds pairs of offset and colour, and runs from top to bottom unless `direction` says
 * otherwise. Pictures reuse ids such as `g`, so two of them must not end up in one SVG document.
 */
const gradient = (id, stops, direction = 'x1="0" y1="0" x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${direction}>${stops.map(([offset, color]) => `<stop offset="${offset}" stop-color="${color}"/>`).join('')}</linearGradient>`;

/**
 * `x` is the middle of the text and `y` its baseline. The content goes into the markup as it is,
 * so characters such as < and & must already be escaped. `more` takes further attributes.
 */
const text = (content, x, y, size, fill, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" font-family="Noto Sans CJK JP" font-weight="700" text-anchor="middle" ${more}>${content}</text>`;

/** The picture for people without one of their own. */
const person = (x, y, size, color) => `
  <g transform="translate(${x} ${y}) scale(${size / 100})" fill="${color}"><circle cx="50" cy="34" r="20"/><path d="M10 100C10 74 26 60 50 60S90 74 90 100Z"/></g>`;

/**
 * Maps a file name to its size and a function that returns the inside of the SVG, without the
 * outer element. Coordinates in `draw` are pixels of the finished file, so a new width or height
 * means new coordinates too.
 */
const edition = {
  // Phones cut the corners themselves, and Android may show only the middle two thirds.
  'app_icon.png': {
    width: 1024,
    height: 1024,
    // A box of 580 at 222 leaves 222 on the right as well. It spans 222 to 802 across and 212 to
    // 792 down, inside the middle two thirds, which run from about 171 to 853.
    draw: () => `<rect width="1024" height="1024" fill="${yellow}"/>${drawMark({ x: 222, y: 212, size: 580 })}`,
  },
  // Android's notifications use only the opacity of a picture, so face and tongue are holes in the bowl.
  'ic_notification.png': {
    width: 96,
    height: 96,
    // In a mask, white shows and black hides. The mark therefore serves as the stencil, and the
    // white rectangle supplies the one colour that is left.
    draw: () => `<mask id="mark">${drawMark({ size: 96, bowl: white, face: 'black', tongue: 'black' })}</mask>
      <rect width="96" height="96" fill="${white}" mask="url(#mark)"/>`,
  },
  'ic_logo.png': { width: 600, height: 600, draw: () => drawStackedLogo({ size: 600 }) },
  'ic_logo_horizontal.png': {
    width: 382,
    height: 112,
    // The lettering is centred in height, with 23 above and below its 66. It begins 16 to the
    // right of the box of the mark, which ends at 110.
    draw: () => drawMark({ x: 4, y: 2, size: 106 }) + drawLettering({ x: 126, y: 23, height: 66 }),
  },
  // Shown on the yellow header of the sign-in screens, so the logo lies on an empty plate.
  'ic_empty.png': {
    width: 480,
    height: 480,
    // The first circle is the plate's shadow: the same radius, 10 lower, so only a crescent shows
    // below. The logo is centred across, as 95 + 290 + 95 = 480.
    draw: () => `
      <circle cx="240" cy="246" r="232" fill="${deepRed}" opacity=".14"/>
      <circle cx="240" cy="236" r="232" fill="${white}"/>
      <circle cx="240" cy="236" r="222" fill="none" stroke="${red}" stroke-width="5"/>
      <circle cx="240" cy="236" r="182" fill="${cream}"/>
      <g transform="translate(95 84)">${drawStackedLogo({ size: 290 })}</g>`,
  },
  // Its lower edge must match the plain yellow of the form below.
  'bg_header.jpg': {
    width: 1080,
    height: 810,
    // The order matters: waves on plain yellow, then the glow, then a gradient that covers both
    // towards the bottom. The digits after `yellow` are its opacity, from none through 22 (about
    // 13 percent) to full, so the waves fade out before the lower edge.
    draw: () => `<defs>${waves(150, 4)}${gradient('g', [
      [0, yellow + '00'],
      [0.55, yellow + '22'],
      [1, yellow],
    ])}
      <radialGradient id="r" cx=".5" cy=".5" r=".5"><stop offset="0" stop-color="#FFE680"/><stop offset="1" stop-color="#FFE680" stop-opacity="0"/></radialGradient></defs>
      <rect width="1080" height="810" fill="${yellow}"/>${overlay(1080, 810, '#FFE066')}
      <ellipse cx="540" cy="430" rx="460" ry="400" fill="url(#r)"/><rect width="1080" height="811" fill="url(#g)"/>`,
  },
  'bg_home_view.jpg': {
    width: 900,
    height: 1500,
    // The two hills come after the scattered motifs and are half transparent, so motifs in the
    // lower part shine through them.
    draw: () => `<defs>${gradient('g', [
      [0, '#FFFDF6'],
      [0.6, '#FFF9EA'],
      [1, '#FFF0CC'],
    ])}</defs>
      <rect width="900" height="1500" fill="url(#g)"/>
      ${strewn({ width: 900, height: 1500, seed: 21, count: 60, color: '#FBEFD0' })}
      <path d="M0 1290C220 1210 420 1370 640 1300C760 1262 840 1250 900 1266V1500H0Z" fill="#FFE9B0" opacity=".55"/>
      <path d="M0 1390C200 1330 460 1450 900 1350V1500H0Z" fill="#FFE08A" opacity=".5"/>`,
  },
  'bg_point_view.jpg': {
    width: 900,
    height: 1800,
    // Gradient `f` colours the waves and loses its opacity down to 520, so they end without an
    // edge. The motifs are shifted down by 500, which puts their empty box between 500 and 1260 in
    // the picture.
    draw: () => `<defs>${gradient('g', [
      [0, '#FFF3CF'],
      [0.45, '#FFFBF0'],
      [1, '#FFF6E0'],
    ])}${waves(180, 4)}
      ${gradient('f', [
        [0, '#FFE2A0'],
        [1, '#FFE2A000'],
      ])}</defs>
      <rect width="900" height="1800" fill="url(#g)"/>
      ${overlay(900, 520, 'url(#f)')}
      <g transform="translate(0 500)">${strewn({ width: 900, height: 1300, seed: 5, count: 34, color: '#FDF0D2', clear: [90, 0, 810, 760] })}</g>
      <path d="M0 1620C240 1540 520 1700 900 1590V1800H0Z" fill="#FFE3A0" opacity=".5"/>
      <path d="M0 1710C260 1650 600 1770 900 1690V1800H0Z" fill="#FFD75A" opacity=".45"/>`,
  },
  // While a PIN is valid, the app draws a ring around the edge and the digits in the middle.
  'bg_get_pin.png': {
    width: 696,
    height: 696,
    // The dashes are 2 long, and their round caps turn them into dots. The mark is pale and sits
    // near the top, centred by 303 + 90 + 303 = 696, which leaves the middle free for the digits.
    draw: () => `<defs><radialGradient id="g"><stop offset=".5" stop-color="${white}"/><stop offset="1" stop-color="${cream}"/></radialGradient></defs>
      <circle cx="348" cy="348" r="330" fill="${shine}"/><circle cx="348" cy="348" r="312" fill="url(#g)"/>
      <circle cx="348" cy="348" r="296" fill="none" stroke="${yellow}" stroke-width="3" stroke-dasharray="2 16" stroke-linecap="round"/>
      ${drawMark({ x: 303, y: 84, size: 90, bowl: '#F3D9A4', face: cream, tongue: cream })}`,
  },
  'ic_pin.png': {
    width: 96,
    height: 96,
    // The keypad has columns at 29, 48 and 67 and rows at 20.5, 36.5 and 52.5, so its middle
    // column lines up with the text below at 48.
    draw: () => `<circle cx="48" cy="48" r="46" fill="${red}"/>
      <g fill="${white}">${[0, 1, 2].flatMap((row) => [0, 1, 2].map((column) => `<circle cx="${29 + column * 19}" cy="${20.5 + row * 16}" r="5.2"/>`)).join('')}</g>
      ${text('PIN', 48, 80, 21, yellow, 'letter-spacing="1"')}`,
  },
  'ic_avatar_default.jpg': {
    width: 360,
    height: 360,
    // The lighter circle covers the head from `person` and must move with it. At a scale of 2.8
    // the head lies at 40 + 50 × 2.8 = 180 and 86 + 34 × 2.8 = 181.2, with a radius of 20 × 2.8 =
    // 56.
    draw: () => `<rect width="360" height="360" fill="${shine}"/>${person(40, 86, 280, '#E2BF86')}
      <circle cx="180" cy="181" r="56" fill="#EFD3A4"/><path d="M155 190Q180 218 205 190" fill="none" stroke="${white}" stroke-width="9" stroke-linecap="round"/>
      <circle cx="160" cy="166" r="6.5" fill="${white}"/><circle cx="200" cy="166" r="6.5" fill="${white}"/>`,
  },
  'ic_big_mail.png': {
    width: 576,
    height: 264,
    // The speed lines stay level because they are outside the rotated group. Within it the flap
    // must follow the two folds, and the seal must follow the flap, since each covers part of what
    // lies below.
    draw: () => `
      <g stroke="${orange}" stroke-width="10" stroke-linecap="round"><path d="M40 92H120M14 136H112M58 180H122"/></g>
      <g transform="rotate(-5 320 132)">
        <rect x="152" y="30" width="330" height="212" rx="20" fill="${white}" stroke="${dark}" stroke-width="8"/>
        <path d="M160 226L278 128M474 226L356 128" stroke="${dark}" stroke-width="7" stroke-linecap="round"/>
        <path d="M158 36L296 150Q317 166 338 150L476 36Z" fill="${yellow}" stroke="${dark}" stroke-width="8" stroke-linejoin="round"/>
        <circle cx="317" cy="146" r="46" fill="${red}"/>${drawMark({ x: 284, y: 110, size: 66, bowl: white, face: red, tongue: red })}
      </g>`,
  },
  'ic_placeholder.png': {
    width: 240,
    height: 240,
    // Face and tongue have the colour of the background, so they look cut out of the bowl. A new
    // background colour has to go in all three places.
    draw: () =>
      `<rect width="240" height="240" fill="#F5EFE2"/>${drawMark({ x: 54, y: 48, size: 132, bowl: '#D9CBAF', face: '#F5EFE2', tongue: '#F5EFE2' })}`,
  },
  'ic_tier_default.png': {
    width: 824,
    height: 520,
    // Everything visible is inside the clipped group, so the rounded corners stay transparent. The
    // bright line repeats the upper edge of the yellow band 14 higher (416 for 430, 386 for 400),
    // so both paths must change together.
    draw: () => `<defs>${gradient(
      'g',
      [
        [0, '#D61A12'],
        [0.55, red],
        [1, deepRed],
      ],
      'x1="0" y1="0" x2="1" y2="1"',
    )}${waves(120, 2.5)}
      ${gradient(
        'y',
        [
          [0, '#FFE36B'],
          [1, '#F7B500'],
        ],
        'x1="0" y1="0" x2="1" y2="0"',
      )}<clipPath id="c"><rect width="824" height="520" rx="40"/></clipPath></defs>
      <g clip-path="url(#c)"><rect width="824" height="520" fill="url(#g)"/>${overlay(824, 520, '#FFFFFF1C')}
      <path d="M0 430C260 360 520 500 824 400V520H0Z" fill="url(#y)"/><path d="M0 416C260 346 520 486 824 386" fill="none" stroke="#FFE36B" stroke-width="4" opacity=".7"/>
      ${drawMark({ x: 250, y: 40, size: 324, bowl: white, face: red, tongue: '#F0766A', steam: yellow })}</g>`,
  },
};

/** A map, for the list of map apps. */
const mapSheet = (ground, roads, water, sign) => `
  <defs><clipPath id="c"><rect width="324" height="324" rx="72"/></clipPath></defs>
  <g clip-path="url(#c)"><rect width="324" height="324" fill="${ground}"/>${water}
  <g fill="none" stroke="${roads}" stroke-width="24" stroke-linecap="round"><path d="M-10 236C90 200 120 250 334 150M86 -10C110 110 70 190 116 334M334 40C250 70 200 40 90 92"/></g>${sign}</g>
  <rect x="2" y="2" width="320" height="320" rx="70" fill="none" stroke="#00000018" stroke-width="4"/>`;

/**
 * Imitates the look of a QR code. The cells come from pseudo-random numbers and carry no data, and
 * the fixed seed keeps the pattern the same on every run.
 */
const qrPattern = () => {
  const next = numbers(77);
  const size = 29;
  // Reserves 8 cells in three corners: 7 for the eye and one empty row and column beside it. With
  // a size of 29, the right eye reserves the columns 21 to 28. The lower right corner has no eye.
  const eye = (x, y) => (x < 8 && y < 8) || (x > size - 9 && y < 8) || (x < 8 && y > size - 9);
  const cells = [];
  // `next` is not called for reserved cells, so a change to `eye` shifts the pattern of all cells
  // after it. A bit less than half of the other cells turn black.
  for (let y = 0; y < size; y++)
    for (let x = 0; x < size; x++) if (!eye(x, y) && next() > 0.52) cells.push(`M${x} ${y}h1v1h-1z`);
  // Each eye is three nested squares in one path. The middle one runs in the opposite direction,
  // so the default fill rule makes it a hole, and the inner one fills the centre again.
  const eyes = [
    [0, 0],
    [size - 7, 0],
    [0, size - 7],
  ].map(([x, y]) => `M${x} ${y}h7v7h-7zM${x + 1} ${y + 1}v5h5v-5zM${x + 2} ${y + 2}h3v3h-3z`);
  // 580 / 29 gives exactly 20 pixels per cell, so cell edges fall on whole pixels. Another size
  // should divide 580 evenly to keep that. The light cells are transparent.
  return `<path transform="scale(${580 / size})" d="${[...cells, ...eyes].join('')}" fill="#000000" shape-rendering="crispEdges"/>`;
};

/**
 * This sign and `coinSign` are drawn around the origin and are about equally tall, so the coupon
 * functions can place either one with the same numbers.
 */
const phoneSign = (
  color,
) => `<rect x="-15" y="-26" width="30" height="52" rx="5" fill="none" stroke="${color}" stroke-width="5"/>
  <path d="M-7 1L-2 6L7 -5" fill="none" stroke="${color}" stroke-width="4.6" stroke-linecap="round" stroke-linejoin="round"/>`;
const coinSign = (color) => `<circle r="25" fill="none" stroke="${color}" stroke-width="5"/>
  <path d="M-10 -13L0 0L10 -13M0 0V15M-9 2H9M-9 9H9" fill="none" stroke="${color}" stroke-width="4.6" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * A narrow strip with the sign above and the letters one below the other.
 */
const couponSide = (sign, letters, color) => ({
  width: 96,
  height: 192,
  // Baselines lie at 116 and 158. A third letter would have its baseline at 200, below the
  // picture's height of 192, so `letters` holds two at most.
  draw: () =>
    `<g transform="translate(48 40)">${sign}</g>${[...letters].map((letter, i) => text(letter, 48, 116 + i * 42, 38, color)).join('')}`,
});
/**
 * A wide bar with the sign in front of one centred sentence.
 */
const couponBar = (sign, sentence, color) => ({
  width: 768,
  height: 132,
  // Full-width letters are as wide as the font size of 42, so half the sentence takes 21 per
  // letter. With 15 letters the sign is centred at 384 - 315 - 24 = 45, and the text runs from 103
  // to 733. At 16 letters the coin would already cross the left edge.
  draw: () =>
    `<g transform="translate(${384 - sentence.length * 21 - 24} 66) scale(1.35)">${sign}</g>${text(sentence, 384 + 34, 82, 42, color)}`,
});
const leafDark = '#1D4A08';
const roseDark = '#6B1145';

/**
 * Has the same form as `edition` but goes to another folder. These pictures use fixed colours,
 * except for the backspace key, which takes `dark` from the brand.
 */
const core = {
  // The app tints the whole picture and draws an icon of 52 points in its middle.
  'img_cms_gift_popup.png': {
    width: 480,
    height: 360,
    // Tinting replaces the colour and keeps the opacity, so black is only a carrier here, and the
    // box gets its faint filling from an opacity of .12.
    draw: () => `<g fill="none" stroke="#000000" stroke-width="16" stroke-linejoin="round" stroke-linecap="round">
      <path d="M240 84C208 84 150 74 150 42C150 14 190 8 212 34C226 50 236 70 240 84C244 70 254 50 268 34C290 8 330 14 330 42C330 74 272 84 240 84Z"/>
      <rect x="92" y="84" width="296" height="56" rx="12"/><path d="M112 140V326Q112 346 132 346H348Q368 346 368 326V140"/></g>
      <path d="M112 140H368V326Q368 346 348 346H132Q112 346 112 326Z" fill="#000000" opacity=".12"/>
      <g fill="#000000"><circle cx="44" cy="120" r="12"/><circle cx="436" cy="96" r="12"/><path d="M30 226l10 22 22 10-22 10-10 22-10-22-22-10 22-10zM446 210l10 22 22 10-22 10-10 22-10-22-22-10 22-10z"/></g>`,
  },
  'img_shadow.png': {
    width: 300,
    height: 24,
    // Both stops are black and only the opacity falls, from 3A (about 23 percent) to none, so the
    // shadow does not change its tone as it fades.
    draw: () =>
      `<defs>${gradient('g', [
        [0, '#0000003A'],
        [1, '#00000000'],
      ])}</defs><rect width="300" height="24" fill="url(#g)"/>`,
  },
  'ic_backspace.png': {
    width: 96,
    height: 96,
    draw: () => `<g fill="none" stroke="${dark}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round">
      <path d="M34 22H82Q88 22 88 28V68Q88 74 82 74H34L10 48Z"/><path d="M48 37L68 59M68 37L48 59"/></g>`,
  },
  'ic_apple_maps.png': {
    width: 324,
    height: 324,
    // The third argument lies under the roads and the fourth on top of them. Shapes may run past
    // the edge, as the sheet clips them to its rounded square. The two halves of the needle share
    // the base through 162, the point they turn around.
    draw: () =>
      mapSheet(
        '#DDF1D2',
        '#FFFFFF',
        '<path d="M190 334C200 260 260 230 334 236V334Z" fill="#9CD6F5"/>',
        '<circle cx="162" cy="162" r="92" fill="#FFFFFF"/><circle cx="162" cy="162" r="80" fill="none" stroke="#2B5C8A" stroke-width="10"/><g transform="rotate(35 162 162)"><path d="M162 98L184 162H140Z" fill="#E0563F"/><path d="M162 226L184 162H140Z" fill="#2B5C8A"/></g>',
      ),
  },
  'ic_google_maps.png': {
    width: 324,
    height: 324,
    // The third argument need not be water: here it is a green area. The pin's tip at 256 stands
    // on the flat shadow centred at 258.
    draw: () =>
      mapSheet(
        '#F3EAD7',
        '#FFFFFF',
        '<path d="M-10 -10H120C130 60 60 110 -10 100Z" fill="#BFE0B4"/>',
        `<ellipse cx="164" cy="258" rx="42" ry="12" fill="#00000026"/><path d="M164 256C150 214 90 186 90 128A74 74 0 0 1 238 128C238 186 178 214 164 256Z" fill="#D8432F"/><circle cx="164" cy="128" r="30" fill="#FFFFFF"/>`,
      ),
  },
  // Titles and the won coupon are drawn on it, so its middle stays light.
  'bg_gashapon.jpg': {
    width: 840,
    height: 1080,
    draw: () => {
      // The confetti and then the capsules draw from this one generator. Another number of
      // confetti pieces therefore also changes the tilt of the capsules.
      const next = numbers(9);
      // Twenty wedges start 18 degrees apart and are 9 degrees wide, so the gaps are as wide as
      // the rays. The radius of 1100 reaches beyond the farthest corner, which is about 800 from
      // the centre.
      const rays = Array.from({ length: 20 }, (_, i) => {
        const at = (turn) => `${(420 + 1100 * Math.cos(turn)).toFixed(0)} ${(400 + 1100 * Math.sin(turn)).toFixed(0)}`;
        return `M420 400L${at((i * Math.PI) / 10)}L${at(((i + 0.5) * Math.PI) / 10)}Z`;
      }).join('');
      // A white ball with a coloured upper half, a thin outline and a highlight, tilted by up to
      // 30 degrees either way. Outline aside, its parts are derived from `r`, so it can be drawn
      // at any size.
      const capsule = (x, y, r, color) => `<g transform="translate(${x} ${y}) rotate(${(next() * 60 - 30).toFixed(0)})">
        <circle r="${r}" fill="#FFFFFF"/><path d="M${-r} 0A${r} ${r} 0 0 1 ${r} 0Z" fill="${color}"/><circle r="${r}" fill="none" stroke="#00000014" stroke-width="3"/>
        <path d="M${-r * 0.6} ${-r * 0.35}A${r * 0.7} ${r * 0.7} 0 0 1 ${-r * 0.1} ${-r * 0.7}" fill="none" stroke="#FFFFFF" stroke-opacity=".7" stroke-width="${r * 0.14}" stroke-linecap="round"/></g>`;
      // The confetti picks by `i % 5` and the capsules by fixed index, so the list needs five
      // entries.
      const tints = ['#F0553F', '#3FA9E0', '#7CC940', '#F487C5', '#F78F06'];
      const confetti = Array.from({ length: 46 }, (_, i) => {
        const [x, y] = [next() * 840, next() * 1080];
        // Pieces that would start in the middle are dropped and not moved elsewhere, so fewer than
        // 46 remain. A dropped piece takes two random numbers, a drawn one three.
        if (x > 110 && x < 730 && y > 110 && y < 900) return '';
        return `<rect x="${x.toFixed(0)}" y="${y.toFixed(0)}" width="18" height="10" rx="3" fill="${tints[i % 5]}" transform="rotate(${(next() * 180).toFixed(0)} ${x.toFixed(0)} ${y.toFixed(0)})"/>`;
      }).join('');
      // The capsules come last, so they cover confetti and rays. Some reach below 1080 and are cut
      // off by the edge, such as the one at 1070 with a radius of 58.
      return `<defs><radialGradient id="g" cx=".5" cy=".37" r=".75"><stop offset=".25" stop-color="#FFF9E2"/><stop offset="1" stop-color="#FFD84A"/></radialGradient></defs>
        <rect width="840" height="1080" fill="url(#g)"/><path d="${rays}" fill="#FFFFFF" opacity=".32"/>${confetti}
        ${capsule(70, 1000, 76, tints[0])}${capsule(222, 1042, 62, tints[1])}${capsule(610, 1044, 66, tints[2])}${capsule(764, 990, 82, tints[4])}${capsule(418, 1070, 58, tints[3])}`;
    },
  },
  'img_coupon_show.png': couponSide(phoneSign(leafDark), '提示', leafDark),
  'img_coupon_payment.png': couponSide(coinSign(roseDark), '会計', roseDark),
  'img_coupon_show_horizontal.png': couponBar(phoneSign(leafDark), 'ご注文時に画面をご提示ください', leafDark),
  'img_coupon_payment_horizontal.png': couponBar(coinSign(roseDark), 'お会計時に画面をご提示ください', roseDark),
  'bg_point_add.png': {
    width: 384,
    height: 384,
    draw: () => `<rect x="10" y="10" width="364" height="364" rx="56" fill="#FFFFFF" stroke="#B3B3B3" stroke-width="7" stroke-dasharray="26 20" stroke-linecap="round"/>
      <circle cx="192" cy="192" r="82" fill="#F1F2F3"/><path d="M192 148V236M148 192H236" stroke="#666666" stroke-width="15" stroke-linecap="round"/>`,
  },
  'bg_frame_none.png': {
    width: 180,
    height: 180,
    draw: () =>
      `<rect x="26" y="26" width="128" height="128" rx="16" fill="none" stroke="#B3B3B3" stroke-width="7"/><path d="M52 128L128 52" stroke="#B3B3B3" stroke-width="7" stroke-linecap="round"/>`,
  },
  'img_qr_default.png': { width: 580, height: 580, draw: qrPattern },
  // Two tabs, the second one selected. The app stretches it to the window's width, and mirrors it for the first tab.
  // All editions share it, so it has no brand's colour.
  'ic_ranking_segment.png': {
    width: 1170,
    height: 180,
    // The pointer's tip at 878 is the middle of the right half. The selected tab's line is 12
    // thick, from 132 to 144, against 6 for the other, and the area below the lines stays
    // transparent beside the pointer.
    draw: () => `<rect width="1170" height="138" fill="#F1F2F3"/><path d="M585 138V0H1170V138Z" fill="#FFFFFF"/>
      <path d="M0 138H585" stroke="#D5D5D5" stroke-width="6"/><path d="M585 132H1170V144H906L878 174L850 144H585Z" fill="#808080"/>`,
  },
  'ic_kid_club.png': {
    width: 264,
    height: 264,
    // The parts are stacked from back to front: disc, ears, head, muzzle, features, ribbon. The
    // ribbon's lower ends reach beyond the disc, onto transparent ground.
    draw: () => `<circle cx="132" cy="132" r="128" fill="#FFFFFF"/><circle cx="132" cy="132" r="121" fill="#3FA9E0"/>
      <circle cx="74" cy="72" r="26" fill="#C98A4B"/><circle cx="190" cy="72" r="26" fill="#C98A4B"/><circle cx="74" cy="72" r="13" fill="#F2CFA0"/><circle cx="190" cy="72" r="13" fill="#F2CFA0"/>
      <ellipse cx="132" cy="116" rx="76" ry="68" fill="#C98A4B"/><ellipse cx="132" cy="138" rx="36" ry="28" fill="#F2CFA0"/>
      <circle cx="102" cy="104" r="8" fill="#3A2412"/><circle cx="162" cy="104" r="8" fill="#3A2412"/><ellipse cx="132" cy="126" rx="10" ry="7" fill="#3A2412"/>
      <path d="M118 142Q132 156 146 142" fill="none" stroke="#3A2412" stroke-width="5" stroke-linecap="round"/>
      <path d="M18 186H246L230 212L246 238H18L34 212Z" fill="#FFD84A"/>${text('キッズクラブ', 132, 223, 31, '#3A2412')}`,
  },
};

/**
 * Nothing is drawn here: every entry keeps its `draw` function, and the caller decides when to run
 * it.
 */
export const pictures = [
  ...Object.entries(edition).map(([file, picture]) => ({ file: `resources/images/${file}`, ...picture })),
  ...Object.entries(core).map(([file, picture]) => ({ file: `src/resource/images/${file}`, ...picture })),
];
