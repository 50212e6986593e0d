import { spawn } from 'node:child_process';
import path from 'node:path';

import { root } from './editions';
import type { Environment } from './webBuild';

/**
 * Runs a program of the project; resolves with its output, rejects with it when it failed. One that says nothing for so
 * many minutes is taken to hang, and ended.
 */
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
