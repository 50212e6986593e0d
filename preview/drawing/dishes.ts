/*
 * Draws pictures of food, goods and a lottery as SVG text. Each drawing is a function that joins
 * shapes and hands them to a background: `scene` is a table, `evening` a counter in front of
 * lights. Later shapes are painted over earlier ones, so the order of the parts decides what lies
 * on top. `drawDish` gives `plant` a number made from the name, then runs the drawing.
 */
import {
  DEFS,
  blob,
  leaf,
  lemon,
  place,
  plant,
  plate,
  random,
  repeat,
  scallions,
  slice,
  table,
  tray,
  words,
} from './shapes';

/**
 * The drawings place their shapes at fixed numbers for this size. Other values would resize the
 * table and the light but leave the food where it is.
 */
export const WIDTH = 600;
export const HEIGHT = 400;

/**
 * The light is a last rectangle over the whole picture, so that it falls on food and table alike.
 */
const scene = (content: string, light = '#8a5433', dark = '#4a2817'): string =>
  `${DEFS}${table(WIDTH, HEIGHT, light, dark)}${content}<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#light)"/>`;

/**
 * Drawn around the origin, so the caller has to place it. A radius of 50 gives a filling of 35 and
 * a highlight at -10, -12.5.
 */
const sauce = (radius: number, color = '#4a1c0c') =>
  `${plate(radius)}<circle r="${radius * 0.7}" fill="${color}"/><ellipse cx="${-radius * 0.2}" cy="${-radius * 0.25}" rx="${radius * 0.3}" ry="${radius * 0.14}" fill="#fff" opacity=".25"/>`;

const karubi = () =>
  scene(
    place(300, 205, -6, tray(440, 240)) +
      repeat(6, (index) =>
        place(150 + index * 60, 190 + index * 4, 62 + random(-5, 5), slice(190, 92, 'url(#beef)', 14)),
      ) +
      place(448, 292, 20, leaf(30)) +
      place(478, 270, 70, leaf(26, '#7aa04a')) +
      place(530, 70, 0, sauce(52)),
  );

const tan = () =>
  scene(
    place(300, 205, 0, plate(178)) +
      repeat(9, (index) => {
        // Radians for `Math.cos` and `Math.sin`, while the turn below is in degrees. Index 3 gives
        // 120 degrees, the point 251, 290 and a turn of 210. The 40 in the turn is 360 / 9 and has
        // to change with the number of slices.
        const angle = (index / 9) * Math.PI * 2;
        return place(
          300 + Math.cos(angle) * 98,
          205 + Math.sin(angle) * 98,
          index * 40 + 90,
          slice(116, 84, 'url(#tongue)', 5),
        );
      }) +
      place(300, 205, 0, leaf(34)) +
      place(300, 205, 15, lemon(36)) +
      place(300, 205, 0, scallions(40, 250, 250)) +
      place(536, 330, 0, sauce(46, '#d9c27a')),
    '#6f5140',
    '#2e1d14',
  );

const horumon = () =>
  scene(
    place(300, 210, 0, plate(172, 'url(#slate)')) +
      repeat(26, () => {
        const angle = random(0, Math.PI * 2);
        const reach = random(0, 105);
        // Kept because it is drawn twice, filled and as a rim at 0.7 of the size. A second call of
        // `blob` would get other random sizes, and the rim would not match its piece.
        const outline = blob(random(60, 92), random(40, 60), 0.3, 8);
        return place(
          300 + Math.cos(angle) * reach,
          208 + Math.sin(angle) * reach,
          random(0, 180),
          `<g filter="url(#shadow)"><path d="${outline}" fill="url(#offal)"/></g><path d="${outline}" fill="none" stroke="#c0503a" stroke-opacity=".5" stroke-width="4" transform="scale(.7)"/>`,
        );
      }) +
      place(300, 200, 0, scallions(46, 190, 150)) +
      repeat(10, () =>
        place(
          random(220, 380),
          random(140, 270),
          random(0, 180),
          `<rect width="16" height="4" rx="2" fill="#d02b1c"/>`,
        ),
      ),
    '#94603a',
    '#4d2b18',
  );

/**
 * The leaves follow the meat, so they lie over any slice that reaches the middle. They run down
 * the tray in steps of 46: index 5 sits at y 90 + 5 * 46 = 320.
 */
