import type { AccountEntry } from '#/core/api/types/session';

/**
 * The number on the member's card, as the till's scanner expects it. By default that of the first account. Empty without
 * an account.
 */
export function cardNumberOf({ accounts }: { accounts?: readonly AccountEntry[] | null }, accountId?: string): string {
  const entry = accountId ? accounts?.find(({ account }) => account.id === accountId) : accounts?.[0];
  return String(entry?.customer?.logicalIdStr || entry?.customer?.logicalId || '');
}
