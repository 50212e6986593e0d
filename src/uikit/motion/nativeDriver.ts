/** Phones can run animations outside the JavaScript thread. */
export const nativeDriver = true;