const moriawase = () =>
  scene(
    place(300, 204, 0, tray(540, 310, 'url(#slate)', 30)) +
      repeat(4, (index) => place(110 + index * 44, 140, 68, slice(150, 78, 'url(#beef)', 13))) +
      repeat(4, (index) => place(350 + index * 46, 136, 74, slice(126, 84, 'url(#tongue)', 5))) +
      repeat(4, (index) => place(116 + index * 44, 282, 64, slice(136, 74, '#b9302b', 7))) +
      repeat(12, () =>
        place(
          random(340, 480),
          random(244, 318),
          random(0, 180),
          `<path d="${blob(64, 44, 0.3, 8)}" fill="url(#offal)" filter="url(#shadow)"/>`,
        ),
      ) +
      repeat(6, (index) =>
        place(296 + random(-10, 10), 90 + index * 46, random(0, 180), leaf(26, index % 2 ? '#5d8a3a' : '#86ad4f')),
      ) +
      place(500, 208, 0, lemon(28)),
  );

const reimen = () =>
  scene(
    place(300, 205, 0, plate(184, '#cfd6da')) +
      `<circle cx="300" cy="205" r="160" fill="#efe6c8"/><circle cx="300" cy="205" r="160" fill="#d9b96a" opacity=".35"/>` +
      repeat(60, () => {
        // Each strand is one curve, turned as a whole. It stays inside the triangle of its three
        // points, and none of them is more than about 121 from 300, 212, so no strand leaves the
        // broth's radius of 160.
        const turn = random(0, 360);
        return place(
          300,
          212,
          turn,
          `<path d="M${random(-110, -60).toFixed(0)} ${random(-50, 50).toFixed(0)}Q0 ${random(-120, 120).toFixed(0)} ${random(60, 110).toFixed(0)} ${random(-50, 50).toFixed(0)}" stroke="${random() > 0.5 ? '#f7efd8' : '#e5d9b4'}" stroke-width="5" fill="none"/>`,
        );
      }) +
      place(
        372,
        150,
        0,
        `<g filter="url(#shadow)"><ellipse rx="44" ry="36" fill="#fff"/></g><circle r="21" fill="#f6a821"/>`,
      ) +
      repeat(5, (index) =>
        place(
          206 + index * 17,
          150 - index * 5,
          24,
          `<ellipse rx="13" ry="32" fill="#d6ecb4" stroke="#4f8a35" stroke-width="4"/>`,
        ),
      ) +
      place(
        232,
        262,
        14,
        `<path d="${blob(100, 66, 0.3)}" fill="#cf3a22"/><path d="${blob(60, 30, 0.4)}" fill="#e8745a"/>`,
      ) +
      place(372, 262, -16, slice(110, 66, '#9c5a48', 4)),
    '#a98463',
    '#6b4a33',
  );

const glow = `<rect width="${WIDTH}" height="${HEIGHT}" fill="#3a1a0e"/>`;
/**
 * The counter covers y 318 to 400 and is painted after the lights and before the glasses, which
 * have to stand in front of it.
 */
const evening = (content: string) => {
  const lights = repeat(
    16,
    () =>
      `<circle cx="${random(0, WIDTH).toFixed(0)}" cy="${random(0, 240).toFixed(0)}" r="${random(16, 52).toFixed(0)}" fill="${random() > 0.5 ? '#ff9d3c' : '#ffce73'}" opacity="${random(0.12, 0.4).toFixed(2)}" filter="url(#haze)"/>`,
  );
  return `${DEFS}${glow}${lights}<rect y="318" width="${WIDTH}" height="82" fill="#5a3018"/><rect y="318" width="${WIDTH}" height="6" fill="#8a5433"/>${content}<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#light)"/>`;
};

/**
 * The origin lies near the foot: the glass ends at y 24 and the beer at 14, which leaves a bottom
 * of glass. The foam comes after the beer to hide its upper edge; its circles stand 15 apart with
 * a radius of at least 18, so they join into one band.
 */
const mug = () =>
  `<path d="M62 -150q70 0 70 60t-70 62" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="17"/>
   <rect x="-66" y="-190" width="132" height="214" rx="14" fill="#fff" fill-opacity=".25"/>
   <rect x="-56" y="-160" width="112" height="174" rx="8" fill="url(#beer)"/>${repeat(
     26,
     () =>
       `<circle cx="${random(-48, 48).toFixed(0)}" cy="${random(-140, 6).toFixed(0)}" r="${random(1.5, 4).toFixed(1)}" fill="#fff" opacity=".6"/>`,
   )}
   ${repeat(9, (index) => `<circle cx="${-60 + index * 15}" cy="${-172 + random(-12, 8)}" r="${random(18, 25).toFixed(0)}" fill="#fffaf0"/>`)}
   <rect x="-44" y="-140" width="12" height="140" rx="6" fill="#fff" opacity=".35"/>`;

