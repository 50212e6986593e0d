/*
 * Checks how the environment and an edition's `phone.json` become settings and the app's
 * configuration. The tests put a plain object in place of `process.env`, then call a function of
 * `buildSettings` or load `app.config` with it. A temporary folder is made before each test: it
 * serves once as an edition's folder and once as a native project.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import type { ExpoConfig } from 'expo/config';

import kitchen from '../tests/editions/kitchen/phone.json';
import { checkEdition, checkPhoneSettings, prepareCodeSettings, readFlavor, rememberEdition } from './buildSettings';

/**
 * The tests swap the whole object instead of changing this one, so putting the reference back
 * restores the environment, even after `prepareCodeSettings` has deleted names.
 */
const unchanged = process.env;
let folder: string;
beforeEach(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'settings-'));
});
afterEach(() => {
  process.env = unchanged;
  rmSync(folder, { recursive: true });
});

/** The app's configuration with these environment variables. */
function configWith(settings: Record<string, string>): ExpoConfig {
  process.env = settings as NodeJS.ProcessEnv;
  let config: ExpoConfig | undefined;
  // `app.config` reads the settings while it loads. A second call in the same test needs a fresh
  // module registry, or it would get the first configuration again.
  jest.isolateModules(() => {
    config = require('../app.config').default;
  });
  return config!;
}

test('a misspelt flavour is refused, because its app would ask the test servers', () => {
  process.env = { APP_FLAVOR: 'production' } as never;
  expect(readFlavor).toThrow('APP_FLAVOR is "production", which is none of dev, staging, demo, pro.');
  process.env = { APP_FLAVOR: '' } as never;
  expect(readFlavor()).toBe('pro');
});

test.each([
  ['pro', {}],
  [
    'dev',
    {
      EXPO_PUBLIC_TEST_API_KEY: 'test',
      EXPO_PUBLIC_CHAT_FILE_ORIGIN: 'https://chat.example',
      EXPO_PUBLIC_PREVIEW_ORIGIN: 'http://192.168.1.5:8080',
    },
  ],
])(
  'the code for "%s" gets its own settings, without empty ones and without slashes that the app adds',
  (flavor, own) => {
    const settings = {
      APP_FLAVOR: flavor,
      EXPO_PUBLIC_TEST_API_KEY: 'test',
      EXPO_PUBLIC_CHAT_FILE_ORIGIN: 'https://chat.example/',
      EXPO_PUBLIC_PREVIEW_ORIGIN: 'http://192.168.1.5:8080',
      EXPO_PUBLIC_API_ORIGIN: 'https://api.example//',
      EXPO_PUBLIC_COMPANY_SITE: 'https://www.example/company/',
      EXPO_PUBLIC_API_KEY: '',
    };
    process.env = settings as never;
    prepareCodeSettings();
    expect(process.env).toEqual({
      APP_FLAVOR: flavor,
      EXPO_PUBLIC_API_ORIGIN: 'https://api.example',
      EXPO_PUBLIC_COMPANY_SITE: 'https://www.example/company/',
      ...own,
    });
  },
);

const origin = { EXPO_PUBLIC_API_ORIGIN: 'https://api.example' };
const key = { EXPO_PUBLIC_API_KEY: 'key' };
const preview = { EXPO_PUBLIC_PREVIEW_ORIGIN: 'http://192.168.1.5:8080' };
test.each([
  [{}, true],
  [{ ...origin, ...preview }, true],
  [preview, false],
  [{ ...origin, ...key }, false],
  [{ APP_FLAVOR: 'dev' }, false],
])('a phone app with the settings %j is only built if it finds a platform', (settings, isRefused) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  process.env = settings as never;
  if (isRefused) expect(checkPhoneSettings).toThrow('needs a platform');
  else expect(checkPhoneSettings).not.toThrow();
  // The platform is there, but the domain of its mails is not.
  expect(warn).toHaveBeenCalledTimes('EXPO_PUBLIC_API_KEY' in settings ? 1 : 0);
  warn.mockRestore();
});

test('an edition brings its own name, links, pictures and colour', () => {
  const config = configWith({ APP_EDITION_DIR: 'tests/editions/kitchen', APP_VERSION: '2.1.0' });
  expect(config).toMatchObject({ name: kitchen.label, scheme: 'kitchen', version: '2.1.0' });

  // Values such as `own-icon` can be searched for in the finished configuration. Only `own-name`
  // may be absent, because the file says "Umineko" there.
  const own = Object.fromEntries(Object.keys(kitchen).map((key) => [key, `own-${key}`]));
  const write = (phone: object) => writeFileSync(path.join(folder, 'phone.json'), JSON.stringify(phone));
  write({ ...own, name: 'Umineko' });
  const written = JSON.stringify(configWith({ APP_EDITION_DIR: folder }));
  expect(Object.values(own).filter((value) => !written.includes(value))).toEqual(['own-name']);
  expect(written).not.toMatch(/pelorin|resources\//i);
  write({ ...own, name: '海猫寿司' });
  expect(() => configWith({ APP_EDITION_DIR: folder })).toThrow('"海猫寿司" has letters that a link cannot begin with');
  write({ ...own, language: undefined });
  expect(() => configWith({ APP_EDITION_DIR: folder })).toThrow('phone.json lacks language.');
});

test('the bundler stops at another edition than that of the native project', () => {
  // No `edition.txt` exists at first, so the check passes. Then the note says
  // `tests/editions/kitchen`, and without the variable the chosen edition is `resources`, which
  // differs.
  process.env = { APP_EDITION_DIR: 'tests/editions/kitchen' } as never;
  expect(() => checkEdition(folder)).not.toThrow();
  rememberEdition(folder);
  expect(() => checkEdition(folder)).not.toThrow();
  process.env = {} as never;
  expect(() => checkEdition(folder)).toThrow('Set APP_EDITION_DIR=tests/editions/kitchen,');
});
