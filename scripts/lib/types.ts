import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { constants } from 'node:os';
import path from 'node:path';

import { root } from './editions';
import { program } from './program';

/**
 * What the compiler finds in the project and in the edition, which can be in any folder. It only takes the time that
 * other programs leave.
 */
export async function typeFaults(edition: string): Promise<string> {
  const folder = path.join(root, '.cache', 'types');
  const fromFolder = (place: string) => path.relative(folder, path.join(root, place));
  const { include } = JSON.parse(readFileSync(path.join(root, 'tsconfig.json'), 'utf8')) as { include: string[] };
  const settings = {
    extends: fromFolder('tsconfig.json'),
    // Remembers what has not changed.
    compilerOptions: { incremental: true, tsBuildInfoFile: 'last.tsbuildinfo' },
    include: [...include, edition].map(fromFolder),
  };
  mkdirSync(folder, { recursive: true });
  writeFileSync(path.join(folder, 'tsconfig.json'), JSON.stringify(settings));
  return program('typescript/bin/tsc', ['-p', folder], {}, 30, constants.priority.PRIORITY_LOW).then(
    () => '',
    ({ message }: Error) => message,
  );
}
