/** The entry of a build with several editions. Developers choose one of them in the app. */
import { startApp } from '#/app/start/startApp';
import { edition as pelorin } from '#resources/edition';

import { edition as kitchen } from '../kitchen/edition';

const editions = [
  { ...pelorin, version: '2.4' },
  { ...kitchen, version: '1.0' },
];

startApp(pelorin, editions);
