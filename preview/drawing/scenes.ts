/*
 * Builds the SVG of the restaurant pictures other than the single dishes: storefronts, banners,
 * tier medals and backgrounds, notices, stamps, frames, avatars and cards. Small functions return
 * strings in fixed pixel coordinates, composed from the kit in shapes.ts, and `scenes` pairs each
 * string with a name, a size and an image type. Elements that come later in a string are painted
 * over earlier ones, so the order inside a template is the order of the layers. The pictures share
 * one random generator, so the order in which they are built matters too.
 */
import { drawMark } from '../../scripts/art/logo.mjs';
import { drawDish, HEIGHT as DISH_HEIGHT, WIDTH as DISH_WIDTH } from './dishes';
import { DEFS, blob, lantern, leaf, place, plant, random, repeat, words } from './shapes';

/**
 * The `svg` is only the inner content. The drawing script wraps it in a root element whose viewBox
 * is `width` by `height`, so coordinates here are pixels of the finished image, and `name` becomes
 * the file name.
 */
export interface Picture {
  name: string;
  width: number;
  height: number;
  svg: string;
  /** JPEG for photographs, PNG for marks with a transparent background. */
  type: 'jpeg' | 'png';
}

const FONT = 'font-family="Noto"';

function front(index: number): string {
  // Each front plants its own seed, for example 2 * 3571 = 7142 for index 2, so its random details
  // do not change when pictures before it do.
  plant(index * 3571);
  // This list and the three below are read with the same index, so one position in all of them
  // describes one shop. A seventh shop needs an entry in each, or it gets the fallback colours and
  // an empty sign.
  const walls = ['#5a2c1b', '#2f2723', '#8a4a24', '#3e2a3a', '#6d3a22', '#263238'][index] ?? '#5a2c1b';
  const skies = ['#2b3a63', '#3b2a4f', '#f1a65a', '#1f2c4d', '#8fb9d8', '#30304f'][index] ?? '#2b3a63';
  const cloth = ['#bf0200', '#1d1613', '#e07a1f', '#7a0f0c', '#bf0200', '#c9a227'][index] ?? '#bf0200';
  const sign =
    ['焼肉ペロリン', '炭火ペロリン', 'ペロリン食堂', '焼肉ペロリン', '焼肉ペロリン', '炭火ペロリン'][index] ?? '';
  // The windows start at x 330, 412 and 494, which leaves 12 pixels between panes 70 wide. Each
  // window takes one random number, for the place of its circle.
  const windows = repeat(3, (column) => {
    const x = 330 + column * 82;
    return `<rect x="${x}" y="176" width="70" height="112" fill="#ffcf7a"/><rect x="${x}" y="176" width="70" height="112" fill="none" stroke="#1d120c" stroke-width="6"/>
      <path d="M${x + 35} 176V288M${x} 232H${x + 70}" stroke="#1d120c" stroke-width="4"/><circle cx="${x + random(18, 50)}" cy="262" r="12" fill="#7a3b1d" opacity=".55"/><path d="M${x + 14} 288q20 -34 42 0Z" fill="#7a3b1d" opacity=".55"/>`;
  });
  // DEFS has to be part of the string because the lanterns use its `soft` filter and the last
  // rectangle its `light` gradient. That rectangle comes last so that the light falls on the whole
  // scene. The four cloth strips start 47 apart and are 45 wide, and their characters are centred
  // at 134 + part * 47, which is 22 into each strip, so both steps must change together.
  return `${DEFS}<rect width="600" height="400" fill="${skies}"/>
    <rect y="180" width="600" height="150" fill="#ffd9a0" opacity=".18"/>
    <rect x="-10" y="60" width="120" height="300" fill="#000" opacity=".28"/><rect x="520" y="30" width="120" height="320" fill="#000" opacity=".24"/>
    <rect x="60" y="74" width="490" height="262" fill="${walls}"/>${repeat(14, (line) => `<path d="M60 ${90 + line * 18}H550" stroke="#000" stroke-opacity=".13" stroke-width="3"/>`)}
    <path d="M40 84H570L550 52H62Z" fill="#1d120c"/>
    <rect x="120" y="98" width="370" height="56" rx="6" fill="#fdf3e2"/>
    ${words(305, 140, 38, sign, `${FONT} text-anchor="middle" fill="${cloth}" letter-spacing="6"`)}
    <rect x="112" y="176" width="186" height="160" fill="#ffb65c"/><rect x="112" y="176" width="186" height="160" fill="none" stroke="#1d120c" stroke-width="8"/>
    <path d="M205 176V336" stroke="#1d120c" stroke-width="6"/>
    ${repeat(4, (part) => `<path d="M${112 + part * 47} 168H${157 + part * 47}V226q-22 8 -45 0Z" fill="${cloth}"/>`)}
    ${['焼', '肉', '処', '店'].map((mark, part) => words(134 + part * 47, 210, 25, mark, `${FONT} text-anchor="middle" fill="#fff6df"`)).join('')}
    ${windows}${place(84, 214, 0, lantern(27, '#d8321f', '肉'))}${place(322, 210, 0, lantern(25, '#d8321f', '炭'))}
    <rect y="336" width="600" height="64" fill="#4b4340"/><rect y="336" width="600" height="64" fill="#ffb347" opacity=".13"/>
    ${place(528, 330, 0, `<path d="${blob(58, 74, 0.3)}" fill="#44683a"/><rect x="-20" y="16" width="40" height="26" fill="#7b4a2d"/>`)}
    <rect width="600" height="400" fill="url(#light)" opacity=".7"/>`;
}

