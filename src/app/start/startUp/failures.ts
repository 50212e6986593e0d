import { ErrorMessageFactory } from '#/core/errorMessageFactory';

const messageOf = (error: unknown) => (error instanceof Error ? error.message : undefined);

/** No answer, rather than a refusal: trying again may help. */
export const isOutOfReach = (error: unknown): boolean =>
  ['error_network_request_failed', 'TIMED_OUT', 'SERVICE_TEMPORARILY_UNAVAILABLE'].includes(messageOf(error) ?? '');

export function textOfFailure(error: unknown, isConnected: boolean): string {
  const isOffline = !isConnected && messageOf(error) === 'error_network_request_failed';
  return ErrorMessageFactory.get(isOffline ? new Error('error_no_internet_connection') : error);
}
