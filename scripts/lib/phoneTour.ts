import { rmSync } from 'node:fs';
import path from 'node:path';

import { program } from './program';
import { runExpo } from './webBuild';

const platforms = ['android', 'ios'];
/** Much longer than a tour takes. */
const MINUTES = 10;

const settings = {
  APP_ENTRY: 'tests/phones/index.ts',
  // Placeholder for the server of each run, whose port is not known yet.
  EXPO_PUBLIC_PREVIEW_ORIGIN: 'http://platform.test',
};

/** Opens every page of the app in both phones' bundles, which run in Node. */
export async function tourPhones(folder: string): Promise<void> {
  const bundles = path.join(folder, 'tour');
  rmSync(bundles, { recursive: true, force: true });
  const phones = platforms.flatMap((platform) => ['--platform', platform]);
  // In development bundles, React reports more problems and the modules have names.
  const readable = ['--dev', '--no-minify', '--no-bytecode'];
  await runExpo(['export', ...readable, ...phones, '--output-dir', bundles], settings);
  const tours = platforms.map((platform) =>
    program('tsx/dist/cli.mjs', ['tests/phones/tour.ts', bundles, platform], settings, MINUTES),
  );
  const faults = (await Promise.allSettled(tours)).flatMap((tour) => (tour.status === 'rejected' ? [tour.reason] : []));
  if (faults.length) throw new Error(faults.map(({ message }) => message).join('\n'));
}
