import { R } from '#/resource/registry';

import { resources } from './resources';

it('speaks Japanese before it is loaded', () => {
  expect(R.Icon).toBeUndefined();
  expect(R.I18n.currentLocale()).toBe('ja-JP');
});

it('gives the app its colours, tabs and texts', () => {
  R.load(resources);

  expect(Object.keys(R.Colors)).toHaveLength(750);
  expect(Object.values(R.Colors).filter((color) => color?.startsWith('@'))).toEqual([]);
  expect(R.Colors).toMatchObject({
    tabbar: '#FFD000',
    progressPointBar: '#FFE6BB',
    floatingLabelText: '#1A1A1A80',
    byPassCodeButton: '#BF0200',
  });
  expect(R.BaseColors.yellow).toBe('#e7e253');
  expect(R.I18n.t('app_name')).toBe('焼肉 ペロリン');
});

it('lists its tabs in position order, each with its title', () => {
  const { DEFAULT, DEFAULT_NOT_LOGIN, ...tabs } = R.Enums.TAB_POSITION;
  expect(Object.values(tabs)).toEqual([0, 1, 2, 3, 4]);
  expect(Object.keys(R.Enums.TAB_TITLE)).toEqual(Object.keys(tabs));
  expect([DEFAULT, DEFAULT_NOT_LOGIN]).toEqual([tabs.HOME, tabs.HOME]);
});
