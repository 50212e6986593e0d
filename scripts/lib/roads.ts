import { readdirSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';

import { chromium } from './chromium';
import { root } from './editions';
import { program } from './program';
import { webBuild, type WebBuildOptions } from './webBuild';

/** A road keeps about two cores busy, with the browser, the platform and the test itself. */
const AT_ONCE = Math.max(1, Math.floor(availableParallelism() / 2));
/** Much longer than the slowest test of a road takes. */
const MINUTES = 10;

const kitchen = 'tests/editions/kitchen';
/** All builds that the roads open. The roads themselves use the last build, even if it is out of date. */
const builds: WebBuildOptions[] = [
  { edition: 'resources' },
  { edition: 'resources', forMembers: true },
  { edition: kitchen },
  { edition: 'resources', entry: 'tests/facilities/index.tsx' },
  { edition: 'resources', entry: 'tests/navigation.tsx' },
  { edition: kitchen, entry: 'tests/navigation.tsx' },
  { edition: 'resources', entry: 'tests/editions/both/index.ts' },
];

const sum = (output: string, kind: string): number =>
  [...output.matchAll(new RegExp(`^[#ℹ] ${kind} (\\d+)$`, 'gm'))].reduce(
    (total, [, count]) => total + Number(count),
    0,
  );

/**
 * Runs each file of `tests/roads` whose name contains the word. A road that fails beside others is retried alone, so
 * that a busy machine does not block anybody. Its failure is printed anyway: it has a cause, in the road or in the app,
 * that needs to be found.
 */
export async function roads(word = ''): Promise<string> {
  const browser = chromium();
  for (const build of builds) await webBuild(build);

  const folder = path.join(root, 'tests', 'roads');
  const names = readdirSync(folder).filter((name) => name.endsWith('.road.ts') && name.includes(word));
  // The longest files take longest. They begin, so that none of them is left alone at the end.
  const sizeOf = (name: string) => statSync(path.join(folder, name)).size;
  names.sort((one, other) => sizeOf(other) - sizeOf(one));
  if (!names.length) throw new Error(`No road's name holds "${word}".`);
  const settings = { CHROMIUM: browser, APP_BUILT: '1' };
  const outputs: string[] = [];
  /** Runs these roads, `atOnce` at a time. Returns the failed ones with their output. */
  const walk = async (waiting: string[], atOnce: number) => {
    const failures = new Map<string, string>();
    const walkOn = async () => {
      for (let name = waiting.shift(); name; name = waiting.shift()) {
        await program('tsx/dist/cli.mjs', [path.join(folder, name)], settings, MINUTES).then(
          (output) => outputs.push(output),
          (error: Error) => failures.set(name, error.message),
        );
      }
    };
    await Promise.all(Array.from({ length: atOnce }, walkOn));
    return failures;
  };

  const failures = await walk(names, AT_ONCE);
  for (const [name, message] of failures) console.log(`roads: ${name} failed, and is tried alone:\n${message}\n`);
  const lasting = await walk([...failures.keys()], 1);
  if (lasting.size) throw new Error([...lasting].map((failure) => failure.join('\n')).join('\n\n'));
  return `# pass ${sum(outputs.join('\n'), 'pass')}`;
}