/**
 * Draws a dish on the right and three lines of text on the left. `tint` colours both the fade
 * behind the text and the letters on the yellow label, so it must be dark enough for white text.
 */
function banner(
  dish: Parameters<typeof drawDish>[0],
  small: string,
  large: string,
  foot: string,
  tint: string,
): string {
  // The nested svg scales the dish to 670 by 447 and pushes it right, from x 215 to 885, so the
  // edge of the 750 wide banner crops it. The tint is solid up to 48% (x 360) and gone at 82% (x
  // 615), which keeps the text readable. The label grows with its text: six characters of 26
  // pixels plus 20 on either side give 196. This counts on full-width characters, as narrow ones
  // would leave a gap.
  return `<svg x="215" y="-12" width="670" height="447" viewBox="0 0 ${DISH_WIDTH} ${DISH_HEIGHT}">${drawDish(dish)}</svg>
    <defs><linearGradient id="fade"><stop offset="0" stop-color="${tint}"/><stop offset=".48" stop-color="${tint}"/><stop offset=".82" stop-color="${tint}" stop-opacity="0"/></linearGradient></defs>
    <rect width="750" height="422" fill="url(#fade)"/>
    ${words(40, 130, 28, small, `${FONT} fill="#ffe08a"`)}${words(38, 212, 58, large, `${FONT} fill="#ffffff"`)}
    <rect x="40" y="252" width="${foot.length * 26 + 40}" height="54" rx="27" fill="#ffe08a"/>${words(60, 288, 26, foot, `${FONT} fill="${tint}"`)}`;
}

/**
 * Each row holds an id, a dark colour, a light colour and the character on the medal. The first
 * four rows must stay the membership tiers, since `scenes` cuts off the rest when it makes the
 * tier backgrounds.
 */
const tierColors: [string, string, string, string][] = [
  ['regular', '#a9745b', '#d9a78c', '肉'],
  ['silver', '#7f8b97', '#d5dde4', '銀'],
  ['gold', '#b88a12', '#f7da7a', '金'],
  ['platinum', '#303a49', '#93a3bb', '極'],
  ['group-family', '#d9682b', '#ffc78f', '家'],
  ['group-gourmet', '#7a0f0c', '#e3736a', '味'],
];

/**
 * The scalloped edge is 16 circles turned by 22.5 degrees each, which closes the ring at 360. They
 * reach 78 + 15 = 93 from the centre, so they stay inside the 200 by 200 picture.
 */
const medal = (dark: string, light: string, mark: string): string =>
  `<defs><linearGradient id="metal" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="${light}"/><stop offset=".55" stop-color="${dark}"/><stop offset="1" stop-color="${light}"/></linearGradient></defs>
   ${repeat(16, (index) => place(100, 100, index * 22.5, `<circle cy="-78" r="15" fill="url(#metal)"/>`))}<circle cx="100" cy="100" r="80" fill="url(#metal)"/><circle cx="100" cy="100" r="64" fill="none" stroke="#fff" stroke-opacity=".75" stroke-width="4"/>
   ${words(100, 130, 84, mark, `${FONT} text-anchor="middle" fill="#fff"`)}`;

