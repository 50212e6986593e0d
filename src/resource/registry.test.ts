import { parseToPureColors } from '#/resource/colorReferences';
import { R } from '#/resource/registry';

describe('colour references', () => {
  const base = { dark: '#1A1A1A', black_80: '#000000CC', clear: 'transparent', empty: '', none: undefined };

  it.each<[string, Record<string, string | undefined>, string | undefined]>([
    ['names another entry', { it: '@dark' }, '#1A1A1A'],
    ['takes an opacity', { it: '@dark.50' }, '#1A1A1A80'],
    ['rounds the opacity up at the half', { it: '@dark.70' }, '#1A1A1AB3'],
    ['writes a low opacity in two digits', { it: '@dark.1' }, '#1A1A1A03'],
    ['stops at full opacity', { it: '@dark.150' }, '#1A1A1AFF'],
    ['reads a missing opacity after the point as 0', { it: '@dark.' }, '#1A1A1A00'],
    ['ignores an opacity that is no number', { it: '@dark.half' }, '#1A1A1A'],
    ["replaces the colour's own opacity", { it: '@black_80.50' }, '#00000080'],
    ['leaves colour words as they are', { it: '@clear.50' }, 'transparent'],
    ['takes the outermost opacity of a chain', { it: '@next.50', next: '@dark.20' }, '#1A1A1A80'],
    ['does not inherit an opacity', { it: '@next', next: '@dark.20' }, '#1A1A1A'],
    ['has no value without its entry', { it: '@missing' }, undefined],
    ['keeps its text in a circle', { it: '@next', next: '@it' }, '@next'],
    ['takes the text of a circle further on', { it: '@next', next: '@self', self: '@self' }, '@self'],
  ])('%s', (_, roles, expected) => {
    // `base` is expected again beside `it`, so colours, colour words, empty texts and unset
    // entries must come through unchanged.
    expect(parseToPureColors({ ...base, ...roles })).toMatchObject({ ...base, it: expected });
  });
});

// Values go in one after another, so a later step also sees text that an earlier one inserted: `$0
// $1` with `$1` and `b` first becomes `$1 $1`, then `b $1`.
it.each<[string, (string | number)[], string]>([
  ['btn_item_$0', [3], 'btn_item_3'],
  ['btn_item_$0', [], 'btn_item_$0'],
  ['$0 $0', ['a'], 'a $0'],
  ['$0 $1', ['$1', 'b'], 'b $1'],
  ['it is $0', ["$& $'"], "it is $& $'"],
])('getString fills %j with %j', (template, values, text) => {
  expect(R.getString(template, ...values)).toBe(text);
});

describe('load', () => {
  const Icon = Object.assign(() => null, { hasIcon: () => false });

  it('replaces whole entries of the core, in place, and resolves the colours', () => {
    // Held from before the load, so that `toBe` can tell a table changed in place from a new
    // object.
    const { Layout, IDs } = R;
    expect(R.Colors).toMatchObject({ tipEnableButton: '@primary', primary: '#FFFFFF' });

    // This is a variable because TypeScript would reject the extra key `IDs` in a literal passed
    // directly to `load`.
    const pack = {
      Icon,
      Colors: R.getBaseColors({ primary: '#BF0200' }),
      Layout: { logoInTopViewStyle: { height: 28 } },
      IDs: { pinButton: 'other' },
    };
    R.load(pack);

    expect(R.Colors).toMatchObject({ tipEnableButton: '#BF0200', lineButtonText: '#FFFFFF' });
    expect(R.Layout).toBe(Layout);
    expect(R.Layout).toMatchObject({ logoInTopViewStyle: { height: 28 }, tabbarDivider: 'none' });
    expect(R.Layout.logoInTopViewStyle).not.toHaveProperty('maxHeight');
    expect(R.IDs).toBe(IDs);
    expect(R.IDs.pinButton).toBe('btn_pin');
    expect(R.Icon).toBe(Icon);
  });

  it('merges a second edition on top of the first, and clears entries that it sets to undefined', () => {
    // `load` writes into the same language tables, so without a copy the table would be compared
    // with itself.
    const chinese = { ...R.Locales.zh };
    const locales = { en: { app_name: 'Other' }, fr: { app_name: 'Autre' } };
    R.load({ Colors: { button: '@primary.50', tabbarIcon: undefined }, Locales: locales });

    // Unlike the tables, `Icon` is assigned even if the pack has none, which drops the first
    // edition's icons.
    expect(R.Icon).toBeUndefined();
    expect(R.Colors).toMatchObject({ button: '#BF020080', primary: '#BF0200', tabbarIcon: undefined });
    expect(R.Locales.en.app_name).toBe('Other');
    expect(R.Locales.zh).toEqual(chinese);
    // `load` walks the languages that `R.Locales` already has, so it does not reach a new one.
    expect(R.Locales).not.toHaveProperty('fr');
  });
});

