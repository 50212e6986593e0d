import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { setting } from '../../config/buildSettings';
import { root } from './editions';

const sources = [
  'index.ts',
  'src',
  'resources',
  'public',
  'config',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  '.env.local',
];

/** Environment variables for a child process, in addition to those of this process. */
export type Environment = { [name: string]: string | undefined };

/** The browser app is for developers. A build without a flavour would be for members. */
export const developers: Environment = { APP_FLAVOR: setting('APP_FLAVOR') ?? 'dev' };

/** The app that members get, but with the local platform: an empty setting counts as unset. */
const members: Environment = { APP_FLAVOR: 'pro', EXPO_PUBLIC_API_ORIGIN: '' };

/** A hash of everything that the build reads. */
function fingerprint(places: string[], environment: Environment): string {
  const hash = createHash('sha256');
  const visit = (place: string) => {
    const full = path.join(root, place);
    if (!existsSync(full)) return;
    const status = statSync(full);
    if (status.isDirectory()) {
      for (const name of readdirSync(full).sort()) visit(path.join(place, name));
    } else if (!/\.test\.tsx?$/.test(place)) {
      hash.update(`${place}\0`).update(readFileSync(full));
    }
  };
  places.forEach(visit);
  const settings = Object.entries(environment).filter(([name]) => /^(EXPO_PUBLIC_|APP_)/.test(name));
  return hash.update(JSON.stringify(settings.sort())).digest('hex');
}

/** Runs Expo. Resolves with its output, or rejects with the end of it if Expo fails. */
export function runExpo(args: string[], environment: Environment = {}): Promise<string> {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, [path.join(root, 'node_modules', 'expo', 'bin', 'cli'), ...args], {
      cwd: root,
      env: { ...process.env, CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', ...environment },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    const take = (chunk: Buffer) => (output += chunk.toString());
    child.stdout.on('data', take);
    child.stderr.on('data', take);
    child.on('exit', (code) => (code === 0 ? resolve(output) : reject(new Error(output.slice(-4000)))));
  });
}

export interface WebBuildOptions {
  /** Folder of the edition, relative to the project. */
  edition: string;
  /** Entry file instead of the app's own, for tests and measurements. */
  entry?: string;
  /** Without the developers' tools, for a road. */
  forMembers?: boolean;
}

/**
 * Builds the browser app unless the last build is up to date, and returns its folder. If the variable APP_BUILT is set,
 * any existing build is used: roads that run at the same time must not overwrite each other's build.
 */
export async function webBuild({ edition, entry, forMembers }: WebBuildOptions): Promise<string> {
  const name = [edition, entry, forMembers && 'members']
    .filter(Boolean)
    .join('-')
    .replace(/[^\w-]+/g, '_');
  const folder = path.join(root, '.cache', 'web', name);
  const mark = path.join(folder, '.fingerprint');
  if (process.env.APP_BUILT && existsSync(mark)) return folder;
  const environment = {
    ...(forMembers ? members : developers),
    APP_EDITION_DIR: edition,
    ...(entry && { APP_ENTRY: entry }),
  };
  const print = fingerprint([...sources, edition, ...(entry ? [path.dirname(entry)] : [])], {
    ...process.env,
    ...environment,
  });
  if (existsSync(mark) && readFileSync(mark, 'utf8') === print) return folder;
  rmSync(folder, { recursive: true, force: true });
  await runExpo(['export', '--platform', 'web', '--output-dir', folder], environment);
  writeFileSync(mark, print);
  return folder;
}
