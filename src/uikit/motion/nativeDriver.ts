/** Phones move what they can outside the script thread. */
export const nativeDriver = true;
