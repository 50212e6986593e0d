import { ApiService } from '#/core/api/ApiService';
import { ApiContentType } from '#/core/api/contentTypes';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { Environment } from '#/resource/environment';
// eslint-disable-next-line import-x/no-restricted-paths -- only tests load this file, and they need a platform
import { startPreview } from '#preview/server';

interface SentRequest {
  method: string;
  path: string;
  headers: { [name: string]: string | undefined };
  body: unknown;
  status: number;
}

const timers = [
  'setTimeout',
  'clearTimeout',
  'setInterval',
  'clearInterval',
  'setImmediate',
  'clearImmediate',
  'nextTick',
  'queueMicrotask',
  'requestAnimationFrame',
  'cancelAnimationFrame',
  'requestIdleCallback',
  'cancelIdleCallback',
  'performance',
  'hrtime',
] as const;

/** Moves the clock on, since the app refuses to repeat a request within seconds of its answer. */
export function moments(milliseconds = 5000): void {
  jest.useFakeTimers({ now: Date.now() + milliseconds, doNotFake: [...timers] });
}

/** Starts a platform of its own for one test file and points the app at it. */
export async function openPlatform() {
  const preview = await startPreview({ port: 0, app: async (_request, response) => void response.end() });
  const origin = `http://localhost:${preview.port}`;
  const environment = {
    name: 'test',
    CONTENT_TYPE: ApiContentType.V4_1.contentType,
    BASE_URL: `${origin}/server`,
    CUSTOMER_URL: `${origin}/customer//`,
    PLATFORM_CODE: 'PELORIN',
    X_API_KEY: 'any',
  } as Environment;
  ConfigLoader.load({ envs: [environment], active: environment.name }, false);
  ApiService.init(environment);

  async function control<Answer>(path: string, body?: unknown): Promise<Answer> {
    const init = body === undefined ? {} : { method: 'POST', body: JSON.stringify(body) };
    return (await (await fetch(`${origin}/_control/${path}`, init)).json()) as Answer;
  }
  return {
    control,
    close: () => preview.close(),
    /** The requests since the last reset whose path ends so. */
    requests: async (ending: string) =>
      (await control<SentRequest[]>('requests')).filter(({ path }) => path.endsWith(ending)),
  };
}
