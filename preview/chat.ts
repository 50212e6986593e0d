/*
 * Plays a chat service for the preview: it asks for a bearer token, then picks an upload or a
 * message by method and path. An uploaded file goes into `state.uploads`, and the permalink in the
 * reply carries the name it is stored under. A message is only checked, not stored.
 */
import { randomUUID } from 'node:crypto';
import type { IncomingMessage } from 'node:http';

import type { RequestBody } from './http';
import { record, text } from './json';
import type { PreviewState } from './state';

type Reply = { ok: true; file?: { permalink: string } } | { ok: false; error: string };

function takeFile(state: PreviewState, { files }: RequestBody): Reply {
  const { file } = files;
  if (!file) return { ok: false, error: 'no_file_data' };
  // A fresh name for each upload, so two uploads of the same file do not replace each other.
  const name = `chat-${randomUUID()}`;
  state.uploads.set(name, file);
  return { ok: true, file: { permalink: `/_media/${name}` } };
}

function takeMessage({ json }: RequestBody): Reply {
  const { channel, blocks } = record(json);
  if (!text(channel)) return { ok: false, error: 'channel_not_found' };
  // An empty list of blocks counts as no text.
  return Array.isArray(blocks) && blocks.length > 0 ? { ok: true } : { ok: false, error: 'no_text' };
}

/** Like the real service, it answers every error with status 200 and the name of the error. */
export function answerChat(state: PreviewState, request: IncomingMessage, url: URL, body: RequestBody): Reply {
  if (!/^Bearer ./.test(request.headers.authorization ?? '')) return { ok: false, error: 'not_authed' };
  switch (`${request.method} ${url.pathname}`) {
    case 'POST /api/files.upload':
      return takeFile(state, body);
    case 'POST /api/chat.postMessage':
      return takeMessage(body);
    default:
      return { ok: false, error: 'unknown_method' };
  }
}