/**
 * Lays seven pale curves over a diagonal gradient, each lower and thicker than the one before.
 * Their heights are fractions of the picture, so the pattern fits any size: at height 400 the
 * first runs from y 80 on the left to y 112 on the right, and the strokes grow from 3 to 21.
 */
const ground = (dark: string, light: string, width: number, height: number): string =>
  `<defs><linearGradient id="ground" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient></defs>
   <rect width="${width}" height="${height}" fill="url(#ground)"/>${repeat(7, (index) => `<path d="M0 ${height * (0.2 + index * 0.13)}Q${width / 3} ${height * (0.05 + index * 0.13)} ${width} ${height * (0.28 + index * 0.13)}" stroke="#fff" stroke-opacity=".13" stroke-width="${3 + index * 3}" fill="none"/>`)}`;

/** The chain's mark on a plate. */
const mascot = (size: number): string =>
  `<circle r="${size}" fill="#fff"/>${drawMark({ x: -size * 0.72, y: -size * 0.74, size: size * 1.44 })}`;

/**
 * The index must be 0 to 3, because the background colour has no fallback as hair and shirt do.
 */
const face = (index: number): string => {
  const hair = ['#3b2417', '#5a3420', '#1f1a1a', '#7a4a2a'][index] ?? '#3b2417';
  const shirt = ['#bf0200', '#e07a1f', '#3a2a22', '#5e7d3a'][index] ?? '#bf0200';
  // Avatars with an odd index get long hair. It is drawn before the shirt and the head so that it
  // hangs behind them, while the fringe is drawn after the head.
  const long = index % 2 === 1;
  return `<rect width="200" height="200" fill="${['#fbe3cf', '#fdeec9', '#e9ded6', '#e4ecd6'][index]}"/>
    ${long ? `<path d="M46 92q0 -64 54 -64t54 64v72H46Z" fill="${hair}"/>` : ''}
    <path d="M28 200q6 -54 72 -54t72 54Z" fill="${shirt}"/><rect x="84" y="122" width="32" height="36" rx="14" fill="#f0bd98"/><circle cx="100" cy="92" r="44" fill="#f8cfae"/>
    <path d="M55 90q0 -52 46 -52t45 50q-16 -8 -26 -28q-22 26 -65 30Z" fill="${hair}"/><circle cx="84" cy="98" r="5" fill="#3a2a22"/><circle cx="117" cy="98" r="5" fill="#3a2a22"/><path d="M88 114q12 12 25 0" stroke="#a5493a" stroke-width="4" fill="none" stroke-linecap="round"/>`;
};

/**
 * The path holds two rectangles, and the even-odd rule turns the inner one, x 28 to 452 and y 28
 * to 392, into a transparent opening. The taller band left below it carries the text.
 */
const frame = (index: number): string => {
  const color = ['#bf0200', '#e8a0a8', '#1d1613'][index] ?? '#bf0200';
  const line = ['ペロリン！', 'Happy Anniversary', '炭火ペロリン'][index] ?? '';
  // Frame 1 gets leaves in place of the mascot. Odd ones sit at the top edge and even ones at the
  // bottom, 38 apart, from x 30 to 448.
  return `<path d="M0 0H480V480H0ZM28 28V392H452V28Z" fill="${color}" fill-rule="evenodd"/>${words(240, 450, 42, line, `${FONT} text-anchor="middle" fill="#fff6df"`)}
    ${index === 1 ? repeat(12, (mark) => place(30 + mark * 38, mark % 2 ? 24 : 386, mark * 40, leaf(17, '#fff'))) : place(398, 338, 8, mascot(54))}`;
};

const card = (index: number): string => {
  // Indexing the list yields plain string arrays, so the cast restores the three fixed positions.
  // An index without a card would give empty colours and no title.
  const [dark, light, title] = ([
    ['#8f0d0a', '#e0473a', 'LUNCH PASS'],
    ['#241611', '#7a5236', 'DRINK PASS'],
    ['#42602a', '#9cbf67', 'SALAD PASS'],
  ][index] ?? ['', '', '']) as [string, string, string];
  return `${ground(dark, light, 640, 400)}${place(534, 110, 0, mascot(58))}${words(44, 92, 42, title, `${FONT} fill="#fff" letter-spacing="2"`)}
    ${words(44, 352, 26, 'PELORIN MEMBER CARD', `${FONT} fill="#fff" fill-opacity=".8" letter-spacing="4"`)}`;
};

