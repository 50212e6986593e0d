import { IDBFactory } from 'fake-indexeddb';

import { sleep } from '#/core/utils/waiting';

import { moments } from './platform';

/** How an answer can fail. "killed" ends the app while it waits, after the platform has done the work. */
export type Fate = 'refused' | 'cut off' | 'late' | 'killed';

// `expo` writes itself into the window, which only works once.
const expo = jest.requireActual<object>('expo');
const send = globalThis.fetch;

/** The app's modules as in a new process: they only know what is in storage. */
function load() {
  jest.resetModules();
  jest.doMock('expo', () => expo);
  return {
    ...jest.requireActual<typeof import('#/core/api/AuthenticationHolder')>('#/core/api/AuthenticationHolder'),
    ...jest.requireActual<typeof import('#/database/Database')>('#/database/Database'),
    ...jest.requireActual<typeof import('#/database/LocalDatabase')>('#/database/LocalDatabase'),
    ...jest.requireActual<typeof import('#/database/tables')>('#/database/tables'),
    ...jest.requireActual<typeof import('#/resource/registry')>('#/resource/registry'),
    ...jest.requireActual<typeof import('#/store/actionTypes')>('#/store/actionTypes'),
    ...jest.requireActual<typeof import('#/store/store')>('#/store/store'),
    ...jest.requireActual<typeof import('#/action/Action')>('#/action/Action'),
    ...jest.requireActual<typeof import('./platform')>('./platform'),
  };
}
export type App = ReturnType<typeof load>;

/** One process of the app, from its start to its end. */
class Run {
  isOver = false;
  readonly over: Promise<void>;
  readonly connections: IDBDatabase[] = [];
  app!: App;
  private tell = () => {};

  constructor() {
    this.over = new Promise((resolve) => (this.tell = resolve));
  }

  end(): void {
    this.isOver = true;
    // Writes that have begun are completed. New ones are impossible.
    for (const connection of this.connections) connection.close();
    this.tell();
  }
}

/** The same answer as from platforms that write null for an empty list. */
async function withNulls(response: Response): Promise<Response> {
  const isEmpty = (value: unknown) => Array.isArray(value) && value.length === 0;
  const body: unknown = JSON.parse(await response.text(), (_name, value: unknown) => (isEmpty(value) ? null : value));
  return Response.json(body, { status: response.status });
}

/** A new phone with a bad connection to the platform at `origin`. Its app can be ended at any moment. */
export function createPhone(origin: string, fates: readonly Fate[]) {
  const storage = new IDBFactory();
  const openDatabase = storage.open.bind(storage);
  const calls = new Map<string, number>();
  let failures = 0;
  let underWay = 0;
  let run: Run;

  /**
   * Every third answer from each address fails. For some addresses, this begins with the first answer. Each address
   * ends the app only once.
   */
  function fateOf(address: string): Fate | undefined {
    const call = calls.get(address) ?? calls.size % 3;
    calls.set(address, call + 1);
    const fate = call % 3 === 2 ? fates[failures++ % fates.length] : undefined;
    return fate === 'killed' && call > 2 ? undefined : fate;
  }

  async function answer(asking: Run, address: string, init?: RequestInit): Promise<Response> {
    const fate = fateOf(address.replace(/\?.*/, ''));
    if (fate === 'refused') return Response.json({ status: 500, errorMsg: 'REFUSED' }, { status: 500 });
    const response = await send(address, init);
    // Longer than this machine needs for an answer, and longer than the app needs to record what it has sent.
    if (fate === 'late' || fate === 'killed') await sleep(100);
    if (fate === 'cut off') throw new TypeError('fetch failed');
    if (fate === 'killed') asking.end();
    return address.startsWith(`${origin}/server/`) ? withNulls(response) : response;
  }

  globalThis.fetch = async (input, init) => {
    const address = String(input);
    const asking = run;
    if (address.startsWith(`${origin}/_control/`)) return send(address, init);
    underWay++;
    try {
      return await answer(asking, address, init);
    } finally {
      underWay--;
      // The app has ended, so nobody can read the answer.
      if (asking.isOver) await new Promise(() => undefined);
    }
  };
  globalThis.indexedDB = storage;
  storage.open = (...args) => {
    const { connections } = run;
    const opening = openDatabase(...args);
    opening.addEventListener('success', () => connections.push(opening.result));
    return opening;
  };

  async function start(): Promise<void> {
    run = new Run();
    const app = (run.app = load());
    app.R.load({
      Constants: { includeRedeemRewards: true, searchStoreInStoreView: true },
      I18n: { locale: 'ja', fallbacks: true },
    });
    await app.persistor.ready;
    app.connectTo(origin);
    const { jwtToken } = app.store.getState().user;
    if (jwtToken) app.AuthenticationHolder.authentication = { credentials: jwtToken };
    app.store.dispatch(app.ConnectivityChangeAction.of({ isConnected: true }));
  }

  return {
    start,
    /** A different one after each start. */
    get app(): App {
      return run.app;
    },
    switchOff: () => run.end(),

    /** Waits until nothing is in progress. Then ends the app and starts it again. */
    async restart(): Promise<void> {
      while (underWay > 0) await sleep(10);
      await run.app.persistor.flush();
      run.end();
      await start();
    },

    /** Repeats this like a patient member, until it has worked and is stored. */
    async insist<Result>(
      act: (app: App) => Promise<Result>,
      hasWorked: (result: Result) => boolean = () => true,
    ): Promise<void> {
      let failure: unknown;
      for (let attempt = 0; attempt < 60; attempt++) {
        if (run.isOver) await start();
        const { app, over } = run;
        moments();
        const outcome = act(app).then(
          async (result) => {
            await app.persistor.flush();
            return hasWorked(result);
          },
          (error: unknown) => {
            failure = error;
            return false;
          },
        );
        if (await Promise.race([outcome, over])) return;
      }
      throw new Error('It does not work', { cause: failure });
    },
  };
}
