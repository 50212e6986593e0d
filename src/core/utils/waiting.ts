export function sleep(milliseconds: number): Promise<void> {
  return new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });
}

/** Waits until the work has succeeded or failed, but no longer than this. The work itself continues. */
export async function waitAtMost(milliseconds: number, work: Promise<unknown>): Promise<void> {
  await Promise.race([work.catch(() => undefined), sleep(milliseconds)]);
}

export interface TimeLimit {
  /** Never resolves. It rejects with "TIMED_OUT" when the time is over. */
  promise: Promise<never>;
  /** After this, the promise never settles. */
  abort(): void;
}

/** A time limit for `Promise.race`. Call `abort` once the race is decided. */
export function timeOut(milliseconds: number, onTimeOut?: () => void): TimeLimit {
  let timer: ReturnType<typeof setTimeout>;
  const promise = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => {
      try {
        onTimeOut?.();
      } finally {
        reject(new Error('TIMED_OUT'));
      }
    }, milliseconds);
  });
  return { promise, abort: () => clearTimeout(timer) };
}
