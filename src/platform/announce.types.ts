/**
 * Makes screen readers say a text without moving their focus. What they would read next does not cut it off, unless it
 * `canWait`: then it comes after what they are reading now.
 */
export type Announce = (text: string, canWait?: boolean) => void;
