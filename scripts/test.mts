// All checks that must pass before a change is merged. `npm test -- unit roads` runs only these steps.
import { mkdirSync } from 'node:fs';
import path from 'node:path';

import { root } from './lib/editions';
import { phoneBundles } from './lib/phoneBundles';
import { program } from './lib/program';
import { roads } from './lib/roads';
import { option, stop } from './lib/say';

interface Step {
  name: string;
  does: string;
  run: () => Promise<string>;
}

/**
 * The order here decides, not the order on the command line: names only pick from this list, so
 * "roads unit" and "unit roads" do the same.
 */
const steps: Step[] = [
  { name: 'types', does: 'checking types', run: () => program('typescript/bin/tsc', ['--noEmit']) },
  {
    name: 'lint',
    does: 'checking format, imports, hooks and habits',
    // ESLint starts only after Prettier has passed, so a run that fails on format says nothing yet
    // about lint faults.
    run: async () => {
      await program('prettier/bin/prettier.cjs', ['--check', '--log-level=warn', '.']);
      return program('eslint/bin/eslint.js', ['.', '--max-warnings=0']);
    },
  },
  { name: 'unit', does: 'running the unit tests', run: () => program('jest/bin/jest.js', ['--ci', '--maxWorkers=4']) },
  {
    name: 'phones',
    does: 'bundling for Android and iOS, generating the native projects, opening every page',
    run: phoneBundles,
  },
  { name: 'roads', does: 'walking through the running app in Chromium', run: () => roads(option('road')) },
];

// An interrupted run must not count as passed, hence exit code 1.
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit(1));

const named = process.argv.slice(2).filter((arg) => !arg.startsWith('--'));
const unknown = named.find((name) => !steps.some((step) => step.name === name));
if (unknown) stop(`There is no step "${unknown}". There are: ${steps.map(({ name }) => name).join(', ')}.`);
const chosen = named.length ? steps.filter((step) => named.includes(step.name)) : steps;
mkdirSync(path.join(root, '.cache'), { recursive: true });

const failed: string[] = [];
/**
 * A failing step is caught and noted in failed instead of rejecting. Otherwise Promise.all below
 * would give up at the first failure and the closing count would never be printed.
 */
async function take({ name, does, run }: Step): Promise<void> {
  console.log(`${name}: ${does} ...`);
  const began = Date.now();
  try {
    const output = await run();
    const seconds = Math.round((Date.now() - began) / 1000);
    // Jest's "Tests:" line is kept whole, while "# pass 12" and "# fail 0" become "pass 12, fail
    // 0". Output without such lines leaves the text empty.
    const counts =
      output
        .match(/^(Tests: .*|[#ℹ] (pass|fail) \d+)$/gm)
        ?.join(', ')
        .replace(/[#ℹ] /g, '') ?? '';
    console.log(`${name}: good, ${seconds} s ${counts}`);
  } catch (error) {
    failed.push(name);
    console.log(`\n${(error as Error).message}\n${name}: FAILED\n`);
  }
}

// The browsers of the roads use the whole machine, so the roads come last.
const early = chosen.filter((step) => step.name !== 'roads');
// These steps run at the same time, so their messages can mix.
await Promise.all(early.map(take));
for (const step of chosen.filter((one) => one.name === 'roads')) await take(step);

console.log(`\n${chosen.length - failed.length} passed, ${failed.length} failed`);
process.exit(failed.length ? 1 : 0);
