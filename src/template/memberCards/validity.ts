import { formatPeriod } from '#/core/utils/dates';
import type { SubscriptionRecord } from '#/store/slices/subscription';

/** The card's period of validity, in the locale's date format. */
export const validity = ({ validFrom, validTo }: SubscriptionRecord, between: string): string =>
  formatPeriod(validFrom, validTo, between);
