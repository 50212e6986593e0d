// Draws the icon font. Needed only after a change to the glyph table:
//   node scripts/icons/build.mjs
// Writes to resources/icons: the font, its full configuration (glyphs.json) and what the app reads of it
// (codePoints.json).
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import svg2ttf from 'svg2ttf';
import { glyphTable } from './glyphTable.mjs';
import { mdi, toFontPath } from './outline.mjs';

const FIRST_CODE = 0xe800;
const UNITS_PER_EM = 1000;
const ASCENT = 850;

/**
 * Resolved from this module's address, so the folder in which the script is started does not
 * matter.
 */
const target = (name) => new URL(`../../resources/icons/${name}`, import.meta.url);

const earlier = existsSync(target('glyphs.json')) ? JSON.parse(readFileSync(target('glyphs.json'), 'utf8')).glyphs : [];
const codes = new Map(earlier.map(({ css, code }) => [css, code]));
/**
 * New codes continue after the highest one in use. Without an earlier glyphs.json this starts at
 * 0xe7ff, so the first glyph gets 0xe800. Gaps between codes are not filled.
 */
let lastCode = Math.max(FIRST_CODE - 1, ...codes.values());

const glyphs = Object.entries(glyphTable)
  .map(([css, drawing]) => {
    // Runs before the sort by code, so new names are numbered in the order of the table.
    if (!codes.has(css)) codes.set(css, ++lastCode);
    const shape = typeof drawing === 'string' ? mdi(drawing) : drawing();
    return {
      uid: createHash('md5').update(css).digest('hex'),
      css,
      code: codes.get(css),
      src: 'custom_icons',
      selected: true,
      svg: { path: toFontPath(shape, { unitsPerEm: UNITS_PER_EM, ascent: ASCENT }), width: UNITS_PER_EM },
      search: [css],
    };
  })
  .sort((a, b) => a.code - b.code);

/**
 * The descent is 850 - 1000 = -150, so ascent and descent together span one em.
 */
const svgFont = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="icons" horiz-adv-x="${UNITS_PER_EM}">
<font-face font-family="PelorinIcons" units-per-em="${UNITS_PER_EM}" ascent="${ASCENT}" descent="${ASCENT - UNITS_PER_EM}"/>
<missing-glyph horiz-adv-x="${UNITS_PER_EM}"/>
${glyphs.map(({ css, code, svg }) => `<glyph glyph-name="${css}" unicode="&#${code};" d="${svg.path}" horiz-adv-x="${svg.width}"/>`).join('\n')}
</font></defs></svg>`;

const configuration = {
  name: '',
  css_prefix_text: 'icon-',
  css_use_suffix: false,
  hinting: true,
  units_per_em: UNITS_PER_EM,
  ascent: ASCENT,
  glyphs,
};
const lines = (list) => list.map((entry) => `    ${JSON.stringify(entry)}`).join(',\n');
const { glyphs: _, ...head } = configuration;
// The head is printed without its glyphs, and slice(0, -2) takes off the closing line break and
// brace. The glyphs then follow on one line each, which JSON.stringify with an indent would spread
// over many lines.
writeFileSync(
  target('glyphs.json'),
  `${JSON.stringify(head, null, 2).slice(0, -2)},\n  "glyphs": [\n${lines(glyphs)}\n  ]\n}\n`,
);
writeFileSync(
  target('codePoints.json'),
  `{\n  "name": "",\n  "glyphs": [\n${lines(glyphs.map(({ css, code }) => ({ css, code })))}\n  ]\n}\n`,
);
// With a fixed time stamp, the same drawings always give the same file.
writeFileSync(target('icons.ttf'), Buffer.from(svg2ttf(svgFont, { ts: 0, version: '1.0' }).buffer));
console.log(`${glyphs.length} glyphs`);
