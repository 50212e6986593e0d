import { Analytics } from '#/core/analytics/Analytics';
import type { AccountEntry, Person } from '#/core/api/types/session';
import type { TierGroup, TierThemeMedia } from '#/core/api/types/tier';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { getLogger } from '#/core/log/AppLogger';
import type { WebPageOpener } from '#/core/navigation/routes';
import { localNotifications } from '#/platform/localNotifications';
import { R } from '#/resource/registry';
import type { StateAction } from '#/store/actionTypes';
import { findDataWithinPriorityCurrency } from '#/store/selectors/currencyPriority';
import { noteMember } from '#/store/signedInMember';
import type { UserState } from '#/store/slices/user';

import { apiError } from './actionUtils';
import { getAvatar as fetchAvatar } from './media';
import { EDIT_PROFILE, ProfileEvents } from './profileEvents';

type RegisteringMember = Pick<
  UserState,
  'isDataRegistered' | 'skipRegistration' | 'customerData' | 'selectedTierGroup'
>;

export interface RedeemableObject {
  redeemableBalance: number;
  unit: string;
  unitLong: string;
  currencyId: string;
}

const avatarsOnTheWay = new Set<string>();

/** Null if there is nothing to store: no picture, a request that is already running, or a failure. */
async function getAvatar(mediaId: string | undefined): Promise<StateAction<'UPDATE_AVATAR'> | null> {
  if (!mediaId || avatarsOnTheWay.has(mediaId)) return null;
  const isStillSignedIn = noteMember();
  avatarsOnTheWay.add(mediaId);
  try {
    const action = await fetchAvatar(mediaId);
    return isStillSignedIn() ? action : null;
  } catch (error) {
    getLogger().info('[Service] [User] getAvatar error.', error);
    return null;
  } finally {
    avatarsOnTheWay.delete(mediaId);
  }
}

function needRegister({ isDataRegistered, skipRegistration, customerData }: RegisteringMember): boolean {
  const isAsked = Boolean(customerData?.length) && !R.Constants.registerViaRetailer;
  return isAsked && !isDataRegistered && !skipRegistration;
}

/** The points that the member can spend at one retailer, by default in the edition's main currency. */
function getRedeemableObject(entry: AccountEntry | undefined, index?: number): RedeemableObject {
  const { enableSecondRewardBalance, shouldUseOnlyFirstPriorityCurrency } = R.Constants;
  const balances = entry?.account.rewardsBalance ?? [];
  const rules = entry?.retailer.currencyRules ?? [];
  let balance = balances[index ?? 0];
  let rule = rules[index ?? 0];
  if (index === undefined && (enableSecondRewardBalance || shouldUseOnlyFirstPriorityCurrency)) {
    // Without a rule for the main currency, another currency's unit is shown, but never its amount.
    balance = findDataWithinPriorityCurrency(balances, 1);
    rule = findDataWithinPriorityCurrency(rules, 1) ?? rule;
  }
  const { unitShort = '', unitLong = '', id = '' } = rule?.currency ?? {};
  return { redeemableBalance: balance?.redeemableBalance || 0, unit: unitShort, unitLong, currencyId: id };
}

type EditProfile = (
  person: Person | undefined,
  retailers: readonly { id: string }[] | undefined,
  navigator: WebPageOpener,
  callback?: () => unknown,
) => void;

/**
 * Opens the profile page of the customer site for this person. In some environments, the page also gets the retailer's
 * id.
 */
const openEditProfilePage: EditProfile = (person, retailers, navigator, callback) => {
  const environment = ConfigLoader.activeEnv();
  if (!environment) return apiError(R.I18n.t('UNSPECIFIED_ERROR'));
  const retailerId = environment.EDIT_PROFILE_IN_RETAILER ? retailers?.[0]?.id : undefined;
  Analytics.logEvent('open_edit_profile');
  navigator.navigate('WebPage', {
    url: environment.CUSTOMER_URL.replace(/\/+$/, ''),
    callback: callback && (async () => callback()),
    cookies: { ...(person && { personId: person.id }), ...(retailerId && { retailerId }) },
    command: R.Constants.webviewEditProfileCmd,
    useTopBar: true,
    topBarTitle: R.I18n.t('edit_profile_title'),
  });
  ProfileEvents.notify(EDIT_PROFILE);
};

const goToEditProfilePage: EditProfile = (person, ...others) =>
  person ? openEditProfilePage(person, ...others) : apiError(R.I18n.t('UNSPECIFIED_ERROR'));

/** Helpers about the signed-in member that several screens share. */
export const UserService = {
  getAvatar,
  needRegister,

  /** In some editions, new members choose a tier group before they fill in the form. */
  needSelectTierGroup(user: RegisteringMember): boolean {
    return R.Layout.isHasTierGroup && needRegister(user) && !user.selectedTierGroup;
  },

  getRedeemableObject,

  getMediaOfTierGroup(
    tierGroups: readonly TierGroup[] | undefined,
    groupId: string | undefined,
    mediaType: string,
  ): TierThemeMedia | undefined {
    const group = groupId ? tierGroups?.find(({ id }) => id === groupId) : undefined;
    return group?.theme?.media?.find((medium) => medium.mediaType === mediaType);
  },

  /** The app icon shows only that something is new, not how much. */
  checkBadgeNumber(counts: { numOfUnreadMessages: number; numOfUnopenedCoupon: number }): void {
    const badge = Math.min(Math.max(counts.numOfUnreadMessages, counts.numOfUnopenedCoupon), 1);
    const settled = [localNotifications.setBadge(badge), ...(badge === 0 ? [localNotifications.dismissAll()] : [])];
    Promise.all(settled).catch((error: unknown) => getLogger().info('[Service] [User] badge', error));
  },

  /** Opens the page even without a person: the page decides what to show. */
  openEditProfilePage,
  goToEditProfilePage,
};
