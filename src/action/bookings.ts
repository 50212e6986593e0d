import { createBookings } from '#/core/bookings/bookings';
import type { StoreAccess } from '#/store/thunk';

/** The only way to book what costs money or points. */
export const bookings = createBookings<StoreAccess>();
