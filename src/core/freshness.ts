/** Whatever comes back to the front after this time is fetched again. */
export const FRESH_FOR = 60_000;
