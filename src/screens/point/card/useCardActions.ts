import { getFieldsRegister } from '#/action/session/registrationForm';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { openRankDetail } from '#/core/navigation/commonPages';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import { ChangeRetailerAction } from '#/store/actionTypes';

import { useCard } from './cardContext';

/** The icon of the rank. An edition can have another one for the card. */
export const rankIcon = (): string => R.IconName.ic_rank_point_view ?? R.IconName.ic_rank;

/** What the card's buttons do. */
export function useCardActions() {
  const { state, props } = useCard();
  const dispatch = useAppDispatch();
  const checkConnection = useConnectionCheck();
  const { navigate } = NavigationService;
  const { I18n, Constants } = R;
  return {
    /** For buttons that lead to coupons, rewards or gifts. Those pages show what belongs to the current account. */
    makeCurrent() {
      if (state.data.length > 1 && state.retailer) {
        dispatch(ChangeRetailerAction.of({ retailerSelected: state.retailer.id }));
      }
    },

    openRankDetail: () => openRankDetail(state.retailer, rankIcon()),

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
      await dispatch(getFieldsRegister(retailerId)).then(() => navigate('Register', { retailerId }), Toast.tellFailure);
    },
  };
}