describe('update', () => {
  it('sets entries by path, creates missing steps, and lets the last value win', () => {
    R.update([
      { path: 'Constants.pointInfoURL', value: 'first' },
      { path: 'Constants.pointInfoURL', value: 'second' },
      { path: 'Enums.BOTTOM_BUTTONS_STORES_VIEW[0].url', value: 'https://a.example' },
      { path: 'Layout.stampLayout.rows[1].size', value: 5 },
      { path: 'Colors.primary', value: '@dark' },
      { path: 'Locales.en.btn_update', value: 'Now' },
    ]);

    expect(R.Constants.pointInfoURL).toBe('second');
    expect(R.Enums.BOTTOM_BUTTONS_STORES_VIEW).toEqual([{ url: 'https://a.example' }]);
    // Writing to index 1 of a new list leaves a hole at index 0, which `toEqual` treats as
    // `undefined`.
    expect(R.Layout.stampLayout).toEqual({ rows: [undefined, { size: 5 }] });
    expect(R.Colors.primary).toBe('#1A1A1A');
    expect(R.I18n.t('btn_update')).toBe('Now');
  });

  // The whole entry is checked as it would be after the change. The step `length` is no list
  // index, so `Enums.MENU.length` would turn the list into a plain table, and `Fonts.regular.size`
  // would do the same to a text.
  it.each<[path: string, value: unknown]>([
    ['Enums.MENU', ['profile_drawer']],
    ['Enums.HOME_BOTTOM_BUTTONS', [null]],
    ['Enums.HOME_BOTTOM_BUTTONS', [{ type: 'pin', icon: 5 }]],
    ['Enums.DRAWER_MENU_DEFAULT', ['profile_drawer']],
    ['Layout.storeContactButtons', ['phone', ['reserve']]],
    ['Enums.MENU', {}],
    ['Enums.MENU.length', 0],
    ['Enums.MENU[0]', 'HOME'],
    ['Enums.TAB_POSITION', null],
    ['Enums.TAB_POSITION', { HOME: 'first' }],
    ['Fonts.regular', 5],
    ['Fonts.regular.size', 5],
    ['Fonts.visitedText', 5],
    ['Colors.primary', ['#000000']],
    ['Locales.ja.setting', 5],
    ['Constants.showAppleLogin', 'false'],
    ['Images.ic_logo', 'logo.png'],
  ])('ignores a value of another kind than the entry: %s %j', (path, value) => {
    // `update` changes tables in place, so the state is kept as text, which cannot change along
    // with them.
    const state = () => JSON.stringify({ ...R, I18n: undefined });
    const before = state();
    R.update([{ path, value }]);
    expect(state()).toBe(before);
  });

  it('accepts values of the same kind', () => {
    R.update([
      { path: 'Enums.MENU', value: [['profile_drawer'], []] },
      { path: 'Layout.splashLogoSize', value: { width: '40%', height: 112 } },
      { path: 'Images.ic_logo', value: { uri: 'https://a.example/logo.png' } },
      { path: 'Fonts.visitedText', value: 'Oswald-Bold' },
    ]);
    expect(R.Enums.MENU).toEqual([['profile_drawer'], []]);
    expect([R.Layout.splashLogoSize.width, R.Images.ic_logo]).toEqual(['40%', { uri: 'https://a.example/logo.png' }]);
    expect(R.Fonts.visitedText).toBe('Oswald-Bold');
  });

  it('accepts every form that an entry can have, whatever its form is now', () => {
    const { Enums, Layout } = R;
    const buttons = [{ type: 'pin' }, [{ type: 'ranking' }, { type: 'browser', url: 'https://a.example' }]];
    // The first item must not narrow what the second may be, so both are compared with the fixed
    // sample and not with the current list. The second overwrites the first, hence `slice(1)`
    // below.
    const items = [
      { path: 'Enums.HOME_BOTTOM_BUTTONS', value: [{ type: 'pin', title: 'get_pin' }] },
      { path: 'Enums.HOME_BOTTOM_BUTTONS', value: buttons },
      { path: 'Enums.DRAWER_MENU_DEFAULT[0][1]', value: { key: 'news', url: 'https://a.example' } },
      { path: 'Enums.NAVIGATION_BUTTON.RIGHT', value: [{ type: 'pin', tabs: [1] }, { type: 'stamp' }] },
      { path: 'Layout.storeContactButtons', value: [['phone', 'reserve'], ['home']] },
    ];
    R.update(items);
    expect([
      Enums.HOME_BOTTOM_BUTTONS,
      Enums.DRAWER_MENU_DEFAULT[0]?.[1],
      Enums.NAVIGATION_BUTTON.RIGHT,
      Layout.storeContactButtons,
    ]).toEqual(items.slice(1).map(({ value }) => value));
  });

  it.each([
    '__proto__.hurt',
    'Constants.__proto__.hurt',
    'Constants.constructor.prototype.hurt',
    'Constants.toString.hurt',
    'load',
    'getString.hurt',
    'Dimens.DeviceSize',
    'Dimens',
    'Unknown.hurt',
    '',
    5 as never,
  ])('leaves out the path %j, tells so, and continues with the next one', (path) => {
    // The copy is shallow and shares the tables with `R`. `DeviceSize` is therefore held
    // separately, and the new `pointDescription` does not count as a difference.
    const state = () => ({ ...R, selector: R.Dimens.DeviceSize });
    const before = state();
    const items = [
      null as never,
      { path, value: 'hurt' },
      { path: 'Constants.pointDescription', value: `after ${path}` },
    ];
    const dropped = jest.fn();
    R.update(items, dropped);

    // The `null` item and the bad path are tried twice, because the first pass stored the third
    // item, but they are reported once, after the last pass.
    expect(dropped).toHaveBeenCalledTimes(2);
    expect(state()).toEqual(before);
    expect({}).not.toHaveProperty('hurt');
    // `Constants.toString` is inherited, so a write into it would reach the function that all
    // objects share.
    expect(Object.prototype.toString).not.toHaveProperty('hurt');
    expect(R.Constants.pointDescription).toBe(`after ${path}`);
  });
});
