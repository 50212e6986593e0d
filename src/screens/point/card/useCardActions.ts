import { getFieldsRegister } from '#/action/session/accountServices';
import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { hasTab, switchTab } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';

import { type Card, useCard } from './cardContext';

/** The icon of the rank. An edition can have another one for the card. */
export const rankIcon = (): string => R.IconName.ic_rank_point_view ?? R.IconName.ic_rank;

/** Shows the rewards that the member can get for points. */
export function openExchange({ props }: Pick<Card, 'props'>): void {
  if (hasTab('REWARD')) switchTab('REWARD');
  else props.screenProps.rootNavigation.navigate('Reward');
}

/** What the card's buttons do. */
export function useCardActions() {
  const card = useCard();
  const dispatch = useAppDispatch();
  const checkConnection = useConnectionCheck();
  const { state, props } = card;
  const { navigate } = props.screenProps.rootNavigation;
  const { I18n, Constants } = R;
  return {
    openExchange: () => openExchange(card),

    openRankDetail() {
      if (!state.retailer) return;
      const { tierInfoUrl: url } = state.retailer;
      navigate('ImageView', {
        url,
        title: I18n.t('rank_detail'),
        iconName: rankIcon(),
        textEmpty: I18n.t('empty_rank'),
      });
    },

    openWelcomeGift() {
      const [retailer] = props.retailers;
      if (!retailer) return;
      navigate('ImageView', {
        url: retailer.welcomeGiftUrl,
        title: I18n.t('welcom_gift_title'),
        iconName: R.IconName.ic_present,
        textEmpty: I18n.t('welcome_gift_empty'),
      });
    },

    openHistory: () => navigate('PointHistory', { currentAccountId: state.currentAccountId }),

    /** If `accountId` is set, this account gets the points. */
    scan(accountId?: string) {
      if (!checkConnection()) return;
      navigate('ScanQR', {
        navTitle: I18n.t('scan_qr_code'),
        accountId,
        useBypassCode: Constants.useBypassCodeInScanQR,
        ...(Constants.multiRetailer && { mode: 'MULTI_QR_TRANSACTION' }),
      });
    },

    /** Opens the retailer's registration form with the answers that the member has already given. */
    async register(): Promise<void> {
      if (!checkConnection() || !state.retailer) return;
      const { id: retailerId } = state.retailer;
      const form = await dispatch(getFieldsRegister(retailerId)).catch(() => undefined);
      if (form) navigate('Register', { retailerId });
    },
  };
}
