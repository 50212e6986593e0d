/*
 * Reads the browser's version from its user agent: `Firefox/128.0` gives "128.0", no match gives
 * "".
 */
import type { OperatingSystem } from './os.types';

export const os: OperatingSystem = {
  name: 'web',
  branch: 'android',
  version: /(?:Chrome|Firefox|Version)\/([\d.]+)/.exec(navigator.userAgent)?.[1] ?? '',
};
