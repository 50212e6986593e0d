/** Browsers have the script thread only. */
export const nativeDriver = false;
