import { existsSync, readdirSync } from 'node:fs';
import path from 'node:path';

import { stop } from './say';

export const root = path.resolve(import.meta.dirname, '..', '..');

const testEditions = path.join('tests', 'editions');

/**
 * The folder that holds an edition's `edition.ts`, relative to the project. `name` is the folder's path, or the name of
 * Pelorin or of a test edition.
 */
export function editionFolder(name: string | undefined): string {
  if (!name || name.toLowerCase() === 'pelorin') return 'resources';
  if (existsSync(path.resolve(root, name, 'edition.ts'))) return path.relative(root, path.resolve(root, name));
  const found = readdirSync(path.join(root, testEditions), { withFileTypes: true })
    .filter((entry) => entry.isDirectory() && existsSync(path.join(root, testEditions, entry.name, 'edition.ts')))
    .map((entry) => entry.name);
  const match = found.find((entry) => entry.toLowerCase() === name.toLowerCase());
  if (!match)
    stop(
      `There is no folder "${name}" with an edition.ts, and no edition of that name. There are: Pelorin, ${found.join(', ')}.`,
    );
  return path.join(testEditions, match);
}