const beer = () => evening(place(215, 322, 0, mug()) + place(398, 334, 0, mug(), 1.06));

/**
 * The ice alternates between x -20 and 18 and drops 24 a step. Index 5 sits at 18, -10, still
 * inside the drink, which spans y -150 to 16.
 */
const tumbler = () =>
  `<path d="M-54 -200H54L44 24H-44Z" fill="#fff" fill-opacity=".22"/><path d="M-49 -150H49L41 16H-41Z" fill="#f3c669" fill-opacity=".85"/>
   ${repeat(6, (index) => place(-20 + (index % 2) * 38, -130 + index * 24, random(-24, 24), `<rect x="-19" y="-19" width="38" height="38" rx="7" fill="#fff" fill-opacity=".5" stroke="#fff" stroke-opacity=".6"/>`))}
   ${place(52, -196, 0, lemon(32))}<path d="M-32 -186L-26 6" stroke="#fff" stroke-opacity=".5" stroke-width="9" stroke-linecap="round"/>`;

const highball = () => evening(place(200, 330, 0, tumbler()) + place(390, 338, 0, tumbler(), 1.08));

/**
 * The pale bed spans x 76 to 328 and the yellow block starts at 346, so a dark strip of 18 divides
 * the box. The red circles follow the leaves to lie on top.
 */
const bento = () =>
  scene(
    place(300, 204, 0, tray(500, 290, '#7a0f0c', 22)) +
      place(300, 204, 0, `<rect x="-232" y="-127" width="464" height="254" rx="14" fill="#1c1210"/>`) +
      place(200, 204, 0, `<rect x="-124" y="-118" width="252" height="236" rx="10" fill="#fbf8f0"/>`) +
      repeat(7, (index) => place(100 + index * 33, 206 + (index % 2) * 8, 76, slice(190, 62, '#7c3520', 3))) +
      place(214, 204, 0, scallions(34, 200, 150)) +
      place(
        434,
        138,
        0,
        `<rect x="-88" y="-52" width="176" height="104" rx="10" fill="#f5c542"/><path d="M-88 -16H88M-88 20H88" stroke="#dd9b1c" stroke-width="5"/>`,
      ) +
      repeat(8, () =>
        place(random(370, 500), random(226, 300), random(0, 180), leaf(24, random() > 0.5 ? '#5d8a3a' : '#8fb85a')),
      ) +
      place(396, 286, 0, `<circle r="22" fill="#d8321f"/>`) +
      place(452, 250, 0, `<circle r="20" fill="#e2452f"/>`),
    '#b08a63',
    '#70503a',
  );

/**
 * Both faces of the cake share the edge from -86, -34 to 90, 6. Moving it in one path alone would
 * open a gap.
 */
const dessert = () =>
  scene(
    place(300, 205, 0, plate(180)) +
      place(
        260,
        196,
        -14,
        `<g filter="url(#shadow)"><path d="M-86 50L-86 -34L90 6L90 60Z" fill="#f9e2b5"/></g><path d="M-86 -34L-30 -72L90 6Z" fill="#fff7ea"/><path d="M-86 8L90 32" stroke="#d8434a" stroke-width="10"/>`,
      ) +
      place(240, 146, 0, `<path d="${blob(48, 44, 0.2)}" fill="#d6202a"/>`) +
      repeat(5, () =>
        place(
          random(350, 420),
          random(140, 220),
          0,
          `<circle r="13" fill="${random() > 0.4 ? '#4b3a78' : '#c9243a'}"/>`,
        ),
      ) +
      words(300, 312, 27, 'Happy Birthday', 'fill="#6b2c14" text-anchor="middle" font-style="italic"') +
      `<path d="M196 332Q300 352 404 328" stroke="#6b2c14" stroke-width="4" fill="none" stroke-linecap="round"/>`,
    '#c79b79',
    '#8a6349',
  );

/**
 * The lettering is placed on its own, with the same turn of -24 as the tongs. The two have to
 * change together.
 */
const tongs = () =>
  scene(
    place(
      300,
      200,
      -24,
      `<g filter="url(#shadow)"><path d="M-220 -14H170q50 0 62 16q-12 12 -62 8H-220Z" fill="#dfe4e8"/><path d="M-220 18H170q50 0 62 -10" fill="none" stroke="#aeb6bd" stroke-width="12"/></g>`,
    ) +
      place(212, 236, -24, words(0, 0, 22, 'HANAKO', 'fill="#7c868e" letter-spacing="4"')) +
      place(480, 300, 0, leaf(32)),
    '#3b2a22',
    '#17100c',
  );

