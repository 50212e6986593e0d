/*
 * Turns an error into text for the member; a failed request is called missing internet only while
 * offline.
 */
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { nameOfError } from '#/core/failure';

export function textOfFailure(error: unknown, isConnected: boolean): string {
  const isOffline = !isConnected && nameOfError(error) === 'error_network_request_failed';
  return ErrorMessageFactory.get(isOffline ? 'error_no_internet_connection' : error);
}
