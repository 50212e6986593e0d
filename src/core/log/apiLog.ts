/*
 * Chooses, once at loading, how much of each API request goes to the developer log: nothing, one
 * line, or the line with its contents. The choice stays fixed, but every entry still passes the
 * logger's own check, so disabling the log later silences it all the same.
 */
import { getExtensionConfig, getLogger, isLoggable } from './AppLogger';
import { maskedJson, maskOptions } from './masking';

type Options = { method?: string };

/** What the API client logs about each request. */
export interface ApiLog {
  request(url: string, options: Options): void;
  response(path: string, options: Options, reply: { status?: unknown }): void;
  responseError(path: string, options: Options, error: unknown): void;
}

const log = getLogger('API');
const methodOf = (options: Options): string => options.method ?? 'GET';

export const NoneLogLevel: ApiLog = {
  request: () => undefined,
  response: () => undefined,
  responseError: () => undefined,
};

export const BasicLogLevel: ApiLog = {
  request: (url, options) => log.info('BEFORE', methodOf(options), url),
  response: (path, options) => log.info('AFTER', methodOf(options), path, '- OK'),
  responseError: (path, options, error) => log.error('AFTER', methodOf(options), path, '- ERROR.', error),
};

export const BodyLogLevel: ApiLog = {
  request(url, options) {
    // Headers and body are masked here, while secrets in the URL are masked by the logger, which
    // treats the whole entry as text.
    log.info('BEFORE', methodOf(options), url, `\n${JSON.stringify(maskOptions(options))}`);
  },
  response(path, options, reply) {
    // Only the number 0 counts as success; a reply without a status is logged at error level too.
    const write = reply.status === 0 ? log.info : log.error;
    write('AFTER', methodOf(options), path, `- OK\n${maskedJson(reply)}`);
  },
  responseError: BasicLogLevel.responseError,
};

function chosenLevel(): ApiLog {
  // Replies can be long, so they are not even turned into text if nothing is logged.
  if (!isLoggable('API')) return NoneLogLevel;
  const config = getExtensionConfig('API');
  const level = typeof config === 'object' ? config.level : undefined;
  if (level === 'basic') return BasicLogLevel;
  // An unknown or absent level logs nothing.
  return level === 'body' ? BodyLogLevel : NoneLogLevel;
}

export const apiLog: ApiLog = chosenLevel();
