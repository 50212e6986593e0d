import type { AccountEntry } from '#/core/api/types/session';

/** The number on the member's card, as the till's scanner expects it. Empty without an account. */
export function cardNumberOf({ accounts }: { accounts?: readonly AccountEntry[] | null }): string {
  const customer = accounts?.[0]?.customer;
  return String(customer?.logicalIdStr || customer?.logicalId || '');
}
