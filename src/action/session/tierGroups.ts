import { api } from '#/core/api/api';
import { FetchTierGroupAction, type StateAction } from '#/store/actionTypes';

/** The tier groups that new members choose from. */
export async function getTierGroupOrThrow(retailerId: string): Promise<StateAction<'FETCH_TIER_GROUP'>> {
  return FetchTierGroupAction.of({ tierGroups: (await api.getTierGroup?.(retailerId)) ?? [] });
}

/** The same, but resolves with an empty list if the platform does not answer. */
export const getTierGroup: typeof getTierGroupOrThrow = (retailerId) =>
  getTierGroupOrThrow(retailerId).catch(() => FetchTierGroupAction.of({ tierGroups: [] }));
