/*
 * Serves the app for development through the preview server, with the Expo bundler as a child
 * process behind it. The bundler gets a free port of its own, while the preview server listens on
 * the chosen port and hands requests for the app to forward, which relays them. Web socket
 * upgrades take a separate path, as a raw connection between two sockets. The bundler's exit stops
 * this process, and this process's exit kills the bundler.
 */
import { spawn } from 'node:child_process';
import http, { type IncomingMessage, type ServerResponse } from 'node:http';
import net from 'node:net';
import path from 'node:path';
import { createInterface } from 'node:readline';

import { isFromTheApp, isFromThisMachine } from '#preview/http';
import { startPreview } from '#preview/server';

import { editionFolder, root } from './lib/editions';
import { option, stop } from './lib/say';
import { developers } from './lib/webBuild';

const port = Number(option('port') ?? process.env.PORT ?? 8080);
const edition = editionFolder(option('edition'));

async function freePort(): Promise<number> {
  // Port 0 lets the system choose a free port. The number must be read before the probe closes,
  // and the probe must close before the bundler can listen there.
  const probe = net.createServer().listen(0, '127.0.0.1');
  await new Promise((resolve) => probe.once('listening', resolve));
  const { port: free } = probe.address() as net.AddressInfo;
  await new Promise((resolve) => probe.close(resolve));
  return free;
}

const bundlerPort = await freePort();
const bundler = spawn(
  process.execPath,
  [path.join(root, 'node_modules', 'expo', 'bin', 'cli'), 'start', '--port', String(bundlerPort), '--localhost'],
  {
    cwd: root,
    env: {
      ...process.env,
      ...developers,
      APP_EDITION_DIR: edition,
      EXPO_NO_TELEMETRY: '1',
      EXPO_OFFLINE: '1',
      BROWSER: 'none',
    },
    stdio: ['ignore', 'pipe', 'inherit'],
  },
);
// Not the bundler's own address: the app has no platform there.
createInterface({ input: bundler.stdout }).on('line', (line) => {
  if (!line.startsWith('Waiting on ')) console.log(line);
});
bundler.on('exit', (code) => stop(`The bundler stopped (exit code ${code}).`));
process.on('exit', () => bundler.kill());
// By default a signal would end the process without running its exit handlers, and the bundler
// would not be killed.
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit(0));

async function forward(request: IncomingMessage, response: ServerResponse): Promise<void> {
  // The bundler lets local requests open programs and read files. Forwarded requests look local to it, so refuse other
  // machines here.
  if (!isFromThisMachine(request)) return void response.writeHead(403).end('Only from this machine, at localhost');
  return new Promise((resolve) => {
    const { url, method, headers } = request;
    const outgoing = http.request({ host: '127.0.0.1', port: bundlerPort, path: url, method, headers }, (answer) => {
      // The preview handles one request per connection, the bundler many.
      response.writeHead(answer.statusCode ?? 502, { ...answer.headers, connection: 'close' });
      answer.pipe(response).on('finish', resolve);
    });
    // Until the bundler listens, connections to it are refused. The browser then gets a page that
    // reloads itself after one second.
    outgoing.on('error', () => {
      response.writeHead(503, { 'Retry-After': '1', 'Content-Type': 'text/html' });
      response.end('<meta http-equiv="refresh" content="1">The bundler is starting ...');
      resolve();
    });
    request.pipe(outgoing);
  });
}

const { server } = await startPreview({ port, app: forward }).catch((error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error;
  stop(
    `Port ${port} is taken by another program. End that one, or choose another port: npm run dev -- --port ${port + 1}`,
  );
});

// When a file is saved, the bundler reloads the app through a web socket.
server.on('upgrade', (request, socket, head) => {
  if (!isFromTheApp(request)) return void socket.destroy();
  const upstream = net.connect(bundlerPort, '127.0.0.1', () => {
    const headers = Object.entries(request.headers).map(([name, value]) => `${name}: ${value}`);
    // The server has already parsed the request's head, so it is written out again for the
    // bundler.
    upstream.write(`${request.method} ${request.url} HTTP/1.1\r\n${headers.join('\r\n')}\r\n\r\n`);
    // Bytes that arrived right behind the request's head must go first, before the pipes carry the
    // rest.
    upstream.write(head);
    upstream.pipe(socket).pipe(upstream);
  });
  // Without these handlers, a dropped connection would be an unhandled error and end the whole
  // program.
  upstream.on('error', () => socket.destroy());
  socket.on('error', () => upstream.destroy());
});

console.log(`\nThe app is at http://localhost:${port} and reloads when a file is saved.`);
