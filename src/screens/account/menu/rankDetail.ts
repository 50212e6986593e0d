import { UserService } from '#/action/userService';
import { rankPage } from '#/core/navigation/commonPages';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { firstAccount, firstRetailer } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';

type Member = Pick<RootState, 'user' | 'store'>;

/** Address of the picture that explains the member's ranks. Undefined if the platform has none. */
export function rankDetailUrl({ user, store }: Member): string | undefined {
  const entry = firstAccount({ user });
  const ofRetailer = entry?.retailer.tierInfoUrl || firstRetailer({ store })?.tierInfoUrl || undefined;
  if (!R.Layout.isHasTierGroup) return ofRetailer;
  const groupId = entry?.account.tierInfo?.tierGroupId;
  const ofGroup = UserService.getMediaOfTierGroup(store.tierGroups, groupId, 'TIER_GROUP_RANK_DETAIL');
  return ofGroup?.mediaURL ?? ofRetailer;
}

/** Parameters of the page that shows it. */
export const rankDetailPage = (member: Member): Routes['ImageView'] =>
  rankPage(rankDetailUrl(member), R.IconName.ic_rank_point_view);
