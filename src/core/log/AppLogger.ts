import { AppInfo } from '#/core/appInfo';
import { whenIdle } from '#/core/utils/whenIdle';
import { files } from '#/platform/files';
import type { FileEntry } from '#/platform/files.types';

import { maskedJson, maskUrl } from './masking';

const severities = { debug: 0, info: 1, warn: 2, error: 3 };
export type LogLevel = keyof typeof severities;
export type Logger = Record<LogLevel, (...args: unknown[]) => void>;

const minimumSeverity = severities.info;
const filePrefix = 'logs_';

const extensions = {
  API: { enabled: true, level: 'body' },
  logger: true,
  FA: true,
  RequestService: true,
  DeepLink: true,
  'action/cms': true,
  CMSLink: true,
  'hooks/useCMSExternal': true,
};
type LogExtension = keyof typeof extensions;
export type ExtensionConfig = boolean | { enabled: boolean; level?: string };

export const getExtensionConfig = (name: string): ExtensionConfig | undefined =>
  (extensions as Record<string, ExtensionConfig>)[name];

const production = AppInfo.flavor.toLowerCase() === 'pro';
let enabled = !production;

/** False for every name while logging is off. */
export function isLoggable(name: string): boolean {
  const config = getExtensionConfig(name);
  return enabled && (typeof config === 'object' ? config.enabled : config === true);
}

const localDate = (date: Date): string =>
  [date.getFullYear(), date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0')).join('-');

/** One file for each day on which the app was started. A run past midnight stays in its first file. */
const fileName = `${filePrefix}${localDate(new Date())}_.txt`;

const waiting: string[] = [];
let writing: Promise<void> = Promise.resolve();

function flush(): void {
  const entries = waiting.splice(0).join('');
  // A log that cannot be written must not disturb the app.
  writing = writing.then(() => files.documents.appendText(fileName, entries)).catch(() => undefined);
}

function textOf(arg: unknown): string {
  if (typeof arg === 'string') return arg;
  return arg instanceof Error ? arg.message : maskedJson(arg);
}

function write(level: LogLevel, extension: string | undefined, start: string[], args: unknown[]): void {
  if (!enabled || severities[level] < minimumSeverity) return;
  if (extension !== undefined && !isLoggable(extension)) return;
  const mark = extension === undefined ? [] : [`[${extension}]`];
  // URLs can appear in texts, records and errors, so the whole entry is masked at once.
  const entry = maskUrl([...start, ...mark, ...args.map(textOf)].join(' '));
  if (waiting.push(`${entry}\n`) === 1) void whenIdle().then(flush);
}

function createLogger(extension?: string, start: () => string[] = () => []): Logger {
  const at =
    (level: LogLevel) =>
    (...args: unknown[]) =>
      write(level, extension, start(), args);
  return { debug: at('debug'), info: at('info'), warn: at('warn'), error: at('error') };
}

/** The developer log: text files on the device, none in production. */
export const AppLogger = {
  ...createLogger(),
  extend: (name: string): Logger => createLogger(name),
  enable(): void {
    // Production builds never write a log.
    enabled = !production;
  },
  disable(): void {
    enabled = false;
  },
};

/** A logger whose entries begin with the time of the call. */
export const getLogger = (name?: LogExtension): Logger => createLogger(name, () => [`${new Date().toISOString()} |`]);

export async function getLogFiles(newestFirst = true): Promise<FileEntry[]> {
  const found = (await files.documents.list()).filter(({ name }) => name.startsWith(filePrefix));
  return newestFirst ? found.sort((a, b) => b.modifiedAt - a.modifiedAt) : found;
}

export async function getLogContent(): Promise<string[]> {
  const found = await getLogFiles();
  return Promise.all(found.map(({ name }) => files.documents.readText(name)));
}

async function deleteOldFiles(maximumNumberOfFiles: number): Promise<void> {
  const log = getLogger('logger');
  log.info('scan & delete old log files - BEGIN');
  const found = await getLogFiles();
  log.info(
    'all log files',
    found.map(({ name }) => name),
  );
  await Promise.all(
    found.slice(maximumNumberOfFiles).map(({ name }) => {
      log.info('delete:', name);
      return files.documents.remove(name);
    }),
  );
  log.info('scan & delete old log files - END');
}

interface LoggerOptions {
  enabled: boolean;
  maximumNumberOfFiles?: number;
}

export async function initLogger({ enabled: on, maximumNumberOfFiles = 3 }: LoggerOptions): Promise<void> {
  if (!on) return AppLogger.disable();
  AppLogger.enable();
  // Files that cannot be deleted now are tried again at the next start.
  await deleteOldFiles(maximumNumberOfFiles).catch(() => undefined);
}

void initLogger({ enabled });