/**
 * Cap, neck and body overlap, so no seam shows between them. The pale streak follows the label, so
 * the shine runs across both.
 */
const sauceBottle = () =>
  scene(
    place(
      300,
      220,
      0,
      `<g filter="url(#shadow)"><rect x="-66" y="-96" width="132" height="236" rx="22" fill="#3c1408"/><rect x="-26" y="-172" width="52" height="86" rx="8" fill="#3c1408"/><rect x="-30" y="-190" width="60" height="34" rx="6" fill="#bf0200"/></g>
      <rect x="-66" y="-36" width="132" height="118" fill="#fdf3e2"/>${words(0, 14, 34, 'もみ', 'text-anchor="middle" fill="#8f0d0a"')}${words(0, 56, 34, 'だれ', 'text-anchor="middle" fill="#8f0d0a"')}
      <rect x="-50" y="-80" width="12" height="200" rx="6" fill="#fff" opacity=".22"/>`,
    ) + place(120, 300, 0, sauce(56)),
    '#a5764f',
    '#5f3c26',
  );

/**
 * Stripes and face share the cloth's placement and tilt with it. The stripes leave 128 between
 * them, and the face is 96 across.
 */
const towel = () =>
  scene(
    place(
      300,
      205,
      -5,
      `<g filter="url(#shadow)"><rect x="-190" y="-110" width="380" height="220" rx="16" fill="#fff8ee"/></g><path d="M-190 -70H190M-190 70H190" stroke="#bf0200" stroke-width="12"/>
      <circle r="48" fill="#f4a27c"/><circle cx="-17" cy="-10" r="6" fill="#3a2a22"/><circle cx="17" cy="-10" r="6" fill="#3a2a22"/><path d="M-18 12Q0 34 18 12Z" fill="#bf0200"/><ellipse cx="4" cy="30" rx="10" ry="13" fill="#ff7f6e"/>`,
    ),
    '#c9a27e',
    '#8f6a4c',
  );

/**
 * The 24 rays stand 15 degrees apart and close the circle. Each is 440 long, more than the 361
 * from the middle to a corner, so none ends inside the picture.
 */
const lottery = () =>
  scene(
    repeat(24, (index) =>
      place(300, 200, index * 15, `<path d="M0 0L-28 -440H28Z" fill="#ffd35c" opacity="${index % 2 ? 0.32 : 0.12}"/>`),
    ) +
      place(
        300,
        214,
        0,
        `<g filter="url(#shadow)"><rect x="-130" y="-100" width="260" height="190" rx="18" fill="#bf0200"/></g><rect x="-130" y="-100" width="260" height="42" rx="18" fill="#e8b32c"/><ellipse cy="-79" rx="66" ry="13" fill="#4a0d0a"/>${words(0, 44, 74, 'くじ', 'text-anchor="middle" fill="#fff6df"')}`,
      ) +
      repeat(7, (index) =>
        place(
          190 + index * 37,
          108 + random(-34, 12),
          random(-30, 30),
          `<rect x="-13" y="-24" width="26" height="48" rx="4" fill="${['#fff', '#ffe08a', '#f8b4a6'][index % 3]}" filter="url(#shadow)"/>`,
        ),
      ),
    '#9c1511',
    '#6b0907',
  );

/**
 * Holds functions, not pictures, so nothing is drawn at load. The names that `drawDish` accepts
 * and the list `DISHES` both come from these keys.
 */
const drawings = {
  'dish-karubi': karubi,
  'dish-tan': tan,
  'dish-horumon': horumon,
  'dish-moriawase': moriawase,
  'dish-reimen': reimen,
  'dish-beer': beer,
  'dish-highball': highball,
  'dish-bento': bento,
  'dish-dessert': dessert,
  'goods-tongs': tongs,
  'goods-sauce': sauceBottle,
  'goods-towel': towel,
  lottery,
};

export function drawDish(name: keyof typeof drawings): string {
  // Depends only on the name's length and last letter: dish-tan gives 8 * 7919 + 110 = 63462.
  // Names that agree in both get the same number.
  plant(name.length * 7919 + name.charCodeAt(name.length - 1));
  return drawings[name]();
}

export const DISHES = Object.keys(drawings) as (keyof typeof drawings)[];