/**
 * The ring covers radius 50.5 to 57.5 and the disc ends at 43, so a transparent gap stays between
 * them and the ring is not cut off at the edge of the 120 pixel picture.
 */
const stamp = (color: string, mark: string): string =>
  `<circle cx="60" cy="60" r="54" fill="none" stroke="${color}" stroke-width="7"/><circle cx="60" cy="60" r="43" fill="${color}"/>${words(60, 79, 52, mark, `${FONT} text-anchor="middle" fill="#fff"`)}`;

/**
 * The colours repeat the dark colours of the first four rows of `tierColors`, so a change there
 * has to be made here as well.
 */
const ranks: [string, string, string, string][] = [
  ['レギュラー', '#a9745b', 'ご入会から', '1%'],
  ['シルバー', '#7f8b97', '年間 30,000円', '1%'],
  ['ゴールド', '#b88a12', '年間 80,000円', '2%'],
  ['プラチナ', '#303a49', '年間 200,000円', '3%'],
];

/**
 * Each rank takes 166 pixels: a card of 146 and a gap of 20. The four cards start at y 160, 326,
 * 492 and 658, and the last ends at 804 of 860. A fifth would not fit without a taller picture.
 */
const tierInfo = (): string =>
  `<rect width="640" height="860" fill="#fdf8f3"/>${words(320, 78, 42, '会員ランクのご案内', `${FONT} text-anchor="middle" fill="#8f0d0a"`)}
   ${words(320, 122, 23, '1年間のお支払い金額でランクが決まります', `${FONT} text-anchor="middle" fill="#6b5547"`)}${ranks
     .map(([name, color, from, rate], index) => {
       const y = 160 + index * 166;
       return `<rect x="32" y="${y}" width="576" height="146" rx="20" fill="#fff" stroke="${color}" stroke-width="4"/><rect x="32" y="${y}" width="190" height="146" rx="20" fill="${color}"/>
         ${words(127, y + 86, 32, name, `${FONT} text-anchor="middle" fill="#fff"`)}${words(250, y + 62, 27, from, `${FONT} fill="#3a2a22"`)}${words(250, y + 108, 25, `ポイント還元 ${rate}`, `${FONT} fill="#bf0200"`)}`;
     })
     .join('')}`;

/**
 * Twenty rays at steps of 18 degrees make a full circle around (320, 300). Their length of 520
 * exceeds the distance to the farthest corner, about 439, so no ray ends inside the picture.
 */
const welcomeGift = (): string =>
  `<rect width="640" height="460" fill="#bf0200"/>${repeat(20, (index) => place(320, 300, index * 18, `<path d="M0 0L-30 -520H30Z" fill="#fff" opacity="${index % 2 ? 0.1 : 0.03}"/>`))}
   ${words(320, 82, 38, 'ご入会ありがとうございます', `${FONT} text-anchor="middle" fill="#fff6df"`)}
   <rect x="70" y="116" width="500" height="300" rx="24" fill="#fff8ee"/><svg x="92" y="138" width="240" height="160" viewBox="0 0 600 400">${drawDish('dish-karubi')}</svg>
   ${words(352, 196, 31, '和牛カルビ', `${FONT} fill="#8f0d0a"`)}${words(352, 244, 31, '1皿プレゼント', `${FONT} fill="#8f0d0a"`)}${words(320, 366, 25, 'クーポン画面からご利用ください', `${FONT} text-anchor="middle" fill="#6b5547"`)}`;

/**
 * No seed is planted here, so the dots depend on where the pictures built earlier left the
 * generator. Each dot takes four numbers, in the order x, y, radius and colour.
 */
const kids = (): string =>
  `<rect width="640" height="420" fill="#fff0c9"/>${repeat(16, () => `<circle cx="${random(0, 640).toFixed(0)}" cy="${random(0, 420).toFixed(0)}" r="${random(6, 22).toFixed(0)}" fill="${random() > 0.5 ? '#ffb36b' : '#f58a7c'}" opacity=".45"/>`)}
   ${words(320, 86, 46, 'キッズクラブ', `${FONT} text-anchor="middle" fill="#d9541e"`)}${place(320, 222, 0, mascot(96))}${words(320, 376, 28, 'お子さまにデザートを1つプレゼント', `${FONT} text-anchor="middle" fill="#6b3a1c"`)}`;

/**
 * The rounded corners lie outside the filled shape and stay transparent, so this has to be saved
 * as a PNG.
 */
