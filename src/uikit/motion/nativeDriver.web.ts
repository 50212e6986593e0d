/** Browsers only have the JavaScript thread. */
export const nativeDriver = false;
