import { logFailure } from '#/store/thunk';

/** For data that the caller can do without: logs a failure and resolves with undefined. */
export const optional = <Value>(name: string, work: Promise<Value> | undefined): Promise<Value | undefined> =>
  Promise.resolve(work).catch((error: unknown) => {
    logFailure(name, error);
    return undefined;
  });
