import { formatPeriod } from '#/core/utils/dates';
import type { SubscriptionRecord } from '#/store/slices/subscription';

/** From when to when the card is valid, as the locale writes dates. */
export const validity = ({ validFrom, validTo }: SubscriptionRecord, between: string): string =>
  formatPeriod(validFrom, validTo, between);
