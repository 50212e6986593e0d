import { dateText, flag, jsonText, listOf, needed, number, only, record, text, type Typed, word } from './readers';
import { answer, listAnswer } from './response';

export type PointTransactionType =
  'EARN' | 'BONUS' | 'GIFT' | 'GRANT' | 'REVOKE' | 'EXPIRATION' | 'REDEEM' | 'GIVE' | 'RECEIVE';

const pointHistoryTier = record({
  id: needed(text),
  name: text,
  relativeOrder: number,
  status: text,
  iconURL: text,
  internalName: text,
});

/** One line of an account's point history. */
const pointHistoryEntry = record({
  /** YYYY-MM-DD HH:mm, sorted as text. */
  date: needed(dateText),
  type: word<'REWARD_MOVEMENT' | 'TIER_MOVEMENT'>(),
  transactionType: word<PointTransactionType>(),
  changeType: text,
  comments: text,
  amount: number,
  gainAmount: number,
  lossAmount: number,
  /** The balance after this entry. */
  redeemableBalance: number,
  currency: record({ id: needed(text), name: text, unitShort: text, unitLong: text, priority: number }),
  fromTier: pointHistoryTier,
  toTier: pointHistoryTier,
  transaction: record({
    id: needed(text),
    deleted: flag,
    amount: number,
    paymentAmount: number,
    discountAmount: number,
    transactionDate: dateText,
    store: record({ id: needed(text), namePublic: text }),
    rewards: listOf(
      record({
        id: needed(text),
        amount: number,
        transactionType: word<PointTransactionType>(),
        bonusBasisLogic: record({ rewardAmount: number, rewardMultiplier: number, type: text, referenceId: text }),
      }),
    ),
  }),
  couponRedeem: record({ id: needed(text), title: text }),
  store: record({ id: text, namePublic: text }),
  relatedRewardAccount: record({ customerName: text, logicalId: text }),
});
export type PointHistoryEntry = Typed<typeof pointHistoryEntry>;

export const pointHistory = listAnswer(pointHistoryEntry, 'histories');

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
  /** Null if the scanned multiplier is not a number. */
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

const rewardGift = record({
  giftId: needed(text),
  giftName: text,
  giftMediaURL: text,
  giftDescription: text,
  /** The price in points. */
  rewardAmount: number,
});
export type RewardGift = Typed<typeof rewardGift>;

export const rewardList = answer({ redeeming: record({ gifts: listOf(rewardGift) }) });

const currencyValidation = record({
  strategy: word<'GIVE_REWARDS'>(),
  textShort: text,
  /** JSON text with `minimumPerTime`, `maximumPerTime` and `unit`. */
  settingsAsJSON: jsonText,
});

export const currencyValidations = listAnswer(currencyValidation, 'validation');

export const rewardAccumulation = record({ amount: number, date: only('string', 'number') });
export type RewardAccumulation = Typed<typeof rewardAccumulation>;

/** Whole numbers, as text or number; absent counts as 0. */
const chargeInfo = record({
  remainingTransactionsPaymentAmount: only('string', 'number'),
  accumulatedTransactionsPaymentAmount: only('string', 'number'),
});
export type ChargeInfo = Typed<typeof chargeInfo>;

export const chargeInfoAnswer = answer({ info: chargeInfo });
export const memberCode = answer({ qrKey: text });
