/*
 * The developer log is tested against a map that stands in for the documents folder. The logger
 * reads the flavor, fixes its file name and deletes old files while it loads, so each test loads a
 * new copy after preparing the map and the clock.
 */
import type { FileEntry } from '#/platform/files.types';

/**
 * Jest moves the mock factory above the imports and lets it refer to outer variables only if their
 * names begin with "mock".
 */
const mockFiles = new Map<string, string>();
jest.mock('#/platform/files', () => ({
  files: {
    documents: {
      list: async () =>
        [...mockFiles.keys()].map((name): FileEntry => {
          // Files with higher numbers are newer here.
          return { name, uri: name, size: 1, modifiedAt: name.charCodeAt(5) };
        }),
      appendText: async (name: string, text: string) => void mockFiles.set(name, (mockFiles.get(name) ?? '') + text),
      remove: async (name: string) => void mockFiles.delete(name),
    },
  },
}));

async function startWith(flavor: string): Promise<typeof import('./AppLogger')> {
  jest.resetModules();
  // This has to precede the require, because the flavor is read only once, during loading.
  jest.doMock('#/core/appInfo', () => ({ AppInfo: { flavor } }));
  const logger: typeof import('./AppLogger') = require('./AppLogger');
  logger.getLogger('API').info('request', { password: 'p', deep: [1] });
  // Even an error is dropped if its extension is not configured; the debug entry below fails on
  // severity instead.
  logger.AppLogger.extend('unknown').error('dropped');
  logger.getLogger('API').debug('dropped');
  logger.AppLogger.error(new Error('plain'));
  await jest.advanceTimersByTimeAsync(3000);
  return logger;
}

beforeEach(() => {
  // Months count from zero, so this is 5 March, two seconds before midnight. The three seconds
  // that pass in startWith end on 6 March, yet the entries must still go to the file of the 5th.
  jest.useFakeTimers({ now: new Date(2026, 2, 5, 23, 59, 58) });
  mockFiles.clear();
  for (const name of ['logs_1', 'logs_5', 'logs_2', 'logs_4', 'logs_3', 'photo.jpg']) {
    mockFiles.set(name, name);
  }
});
afterEach(() => jest.useRealTimers());

test('each start keeps the three newest files and writes to the file of the day', async () => {
  const { getLogFiles, isLoggable } = await startWith('dev');
  const today = 'logs_2026-03-05_.txt';
  expect([...mockFiles.keys()].sort()).toEqual([today, 'logs_3', 'logs_4', 'logs_5', 'photo.jpg']);
  expect((await getLogFiles()).map(({ name }) => name)).toEqual(['logs_5', 'logs_4', 'logs_3', today]);
  expect(mockFiles.get(today)).toMatch(
    /^[\d-]{10}T[\d:.]{12}Z \| \[API\] request \{"password":"\*\*\*","deep":\[1\]\}$/m,
  );
  expect(mockFiles.get(today)).toMatch(/^plain$/m);
  expect(mockFiles.get(today)).not.toContain('dropped');
  expect([isLoggable('API'), isLoggable('unknown')]).toEqual([true, false]);
});

test('production neither writes nor deletes', async () => {
  const { AppLogger, isLoggable } = await startWith('Pro');
  // Enabling has no effect in production, so the six prepared files stay as they were.
  AppLogger.enable();
  AppLogger.error('still nothing');
  await jest.advanceTimersByTimeAsync(3000);
  expect(mockFiles.size).toBe(6);
  expect(isLoggable('API')).toBe(false);
});
