/** The factor by which the member has enlarged texts in the phone's settings. 1 is the default. */
export type UseTextSize = () => number;
