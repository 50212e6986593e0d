import { readFileSync } from 'node:fs';
import path from 'node:path';

import { R } from '#/resource/registry';
import { resources } from '#resources/resources';

import { Icon } from './Icon';

/** Glyphs that screens ask for directly, without the table of logical icons. */
const namedByScreens = [
  'ic_address',
  'ic_back',
  'ic_category_default',
  'ic_chat',
  'ic_close_margin',
  'ic_email',
  'ic_information',
  'ic_library',
  'ic_next',
  'ic_plus',
  'ic_qna_02',
  'ic_refresh',
];

/** All icon names in a configuration table, at any depth. */
const configured = (value: unknown): string[] =>
  value && typeof value === 'object'
    ? Object.entries(value).flatMap(([key, entry]) =>
        key === 'icon' && typeof entry === 'string' ? [entry] : configured(entry),
      )
    : [];

beforeAll(() => R.load(resources));

it('has a drawing for every icon that a table or a screen names', () => {
  const names = [...Object.values(R.IconName), ...namedByScreens, ...configured(R.Enums), ...configured(R.Layout)];
  const drawn = (name: string | undefined) =>
    !name || Icon.hasIcon(name) || (R.Images as Record<string, unknown>)[name];
  expect(names.length).toBeGreaterThan(200);
  expect(names.filter((name) => !drawn(name))).toEqual([]);
});

it('keeps the plain glyphs on the point card', () => {
  expect(R.IconName).toMatchObject({
    ic_rank: 'ic_rank_02',
    ic_rank_point_view: 'ic_rank',
    ic_home: 'ic_pelorin',
    ic_alert: 'ic_alert',
  });
});

it('draws each name from the glyph of the font file that was made for it', () => {
  // A font lists the names of its glyphs in their own order, after the glyph for missing characters.
  const font = readFileSync(path.join(__dirname, 'icons.ttf'));
  const { glyphs } = jest.requireActual<{ glyphs: { css: string }[] }>('./codePoints.json');
  const inFont = font.toString('latin1').match(/ic_[a-z0-9]+(?:_[a-z0-9]+)*/g) ?? [];
  expect(inFont).toEqual(glyphs.map(({ css }) => css));
});
