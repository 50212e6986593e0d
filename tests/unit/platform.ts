import { signInByEmailAction } from '#/action/signIn/emailSignIn';
import { signOutAction } from '#/action/signIn/signOut';
import { ApiService } from '#/core/api/ApiService';
import { ApiContentType } from '#/core/api/contentTypes';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { ConnectivityChangeAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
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

/** Moves the clock forward, because the app refuses to repeat a request within a few seconds of its answer. */
export function moments(milliseconds = 5000): void {
  jest.useFakeTimers({ now: Date.now() + milliseconds, doNotFake: [...timers] });
}

/** Moves the clock forward like a member who reads a message before they press again. */
export async function readingTime(): Promise<void> {
  moments();
  await new Promise((resolve) => setImmediate(resolve));
}

/** Connects the app to a platform, as its start does. */
export function connectTo(origin: string): void {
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
}

/** Starts a platform for one test file, and connects the app to it. */
export async function openPlatform() {
  const preview = await startPreview({ port: 0, app: async (_request, response) => void response.end() });
  const origin = `http://localhost:${preview.port}`;
  connectTo(origin);

  async function control<Answer>(path: string, body?: unknown): Promise<Answer> {
    const init = body === undefined ? {} : { method: 'POST', body: JSON.stringify(body) };
    return (await (await fetch(`${origin}/_control/${path}`, init)).json()) as Answer;
  }
  return {
    origin,
    control,
    close: () => preview.close(),
    /** The requests since the last reset whose path ends like this. */
    requests: async (ending: string) =>
      (await control<SentRequest[]>('requests')).filter(({ path }) => path.endsWith(ending)),
  };
}

type Platform = Awaited<ReturnType<typeof openPlatform>>;

/** Signs in a member of the platform's seed by the first part of their email address. */
export const signIn = (name: string) => store.dispatch(signInByEmailAction(`${name}@pelorin.example`, 'pelorin1'));

/** Holds back the platform's answers at this path until `letGo` is called. `isThere` resolves with the first one. */
export function holdAnswer(path: string) {
  const { fetch } = globalThis;
  let letGo = () => {};
  const isFree = new Promise<void>((resolve) => (letGo = resolve));
  const isThere = new Promise<void>((resolve) => {
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
      const answer = await fetch(address, init);
      if (String(address).includes(path)) {
        resolve();
        await isFree;
      }
      return answer;
    });
  });
  return { isThere, letGo };
}

/**
 * Gives each test of the file a fresh platform and, if there is a `member`, signs them in. Each test ends signed out.
 */
export function freshPlatform(member?: string): Pick<Platform, 'control' | 'requests'> & {
  /** Refuses the next request whose path begins like this, or answers it with `body`. */
  refuse(path: string, body?: object): Promise<unknown>;
} {
  let platform: Platform;
  const constants = { ...R.Constants };
  beforeAll(async () => {
    R.load({ I18n: { locale: 'ja', fallbacks: true } });
    platform = await openPlatform();
    await persistor.ready;
  });
  afterAll(() => platform.close());
  beforeEach(async () => {
    moments();
    await platform.control('reset', {});
    store.dispatch(ConnectivityChangeAction.of({ isConnected: true }));
    if (member) await signIn(member);
  });
  afterEach(async () => {
    jest.restoreAllMocks();
    Object.assign(R.Constants, constants);
    await store.dispatch(signOutAction('me'));
  });
  const control: Platform['control'] = (path, body) => platform.control(path, body);
  return {
    control,
    requests: (ending) => platform.requests(ending),
    refuse: (path, body) =>
      control('next', { path: `/server/api/${path}`, body: { status: 1, errorMsg: 'REFUSED', ...body } }),
  };
}
