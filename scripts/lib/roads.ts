import { readdirSync } from 'node:fs';
import path from 'node:path';

import { chromium } from './chromium';
import { root } from './editions';
import { Hung, program } from './program';
import { webBuild } from './webBuild';

const AT_ONCE = 4;
/** Many times what the longest road takes: whoever meets it stands still. */
const MINUTES = 10;

/** Now and then the browser never answers again. Such a road begins anew, once; the others go on beside it. */
async function walk(road: string, browser: string): Promise<string> {
  const attempt = () => program('tsx/dist/cli.mjs', [road], { CHROMIUM: browser, APP_BUILT: '1' }, MINUTES);
  try {
    return await attempt();
  } catch (error) {
    if (!(error instanceof Hung)) throw error;
    console.log(`roads: the browser hung in ${path.basename(road)}, which begins anew ...`);
    return attempt();
  }
}

const sum = (output: string, kind: string): number =>
  [...output.matchAll(new RegExp(`^[#ℹ] ${kind} (\\d+)$`, 'gm'))].reduce(
    (total, [, count]) => total + Number(count),
    0,
  );

/** Walks through the running app along each file of `tests/roads` whose name holds the word. */
export async function roads(word = ''): Promise<string> {
  const browser = chromium();
  await webBuild({ edition: 'resources' });
  await webBuild({ edition: 'tests/editions/kitchen' });
  for (const entry of ['tests/facilities/index.tsx', 'tests/navigation.tsx'])
    await webBuild({ edition: 'resources', entry });

  const folder = path.join(root, 'tests', 'roads');
  const waiting = readdirSync(folder).filter((name) => name.endsWith('.road.ts') && name.includes(word));
  if (!waiting.length) throw new Error(`No road's name holds "${word}".`);
  const outputs: string[] = [];
  const failures = new Map<string, string>();
  const walkOn = async () => {
    for (let name = waiting.shift(); name; name = waiting.shift()) {
      await walk(path.join(folder, name), browser).then(
        (output) => outputs.push(output),
        (error: Error) => failures.set(name, error.message),
      );
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, walkOn));

  // With several browsers at once, Chromium sometimes loses a press or takes what is in sight for out of it. A fault of
  // the app fails alone too; one that only now and then shows is named here.
  for (const [name, message] of failures) {
    console.log(`roads: ${name} failed beside others and begins anew alone. It said:\n${message}\n`);
    await walk(path.join(folder, name), browser).then(
      (output) => {
        outputs.push(output);
        failures.delete(name);
      },
      (error: Error) => failures.set(name, error.message),
    );
  }
  if (failures.size) throw new Error([...failures].map((failure) => failure.join('\n')).join('\n\n'));
  return `# pass ${sum(outputs.join('\n'), 'pass')}`;
}
