import { serializeCookie, setCookies } from '#/core/cookie';

import * as checks from './checks';
import * as color from './color';
import * as comparison from './comparison';
import * as copy from './copy';
import * as dates from './dates';
import * as device from './device';
import * as links from './links';
import * as list from './list';
import * as lookup from './lookup';
import * as numbers from './numbers';
import * as place from './place';
import * as stackOptions from './stackOptions';
import * as text from './text';
import * as versions from './versions';
import * as waiting from './waiting';
import * as webPageHead from './webPageHead';

/** All shared helpers under one name, for code outside of `src`. Code in `src` imports the functions themselves. */
export const Utils = {
  ...checks,
  ...color,
  ...comparison,
  ...copy,
  ...dates,
  ...device,
  ...links,
  ...list,
  ...lookup,
  ...numbers,
  ...place,
  ...stackOptions,
  ...text,
  ...versions,
  ...waiting,
  ...webPageHead,
  serializeCookie,
  setCookies,
  // Editions use it with `formatTimezoneOffset`, which reads times in the phone's own zone.
  formatDate: dates.formatPhoneDate,
};
