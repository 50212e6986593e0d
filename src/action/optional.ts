import { logFailure } from '#/store/thunk';

/** For what nobody has to wait for or go without the rest for: a failure is noted, and the value is missing. */
export const optional = <Value>(name: string, work: Promise<Value> | undefined): Promise<Value | undefined> =>
  Promise.resolve(work).catch((error: unknown) => {
    logFailure(name, error);
    return undefined;
  });
