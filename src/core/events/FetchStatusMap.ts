export type FetchStatus = 'success' | 'error';

let statuses = new Map<string, FetchStatus>();

/**
 * Lets an edition's own code remember what it has already fetched since the sign-in. The sign-out clears it. The
 * core uses queries instead.
 */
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
