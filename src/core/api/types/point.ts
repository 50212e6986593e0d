import type { ApiResponse } from './response';

export type PointTransactionType =
  'EARN' | 'BONUS' | 'GIFT' | 'GRANT' | 'REVOKE' | 'EXPIRATION' | 'REDEEM' | 'GIVE' | 'RECEIVE';

export interface PointHistoryTier {
  id: string;
  name?: string;
  relativeOrder?: number;
  status?: string;
  iconURL?: string;
  internalName?: string;
}

/** One line of an account's point history. */
export interface PointHistoryEntry {
  /** YYYY-MM-DD HH:mm, sorted as text. */
  date: string;
  type?: 'REWARD_MOVEMENT' | 'TIER_MOVEMENT' | (string & {});
  transactionType?: PointTransactionType | '';
  changeType?: string;
  comments?: string;
  amount?: number;
  gainAmount?: number;
  lossAmount?: number;
  /** The balance after this entry. */
  redeemableBalance?: number;
  currency?: { id: string; name?: string; unitShort?: string; unitLong?: string; priority?: number };
  fromTier?: PointHistoryTier;
  toTier?: PointHistoryTier;
  transaction?: {
    id: string;
    deleted?: boolean;
    amount?: number;
    paymentAmount?: number;
    discountAmount?: number;
    transactionDate?: string;
    store?: { id: string; namePublic?: string };
    rewards?: {
      id: string;
      amount?: number;
      transactionType?: PointTransactionType;
      bonusBasisLogic?: {
        rewardAmount?: number;
        rewardMultiplier?: number;
        type?: string;
        referenceId?: string;
      };
    }[];
  };
  couponRedeem?: { id: string; title?: string };
  store?: { id?: string; namePublic?: string };
  relatedRewardAccount?: { customerName?: string; logicalId?: string };
}

export interface PointHistoryResponse extends ApiResponse {
  histories?: PointHistoryEntry[];
}

export type CreateRewardBody =
  | { accountId: string; rewardCurrencyId: string; amount: number; transactionType: 'REVOKE' }
  | {
      accountId: string;
      rewardCurrencyId: string;
      amount: number;
      transactionType: 'GIVE';
      targetAccountId: string;
    };

export interface PosModeQuery {
  name: 'QRKey' | 'bypassCode' | 'subscriptionId' | 'productId' | 'contentId';
  value: string;
}

/** Points for a scanned code. */
export interface QrPointsBody {
  QRKey: string;
  accountId: string;
  refreshQRKey: boolean;
  /** Null when the scanned multiplier is no number. */
  multiplier: number | null;
}

/** A gift paid with points at a scanned code. */
export interface QrRedeemBody {
  QRKey: string;
  accountId: string;
  refreshQRKey: boolean;
  redeemAmount: number;
  redeemCurrencyId: string;
  redeemGiftId: string;
}

/** A scanned code that may belong to a retailer which the member has not joined. */
export interface JoiningQrBody {
  allowAccountCreation: true;
  personId: string;
  posModeForOperationType: 'QR_TRANSACTION';
  posModeQuery: PosModeQuery[];
}

export interface PosModeBody {
  accountId: string;
  retailerId?: string;
  storeId?: string;
  posModeForOperationType: 'QR_TRANSACTION' | 'SHOPPING_SUBSCRIPTION' | 'CMS';
  posModeQuery: PosModeQuery[];
}

export type CreateTransactionBody = QrPointsBody | QrRedeemBody | JoiningQrBody | PosModeBody;

export interface RewardGift {
  giftId: string;
  giftName?: string;
  giftMediaURL?: string;
  giftDescription?: string;
  /** The price in points. */
  rewardAmount?: number;
}

export interface RewardListResponse extends ApiResponse {
  redeeming?: { gifts?: RewardGift[] };
}

export interface CurrencyValidation {
  strategy?: 'GIVE_REWARDS' | (string & {});
  textShort?: string;
  /** JSON text with `minimumPerTime`, `maximumPerTime` and `unit`. */
  settingsAsJSON?: string;
}

export interface CurrencyValidationResponse extends ApiResponse {
  validation?: CurrencyValidation[];
}

export interface RewardAccumulation {
  amount?: number;
  date?: string | number;
}

/** Whole numbers, as text or number; absent counts as 0. */
export interface ChargeInfo {
  remainingTransactionsPaymentAmount?: string | number;
  accumulatedTransactionsPaymentAmount?: string | number;
}

export interface ChargeInfoResponse extends ApiResponse {
  info?: ChargeInfo;
}

export interface QrCodeResponse extends ApiResponse {
  qrKey?: string;
}
