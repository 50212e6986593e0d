import { createBookings, isBooked, type Outcome } from '#/core/bookings/bookings';
import { Failure, nameOfError } from '#/core/failure';
import type { StoreAccess } from '#/store/thunk';

/** The only way to book what costs money or points. */
export const bookings = createBookings<StoreAccess>();

/** Returns the result of a booking. If there is none, throws an error with a text for the member. */
export function confirmed<Result>(outcome: Outcome<Result>): Result {
  if (isBooked(outcome)) return outcome.result;
  const { kind, error } = outcome;
  if (kind === 'refused' || nameOfError(error) === 'booking_open') throw error;
  throw new Failure('cutOff', 'booking_unknown', { cause: error });
}
