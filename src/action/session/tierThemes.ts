/*
 * Keeps the media and properties of each account's current rank up to date. `refreshTierThemes`
 * picks the accounts whose theme is missing or outdated, fetches those in parallel and merges them
 * into the saved lists. The module variable `lastFetch` is shared by all calls and forces a full
 * fetch while it is 0.
 */
import { anyStatus } from '#/core/api/api';
import type { AccountEntry } from '#/core/api/types/session';
import { compareArray } from '#/core/utils/comparison';
import type { TierMediaEntry, TierPropertiesEntry } from '#/store/memberRecords';

export interface TierThemes {
  tierMediaInfo?: TierMediaEntry[];
  tierProperties?: TierPropertiesEntry[];
}
type Theme = TierMediaEntry & TierPropertiesEntry;

/** 0 means that the next refresh fetches all themes, like the first one of a run. */
let lastFetch = 0;

export function forceFetchMediaInNextSessionInfo(): void {
  lastFetch = 0;
}

const tierIdOf = (entry: AccountEntry | undefined) => entry?.account.tierInfo?.currentTier?.id;

/** Whether a saved theme belongs to the account's current rank. */
const isOf = (entry: AccountEntry) => (saved: { accountId: string; tierId?: string }) =>
  saved.accountId === entry.account.id && saved.tierId === tierIdOf(entry);

/** If the platform refuses, the rank keeps its saved theme. */
async function fetchTheme(entry: AccountEntry, { tierMediaInfo, tierProperties }: TierThemes): Promise<Theme> {
  const accountId = entry.account.id;
  const tierId = tierIdOf(entry);
  // Without a rank there is nothing to request. The bare entry still replaces the account's saved
  // one, so the theme of a former rank disappears.
  if (!tierId) return { accountId };
  const { status, media, properties } = await anyStatus.getTierThemeInfo(tierId);
  if (status && !media && !properties) {
    // `isOf` also compares the rank, so after a change of rank the old theme is not reused for the
    // new one.
    return { accountId, tierId, ...tierMediaInfo?.find(isOf(entry)), ...tierProperties?.find(isOf(entry)) };
  }
  return {
    accountId,
    tierId,
    media: media && Object.fromEntries(media.map(({ mediaType, mediaURL }) => [mediaType, mediaURL])),
    properties: properties && Object.fromEntries(properties.map(({ type, value }) => [type, value])),
  };
}

/** Returns only the lists that have changed, so that a refresh without news redraws nothing. */
export async function refreshTierThemes(
  accounts: readonly AccountEntry[],
  savedAccounts: readonly AccountEntry[],
  { tierMediaInfo = [], tierProperties = [] }: TierThemes,
): Promise<TierThemes> {
  const needsTheme = (entry: AccountEntry) => {
    const hasTheme = tierMediaInfo.find(isOf(entry))?.media || tierProperties.find(isOf(entry))?.properties;
    const savedAccount = savedAccounts.find(({ account }) => account.id === entry.account.id);
    // The last check catches a new rank by comparing the account with its saved version.
    return lastFetch === 0 || !hasTheme || tierIdOf(savedAccount) !== tierIdOf(entry);
  };
  const stale = accounts.filter(needsTheme);
  if (stale.length === 0) return {};
  const fresh = await Promise.all(stale.map((entry) => fetchTheme(entry, { tierMediaInfo, tierProperties })));
  // Set only once all fetches have succeeded. If one throws during a forced refresh, `lastFetch`
  // stays 0 and the next refresh fetches everything again.
  lastFetch = Date.now();

  // Matches by account alone, so a fresh theme also pushes out that account's entry for an earlier
  // rank.
  const isKept = ({ accountId }: { accountId: string }) => !fresh.some((theme) => theme.accountId === accountId);
  const media = [
    ...tierMediaInfo.filter(isKept),
    ...fresh.map(({ properties: _properties, ...entry }): TierMediaEntry => entry),
  ];
  const properties = [
    ...tierProperties.filter(isKept),
    ...fresh.map(({ media: _media, ...entry }): TierPropertiesEntry => entry),
  ];
  return {
    ...(!compareArray(media, tierMediaInfo) && { tierMediaInfo: media }),
    ...(!compareArray(properties, tierProperties) && { tierProperties: properties }),
  };
}
