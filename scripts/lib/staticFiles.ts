/*
 * Answers HTTP requests from one folder of built files, streaming them from disk. The request's
 * path is decoded and matched to a file, or else gets the page or a 404. The extension of the file
 * then decides its type, caching and compression.
 */
import { createReadStream, existsSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import path from 'node:path';
import { createGzip } from 'node:zlib';

const types: { [extension: string]: string } = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

/** Serves a built app. A path that is not a file gets the app's page. */
export function staticFiles(folder: string) {
  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    const wanted = decodeURIComponent(new URL(request.url ?? '/', 'http://localhost').pathname);
    const inside = path.join(folder, path.normalize(wanted));
    // The separator keeps a sibling folder such as `web-old` from passing for `web`. It also means
    // that `folder` must be normalized and not end in a separator, or no file matches.
    const isFile = inside.startsWith(folder + path.sep) && existsSync(inside) && statSync(inside).isFile();
    // A route such as `/visits/3` gets the page, but a missing `/app.js` gets a 404 instead of
    // HTML in place of a script.
    if (!isFile && path.extname(wanted)) {
      response.writeHead(404).end();
      return;
    }
    const file = isFile ? inside : path.join(folder, 'index.html');
    const extension = path.extname(file);
    // The names of built files contain a hash of their content, so they can be cached for ever. The page's name does
    // not.
    const cache = extension === '.html' ? 'no-cache' : 'public, max-age=31536000, immutable';
    const headers: { [name: string]: string } = {
      'Content-Type': types[extension] ?? 'application/octet-stream',
      'Cache-Control': cache,
    };
    const text = /\.(css|html|js|json|svg|ttf|wasm)$/.test(extension);
    // Images and videos are left out because their formats are mostly compressed already. Level 1
    // is gzip's fastest, as files are compressed anew for each request.
    if (text && /\bgzip\b/.test(String(request.headers['accept-encoding']))) {
      response.writeHead(200, { ...headers, 'Content-Encoding': 'gzip' });
      createReadStream(file)
        .pipe(createGzip({ level: 1 }))
        .pipe(response);
    } else {
      response.writeHead(200, headers);
      createReadStream(file).pipe(response);
    }
  };
}
