/** Browsers always draw whole lines. */
export const wholeLine = () => undefined;
