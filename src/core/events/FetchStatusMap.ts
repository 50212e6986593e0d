export type FetchStatus = 'success' | 'error';

let statuses = new Map<string, FetchStatus>();

/** Marks of what is fetched once a sign-in, such as a store's staff list; the sign-out clears them. */
export const FetchStatusMap = {
  getStatus(key: string): FetchStatus | undefined {
    return statuses.get(key);
  },

  updateStatus(key: string, status: FetchStatus): void {
    statuses.set(key, status);
  },

  clearAllStatus(): void {
    statuses = new Map();
  },
};
