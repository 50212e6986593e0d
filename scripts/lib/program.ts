import { spawn } from 'node:child_process';
import { setPriority } from 'node:os';
import path from 'node:path';

import { root } from './editions';
import type { Environment } from './webBuild';

/**
 * Runs a program of the project. Resolves with its output, or rejects with it if the program fails. A program that
 * prints nothing for `minutes` minutes counts as hanging and is killed.
 */
export function program(
  file: string,
  args: string[],
  environment: Environment = {},
  minutes = 30,
  priority?: number,
): Promise<string> {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, [path.join(root, 'node_modules', file), ...args], {
      cwd: root,
      env: { ...process.env, ...environment },
      stdio: ['ignore', 'pipe', 'pipe'],
      // In its own process group, so that its child processes can be killed too.
      detached: true,
    });
    if (priority !== undefined) setPriority(child.pid!, priority);
    const end = () => child.exitCode === null && process.kill(-child.pid!, 'SIGKILL');
    process.once('exit', end);
    let output = '';
    const limit = setTimeout(() => {
      end();
      reject(new Error(`${output}\nIt hung: nothing more came for ${minutes} minutes.`));
    }, minutes * 60_000);
    const take = (chunk: Buffer) => {
      output += chunk.toString();
      limit.refresh();
    };
    child.stdout.on('data', take);
    child.stderr.on('data', take);
    child.on('exit', (code) => {
      clearTimeout(limit);
      process.off('exit', end);
      if (code === 0) resolve(output);
      else reject(new Error(output));
    });
  });
}
