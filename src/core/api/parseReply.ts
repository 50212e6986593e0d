import { getLogger } from '#/core/log/AppLogger';

import type { OperationName } from './types/operations';
import { number, type Reader } from './types/readers';
import { replies } from './types/replies';
import { type ApiResponse, plainReply } from './types/response';

const readers: { [Name in OperationName]?: Reader<ApiResponse> } = replies;
const log = getLogger('API');
const reported = new Set<string>();

/** Logs each field only once per run, because later replies usually have the same fault. */
function reportOdd(field: string): void {
  if (reported.has(field)) return;
  reported.add(field);
  log.warn('Of another type than agreed:', field);
}

/** Reads the reply of an operation. Fields of a wrong type are left out. Undefined if the whole reply is unreadable. */
export function parseReply(
  name: OperationName,
  text: string,
  { ok, status: httpStatus }: Response,
): ApiResponse | undefined {
  let body: unknown;
  try {
    body = JSON.parse(text);
  } catch {
    // The parser's error is dropped: it quotes the body, which may hold a credential.
    return undefined;
  }
  const read = readers[name] ?? plainReply;
  const odd = (field: string) => reportOdd(`${name} ${field}`);
  if (ok || typeof body !== 'object' || body === null) return read(body, odd);
  // Without this, an error reply whose `status` is missing or 0 would look like a success.
  const status = ('status' in body && number(body.status)) || httpStatus;
  return read({ ...body, status, httpStatus }, odd);
}
