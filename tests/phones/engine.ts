import vm from 'node:vm';

/* eslint-disable-next-line @typescript-eslint/no-explicit-any -- what the bundle and its phone hand each other */
export type Value = any;

interface Timer {
  id: number;
  at: number;
  run: () => void;
  /** For repeating timers: the time between two runs. */
  pause?: number;
}

export const describe = (error: unknown): string =>
  String((error as Error | undefined)?.stack ?? error).replace(/\bhttp\S+:(?=\d+:\d+)/g, 'bundle:');

/**
 * The JavaScript engine of a phone, without Node's own globals. Its clock only moves in `pass`, and stops while an
 * answer is awaited. So the speed of the machine changes nothing.
 */
export function openEngine(report: (fault: string) => void) {
  const context = vm.createContext();
  const global: Value = vm.runInContext('globalThis', context);
  const timers = new Map<number, Timer>();
  const awaited = new Set<Promise<unknown>>();
  const began = Date.now();
  let now = 0;
  let lastId = 0;

  function guarded(run: () => void): void {
    try {
      run();
    } catch (error) {
      report(describe(error));
    }
  }

  function start(run: () => void, delay = 0, repeats = false): number {
    const id = ++lastId;
    timers.set(id, { id, run, at: now + delay, ...(repeats && { pause: Math.max(delay, 1) }) });
    return id;
  }
  const stop = (id: number) => void timers.delete(id);

  /** Lets this many milliseconds pass on the phone, and runs everything that is due in this time. */
  async function pass(milliseconds: number): Promise<void> {
    const end = now + milliseconds;
    for (;;) {
      await new Promise(setImmediate);
      if (awaited.size > 0) {
        await Promise.race(awaited);
        continue;
      }
      const [next] = [...timers.values()].sort((a, b) => a.at - b.at);
      if (!next || next.at > end) break;
      now = Math.max(now, next.at);
      if (next.pause) next.at = now + next.pause;
      else stop(next.id);
      guarded(next.run);
    }
    now = end;
  }

  /** Stops the clock until this work has ended. */
  function hold<Result>(work: Promise<Result>): Promise<Result> {
    const ended = work.then(
      () => void awaited.delete(ended),
      () => void awaited.delete(ended),
    );
    awaited.add(ended);
    return work;
  }

  type Callback = (...values: unknown[]) => void;
  Object.assign(global, {
    setTimeout: (run: Callback, delay?: number, ...values: unknown[]) => start(() => run(...values), delay),
    setInterval: (run: Callback, delay?: number, ...values: unknown[]) => start(() => run(...values), delay, true),
    clearTimeout: stop,
    clearInterval: stop,
    requestAnimationFrame: (run: Callback) => start(() => run(now), 16),
    cancelAnimationFrame: stop,
    nativePerformanceNow: () => now,
    TextEncoder,
    atob,
    btoa,
  });
  vm.runInContext(
    `(now) => {
      globalThis.Date = class extends Date {
        constructor(...given) { super(...(given.length ? given : [now()])); }
        static now() { return now(); }
      };
    }`,
    context,
  )(() => began + Math.floor(now));

  return {
    global,
    guarded,
    start,
    stop,
    pass,
    hold,
    now: () => now,
    run: (code: string) => void vm.runInContext(code, context),
  };
}
export type Engine = ReturnType<typeof openEngine>;
