export type FetchStatus = 'success' | 'error';

let statuses = new Map<string, FetchStatus>();

/** Marks of what an edition's own code fetches once a sign-in; the sign-out clears them. The core uses queries. */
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
