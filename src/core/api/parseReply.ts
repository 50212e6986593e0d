import { getLogger } from '#/core/log/AppLogger';

import type { OperationName } from './types/operations';
import { number, type Reader } from './types/readers';
import { replies } from './types/replies';
import { type ApiResponse, plainReply } from './types/response';

const readers: { [Name in OperationName]?: Reader<ApiResponse> } = replies;
const log = getLogger('API');
const reported = new Set<string>();

/** Once a run: what is odd in one reply is odd in the next. */
function reportOdd(field: string): void {
  if (reported.has(field)) return;
  reported.add(field);
  log.warn('Of another type than agreed:', field);
}

/** The reply of an operation, each field of its type or left out; undefined when nothing can be read. */
export function parseReply(
  name: OperationName,
  text: string,
  { ok, status: httpStatus }: Response,
): ApiResponse | undefined {
  let body: unknown;
  try {
    body = JSON.parse(text);
  } catch {
    // The parser's own message quotes the body, which may hold a credential.
    return undefined;
  }
  const read = readers[name] ?? plainReply;
  const odd = (field: string) => reportOdd(`${name} ${field}`);
  if (ok || typeof body !== 'object' || body === null) return read(body, odd);
  // An error without a status of its own would pass for an answer that needs none, one with 0 for a success.
  const status = ('status' in body && number(body.status)) || httpStatus;
  return read({ ...body, status, httpStatus }, odd);
}
