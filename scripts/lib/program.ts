import { spawn } from 'node:child_process';
import path from 'node:path';

import { root } from './editions';
import type { Environment } from './webBuild';

/** Tells of a program that had to be ended because it did not come to an end by itself. */
export class Hung extends Error {}

/** Runs a program of the project; resolves with its output, rejects with it when it failed. */
export function program(file: string, args: string[], environment: Environment = {}, minutes = 30): Promise<string> {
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