const brandMark = (color: string, top: string, bottom: string): string =>
  `<rect width="240" height="240" rx="52" fill="${color}"/>${place(120, 92, 0, mascot(52))}${words(120, 188, 34, top, `${FONT} text-anchor="middle" fill="#fff"`)}${words(120, 219, 20, bottom, `${FONT} text-anchor="middle" fill="#fff" fill-opacity=".85"`)}`;

/** Outlines of product categories. The app colours them, so everything but the shape is transparent. */
const categories: { [name: string]: string } = {
  pass: 'M14 28H106V48A12 12 0 0 0 106 72V92H14V72A12 12 0 0 0 14 48ZM60 36L67 51L84 53L72 65L75 82L60 74L45 82L48 65L36 53L53 51Z',
  drink:
    'M22 36Q14 20 30 18Q38 6 50 15Q64 6 70 18Q86 20 80 36V42H92Q108 42 108 58V70Q108 86 92 86H80V106H22ZM80 54V74H90Q96 74 96 68V60Q96 54 90 54ZM36 48V92H44V48ZM58 48V92H66V48Z',
  goods:
    'M54 40Q26 42 30 24Q36 8 60 32Q84 8 90 24Q94 42 66 40H108V60H66V40H54V60H12V40ZM18 66H54V108H18ZM66 66H102V108H66Z',
};

export function scenes(): Picture[] {
  const picture = (name: string, width: number, height: number, type: Picture['type'], svg: string): Picture => ({
    name,
    width,
    height,
    type,
    svg,
  });
  // The entries are built from top to bottom. Adding, removing or moving one that draws random
  // numbers can change the dots of `kids-club` further down. File names count from 1 while the
  // drawing functions count from 0, so `store-1` is `front(0)`.
  return [
    ...[0, 1, 2, 3, 4, 5].map((index) => picture(`store-${index + 1}`, 600, 400, 'jpeg', front(index))),
    picture(
      'banner-meat-day',
      750,
      422,
      'jpeg',
      banner('dish-karubi', '毎月29日は肉の日', '和牛カルビ半額', '全店舗で開催', '#8f0d0a'),
    ),
    picture(
      'banner-reimen',
      750,
      422,
      'jpeg',
      banner('dish-reimen', '季節限定', '柚子香る冷麺', 'はじめました', '#2f5d50'),
    ),
    picture(
      'banner-points',
      750,
      422,
      'jpeg',
      banner('dish-beer', '平日のご来店で', 'ポイント2倍', '今週いっぱい', '#3a1a0e'),
    ),
    ...tierColors.map(([id, dark, light, mark]) => picture(`tier-${id}`, 200, 200, 'png', medal(dark, light, mark))),
    ...tierColors
      .slice(0, 4)
      .map(([id, dark, light]) => picture(`bg-tier-${id}`, 600, 400, 'jpeg', ground(dark, light, 600, 400))),
    picture('bg-app', 540, 960, 'jpeg', ground('#f6dcc3', '#fffaf4', 540, 960)),
    picture('tier-info', 640, 860, 'png', tierInfo()),
    picture('welcome-gift', 640, 460, 'png', welcomeGift()),
    picture('kids-club', 640, 420, 'png', kids()),
    picture('brand-yakiniku', 240, 240, 'png', brandMark('#bf0200', 'ペロリン', '焼肉')),
    picture('brand-sumibi', 240, 240, 'png', brandMark('#2a1d18', 'ペロリン', '炭火')),
    picture('brand-shokudo', 240, 240, 'png', brandMark('#e07a1f', 'ペロリン', '食堂')),
    picture('stamp-point', 120, 120, 'png', stamp('#bf0200', 'P')),
    picture('stamp-visit', 120, 120, 'png', stamp('#e07a1f', '来')),
    picture('stamp-coin', 120, 120, 'png', stamp('#b88a12', 'C')),
    ...Object.entries(categories).map(([name, outline]) =>
      picture(`category-${name}`, 120, 120, 'png', `<path d="${outline}" fill="#bf0200" fill-rule="evenodd"/>`),
    ),
    ...[0, 1, 2].map((index) => picture(`frame-${index + 1}`, 480, 480, 'png', frame(index))),
    ...[0, 1, 2, 3].map((index) => picture(`avatar-${index + 1}`, 200, 200, 'png', face(index))),
    ...[0, 1, 2].map((index) => picture(`card-${index + 1}`, 640, 400, 'jpeg', card(index))),
  ];
}
