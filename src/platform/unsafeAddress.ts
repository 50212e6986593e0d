/** Whether opening the address could run code or show content with the app's own rights. */
export const isUnsafeAddress = (address: string): boolean =>
  // Browsers ignore spaces and control characters in a scheme.
  /^(javascript|vbscript|data|blob|file|filesystem):/i.test(address.replace(/[\u0000-\u0020]/g, ''));
