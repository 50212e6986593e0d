/*
 * Checks the phone apps in stages, from a cheap look at imports through bundles and their settings
 * to the native projects and a tour of the pages. A stage that finds faults throws, so later ones
 * do not run.
 */
import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';

import { root } from './editions';
import { checkProjects } from './nativeProjects';
import { tourPhones } from './phoneTour';
import { checkSettings, plantedSettings } from './plantedSettings';
import { type Environment, runExpo } from './webBuild';

/** Builds the Android and iOS bundles of an entry file. */
export async function exportBundles(entry: string, target: string, settings: Environment = {}): Promise<void> {
  rmSync(target, { recursive: true, force: true });
  const phones = ['--platform', 'android', '--platform', 'ios'];
  // The entry comes last, so it wins over an APP_ENTRY in the settings.
  await runExpo(['export', ...phones, '--output-dir', target], { ...settings, APP_ENTRY: entry });
}

const everything = 'tests/facilities/index.tsx';

/** A bundle contains only what its entry imports. A facility that is missing there would not be checked. */
function forgottenFacilities(): string[] {
  const entry = readFileSync(path.join(root, everything), 'utf8');
  const files = readdirSync(path.join(root, 'src', 'platform'));
  // A types file counts only if a `.ts` or `.tsx` file of the same name is beside it. The closing
  // quote in the search keeps an import of a longer name from passing for a shorter one.
  return files
    .filter((name) => name.endsWith('.types.ts'))
    .map((name) => name.replace('.types.ts', ''))
    .filter((name) => files.includes(`${name}.ts`) || files.includes(`${name}.tsx`))
    .filter((name) => !entry.includes(`'#/platform/${name}'`));
}

export async function phoneBundles(): Promise<string> {
  const forgotten = forgottenFacilities();
  if (forgotten.length) throw new Error(`${everything} does not import: ${forgotten.join(', ')}`);
  const folder = path.join(root, '.cache', 'phones');
  mkdirSync(folder, { recursive: true });
  const bundles = path.join(folder, 'bundles');
  // The next check searches these bundles for the planted values, so they must be built with them.
  await exportBundles(everything, bundles, plantedSettings);
  checkSettings(bundles);
  await checkProjects(folder);
  await tourPhones(folder);
  return '';
}
