// Everything that has to hold before a change lands. `npm test -- unit roads` runs only the steps named.
import { spawn } from 'node:child_process';
import { mkdirSync, readdirSync } from 'node:fs';
import path from 'node:path';

import { phoneBundles } from './lib/phoneBundles';
import { chromium } from './lib/chromium';
import { root } from './lib/editions';
import { type Environment, webBuild } from './lib/webBuild';

interface Step {
  name: string;
  does: string;
  run: () => Promise<string>;
}

/** Tells of a program that had to be ended because it did not come to an end by itself. */
class Hung extends Error {}

/** Runs a program of the project; resolves with its output, rejects with it when it failed. */
function program(file: string, args: string[], environment: Environment = {}, minutes = 30): Promise<string> {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, [path.join(root, 'node_modules', file), ...args], {
      cwd: root,
      env: { ...process.env, ...environment },
      stdio: ['ignore', 'pipe', 'pipe'],
      // A group of its own, which can be ended as a whole.
      detached: true,
    });
    const end = () => child.exitCode === null && process.kill(-child.pid!, 'SIGKILL');
    process.once('exit', end);
    let output = '';
    const take = (chunk: Buffer) => (output += chunk.toString());
    child.stdout.on('data', take);
    child.stderr.on('data', take);
    const limit = setTimeout(() => {
      end();
      reject(new Hung(`${output}\nIt did not end within ${minutes} minutes.`));
    }, minutes * 60_000);
    child.on('exit', (code) => {
      clearTimeout(limit);
      process.off('exit', end);
      if (code === 0) resolve(output);
      else reject(new Error(output));
    });
  });
}

async function roads(): Promise<string> {
  const browser = chromium();
  await webBuild({ edition: 'resources' });
  await webBuild({ edition: 'tests/editions/kitchen' });
  for (const entry of ['tests/facilities/index.tsx', 'tests/navigation.tsx'])
    await webBuild({ edition: 'resources', entry });
  const folder = path.join(root, 'tests', 'roads');
  const wanted =
    process.argv
      .slice(2)
      .find((arg) => arg.startsWith('--road='))
      ?.slice('--road='.length) ?? '';
  const files = readdirSync(folder).filter((name) => name.endsWith('.road.ts') && name.includes(wanted));
  const paths = files.map((name) => path.join(folder, name));
  const walk = () =>
    program('tsx/dist/cli.mjs', ['--test', '--test-concurrency=4', ...paths], { CHROMIUM: browser, APP_BUILT: '1' }, 8);
  return walk().catch((error: Error) => {
    if (!(error instanceof Hung)) throw error;
    console.log('roads: the browser hung, so they begin anew ...');
    return walk();
  });
}

const steps: Step[] = [
  { name: 'types', does: 'checking types', run: () => program('typescript/bin/tsc', ['--noEmit']) },
  {
    name: 'lint',
    does: 'checking format, imports, hooks and habits',
    run: async () => {
      await program('prettier/bin/prettier.cjs', ['--check', '--log-level=warn', '.']);
      return program('eslint/bin/eslint.js', ['.', '--max-warnings=0']);
    },
  },
  { name: 'unit', does: 'running the unit tests', run: () => program('jest/bin/jest.js', ['--ci', '--maxWorkers=4']) },
  { name: 'phones', does: 'bundling for Android and iOS, generating the native projects', run: phoneBundles },
  { name: 'roads', does: 'walking through the running app in Chromium', run: roads },
];

for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit(1));

const named = process.argv.slice(2).filter((arg) => !arg.startsWith('--'));
const chosen = named.length ? steps.filter((step) => named.includes(step.name)) : steps;
mkdirSync(path.join(root, '.cache'), { recursive: true });

const failed: string[] = [];
async function take({ name, does, run }: Step): Promise<void> {
  console.log(`${name}: ${does} ...`);
  const began = Date.now();
  try {
    const output = await run();
    const seconds = Math.round((Date.now() - began) / 1000);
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

// The cheap checks share the machine; the browser's roads measure time and want it for themselves.
const early = chosen.filter((step) => step.name !== 'roads');
await Promise.all(early.map(take));
for (const step of chosen.filter((one) => one.name === 'roads')) await take(step);

console.log(`\n${chosen.length - failed.length} passed, ${failed.length} failed`);
process.exit(failed.length ? 1 : 0);
