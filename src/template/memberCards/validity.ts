import { formatDate } from '#/core/utils/dates';
import type { SubscriptionRecord } from '#/store/slices/subscription';

/** From when to when the card is valid, as the locale writes dates; a missing one leaves its side empty. */
export const validity = ({ validFrom, validTo }: SubscriptionRecord, between: string): string =>
  `${formatDate(validFrom) ?? ''}${between}${formatDate(validTo) ?? ''}`;
