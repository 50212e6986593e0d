/*
 * Builds the web app for the chosen edition, serves the resulting folder on one port and prints
 * the address. The type check starts before the build but is awaited last, so its faults are
 * printed once the app is up and do not keep it from starting.
 */
import { startPreview } from '#preview/server';

import { editionFolder } from './lib/editions';
import { option, stop } from './lib/say';
import { staticFiles } from './lib/staticFiles';
import { typeFaults } from './lib/types';
import { webBuild } from './lib/webBuild';

const port = Number(option('port') ?? process.env.PORT ?? 8080);
const edition = editionFolder(option('edition'));

for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit(0));

const checked = typeFaults(edition);
console.log('Preparing the app (a minute the first time, seconds when nothing changed) ...');
const folder = await webBuild({ edition }).catch((error: Error) =>
  stop(`The app could not be built:\n\n${error.message}`),
);
await startPreview({ port, app: staticFiles(folder) }).catch((error: NodeJS.ErrnoException) => {
  // Only a taken port gets advice; every other error is thrown on unchanged.
  if (error.code !== 'EADDRINUSE') throw error;
  stop(
    `Port ${port} is taken by another program. End that one, or choose another port: npm start -- --port ${port + 1}`,
  );
});
console.log(`\nThe app is at http://localhost:${port}\nCtrl+C ends it.`);

const faults = await checked;
if (faults) console.log(`\nThe compiler has found faults:\n\n${faults}`);
