import { Failure, SESSION_EXPIRED } from '#/core/failure';
import type { ValidationCode } from '#/store/actionTypes';

/** Throws if the state lacks a value that an action needs. */
export function required<Value>(value: Value | undefined | null | '', code: ValidationCode): Value {
  if (value === undefined || value === null || value === '') {
    throw new Failure(code === SESSION_EXPIRED ? 'expired' : 'unexpected', code);
  }
  return value;
}
