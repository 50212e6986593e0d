/*
 * Finds a Chromium or Chrome for the tests. The variable CHROMIUM comes first, then the folders of
 * the PATH, then the usual places on macOS. If the search fails, root on a system with apt-get
 * installs the package and searches again. Otherwise the user is told what to do.
 */
import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import path from 'node:path';

import { stop } from './say';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
const usual = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

function find(): string | undefined {
  if (process.env.CHROMIUM) {
    if (!existsSync(process.env.CHROMIUM))
      stop(`The setting CHROMIUM names ${process.env.CHROMIUM}, which does not exist.`);
    return process.env.CHROMIUM;
  }
  // Folders come before names: the five names are tried in the first folder, then in the next.
  const onPath = (process.env.PATH ?? '')
    .split(path.delimiter)
    .flatMap((folder: string) => names.map((name) => path.join(folder, name)));
  return [...onPath, ...usual].find((file) => {
    try {
      // A missing or non-executable file is reported by an exception, which here means no match.
      accessSync(file, constants.X_OK);
      return true;
    } catch {
      return false;
    }
  });
}

/**
 * Path of the browser for the tests: from the variable CHROMIUM or the PATH. If there is none, Debian's package is
 * installed.
 */
export function chromium(): string {
  const found = find();
  if (found) return found;
  // Windows has no getuid, and a missing apt-get gives the status null instead of an exception.
  if (process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0) {
    console.log('Installing Chromium for the tests (Debian package "chromium") ...');
    const run = (...args: string[]) =>
      spawnSync('apt-get', args, {
        stdio: ['ignore', 'ignore', 'inherit'],
        env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      });
    run('update', '-qq');
    // Without a Japanese font, the app's texts would be boxes.
    run('install', '-y', '-qq', 'chromium', 'fonts-noto-cjk');
    // The new search decides whether the installation worked, as the exit codes are not read.
    const installed = find();
    if (installed) return installed;
  }
  return stop(
    'The tests need Chromium or Chrome. Install it, or name it: CHROMIUM=/path/to/chromium npm test\n' +
      'On Debian and Ubuntu: sudo apt-get install chromium',
  );
}
