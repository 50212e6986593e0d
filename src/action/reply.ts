import type { ApiResponse } from '#/core/api/types/response';

/** The reply of a platform that did as it was asked; a refusal is thrown as it came, for the caller to read. */
export function accepted<Reply extends ApiResponse>(reply: Reply): Reply {
  if (reply.status !== 0) throw reply;
  return reply;
}
