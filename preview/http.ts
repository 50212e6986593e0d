import type { IncomingMessage, ServerResponse } from 'node:http';

import type { JsonRecord } from './json';

export interface UploadedFile {
  name: string;
  type: string;
  bytes: Buffer;
}
/** The content of a request: JSON or form fields in `json`, uploaded files in `files`. */
export interface RequestBody {
  json: unknown;
  files: { [field: string]: UploadedFile };
}

/** Larger than any photo from a phone. */
const MAX_BODY_BYTES = 20 * 1024 * 1024;

export async function readBytes(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    const bytes = chunk as Buffer;
    size += bytes.length;
    if (size > MAX_BODY_BYTES) throw new Error('The request is too large.');
    chunks.push(bytes);
  }
  return Buffer.concat(chunks);
}

export function parseBody(contentType: string, bytes: Buffer): RequestBody {
  const boundary = /multipart\/form-data.*boundary="?([^";]+)"?/i.exec(contentType)?.[1];
  if (boundary) return parseMultipart(bytes, boundary);
  const raw = bytes.toString('utf8');
  if (contentType.includes('application/x-www-form-urlencoded')) {
    return { json: Object.fromEntries(new URLSearchParams(raw)), files: {} };
  }
  if (raw === '') return { json: undefined, files: {} };
  try {
    return { json: JSON.parse(raw), files: {} };
  } catch {
    return { json: raw, files: {} };
  }
}

function parseMultipart(bytes: Buffer, boundary: string): RequestBody {
  const fields: JsonRecord = {};
  const files: RequestBody['files'] = {};
  const mark = Buffer.from(`--${boundary}`);
  let start = bytes.indexOf(mark);
  while (start >= 0) {
    const end = bytes.indexOf(mark, start + mark.length);
    if (end < 0) break;
    // A part consists of a line break, headers, an empty line, the content and a line break.
    const part = bytes.subarray(start + mark.length + 2, end - 2);
    start = end;
    const gap = part.indexOf('\r\n\r\n');
    if (gap < 0) continue;
    const head = part.subarray(0, gap).toString('utf8');
    const content = part.subarray(gap + 4);
    const field = /name="([^"]*)"/i.exec(head)?.[1];
    if (!field) continue;
    const fileName = /filename="([^"]*)"/i.exec(head)?.[1];
    const type = /content-type:\s*([^\r\n;]+)/i.exec(head)?.[1]?.trim() ?? '';
    // A JSON part may arrive as a blob, which has a file name too.
    if (fileName !== undefined && !type.includes('json')) {
      files[field] = { name: fileName, type: type || 'application/octet-stream', bytes: content };
      continue;
    }
    const value = content.toString('utf8');
    try {
      fields[field] = JSON.parse(value);
    } catch {
      fields[field] = value;
    }
  }
  return { json: fields, files };
}

export function originOf(request: IncomingMessage): string {
  const proto = request.headers['x-forwarded-proto'];
  return `${typeof proto === 'string' ? proto : 'http'}://${request.headers.host ?? 'localhost'}`;
}

const ownHost = /^(localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/i;

/**
 * Whether the request comes from this machine and names it as host. An attacker can point another host name to this
 * machine.
 */
export function isFromThisMachine({ socket, headers }: IncomingMessage): boolean {
  return /^(::ffff:)?127\.|^::1$/.test(socket.remoteAddress ?? '') && ownHost.test(headers.host ?? '');
}

/**
 * Whether the request also comes from the app itself or from a program. Pages of other sites could send requests
 * through this machine's browser.
 */
export function isFromTheApp(request: IncomingMessage): boolean {
  return isFromThisMachine(request) && [undefined, originOf(request)].includes(request.headers.origin);
}

/**
 * The seed contains pictures and pages as paths on this server. Readers may be elsewhere (a phone, an external
 * browser), so this adds the origin that the caller used.
 */
export function withOrigin(content: string, origin: string): string {
  return content.replace(/(^|["'(])(?=\/(?:_media|customer)(?:[/?"')]|$))/g, (before) => `${before}${origin}`);
}

export function sendJson(response: ServerResponse, status: number, body: unknown, origin = ''): void {
  const content = JSON.stringify(body, (_key, value: unknown) =>
    typeof value === 'string' && origin ? withOrigin(value, origin) : value,
  );
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(content);
}

/** Lets pages of other origins read the answer. Returns true if the request was only the browser's preflight. */
export function openToOthers(request: IncomingMessage, response: ServerResponse): boolean {
  response.setHeader('Access-Control-Allow-Origin', '*');
  if (request.method !== 'OPTIONS') return false;
  response.writeHead(204, {
    'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE',
    'Access-Control-Allow-Headers': request.headers['access-control-request-headers'] ?? '*',
  });
  response.end();
  return true;
}

export function sendHtml(response: ServerResponse, html: string, status = 200): void {
  response.writeHead(status, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(html);
}
