/** Whether opening the address would run or show what it carries itself, in the app's own name. */
export const isUnsafeAddress = (address: string): boolean =>
  // Browsers pass over blanks and control characters in a scheme.
  /^(javascript|vbscript|data|blob|file|filesystem):/i.test(address.replace(/[\u0000-\u0020]/g, ''));
