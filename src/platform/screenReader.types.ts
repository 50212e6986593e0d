/** Whether a phone's screen reader is on. Browsers do not tell, so there it counts as off. */
export type UseScreenReader = () => boolean;

/** How long a text that goes by itself should stay, in milliseconds: `usual`, or what this member needs. */
export type TimeToRead = (usual: number) => Promise<number>;
