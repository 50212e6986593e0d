/*
 * Turns one history record into what a history card shows: its kind, its amount, its date and its
 * lines of text. isLoss is the basic decision, by which movedAmount takes the gained or the lost
 * side, and movementLine joins that amount with the unit from unitOf. infoLines tries its
 * explanations in a fixed order and falls back to movementLine, while billLines works
 * independently of it. Texts are translated at the time of the call, so a stored result keeps the
 * language it was made in.
 */
import type { IconName } from '#/resource/iconNames';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

/** One line of an account's point history, stored or as the platform sends it. */
export interface HistoryRecord {
  /** Year, month and day with hyphens, and optionally a space and a time. */
  date: string;
  type?: string;
  transactionType?: string;
  gainAmount?: number;
  /** May be negative. It is shown without its sign. */
  lossAmount?: number;
  redeemableBalance?: number;
  comments?: string;
  currency?: { unitShort?: string; priority?: number } | null;
  transaction?: {
    store?: { namePublic?: string } | null;
    rewards?: readonly { transactionType?: string; amount?: number }[];
    amount?: number;
    discountAmount?: number;
    paymentAmount?: number;
  } | null;
  fromTier?: { name?: string } | null;
  toTier?: { name?: string } | null;
  couponRedeem?: { title?: string } | null;
  store?: { namePublic?: string } | null;
  relatedRewardAccount?: { customerName?: string; logicalId?: string } | null;
}

/**
 * A type that is not listed here counts as a gain, so a new kind of loss has to be added for its
 * lost amount to show.
 */
const LOSSES = ['REVOKE', 'EXPIRATION', 'REDEEM', 'GIVE'];

/** Whether points were lost. A purchase never counts as a loss, even if it was revoked. */
export function isLoss({ transaction, transactionType = '' }: HistoryRecord): boolean {
  // Null and undefined both mean no purchase, but an empty transaction object counts as one.
  return !transaction && LOSSES.includes(transactionType);
}

export const lostAmount = ({ lossAmount = 0 }: HistoryRecord) => Math.abs(lossAmount);

/**
 * With a gain of 7 and a loss of -40, a REDEEM without a transaction moves 40, and with one it
 * moves 7.
 */
export const movedAmount = (record: HistoryRecord) => (isLoss(record) ? lostAmount(record) : (record.gainAmount ?? 0));

export function unitOf({ currency }: HistoryRecord): string {
  // The layout switch replaces the record's own unit with one translated unit, whatever the
  // currency.
  return R.Layout.useDisplayNameUnit ? R.I18n.t('point_history_unit_short') : (currency?.unitShort ?? '');
}

/** Whether the currency counts visits or the like, not points. */
export function isScoreHistory(currency: HistoryRecord['currency']): boolean {
  const { customScoreHistoryPriority, rewardBalanceCurrencyIndex } = R.Constants;
  const priority = currency?.priority;
  // A custom priority replaces the rule below entirely, including the exception for the main
  // currency.
  if (typeof customScoreHistoryPriority === 'number') return priority === customScoreHistoryPriority;
  // Priorities start at 1 and the index at 0, hence the + 1: with index 1 only priority 3 counts.
  // Without a currency the priority is undefined and the result is false.
  return (priority === 2 || priority === 3) && priority !== rewardBalanceCurrencyIndex + 1;
}

export type HistoryCard = 'tier' | 'movement' | 'exchange';

/**
 * The order matters: a transaction type decides first, even on a tier movement. A reward movement
 * without a lossAmount is treated as losing 0 and becomes 'movement', while -5 gives 'exchange'.
 */
export function cardOf({ transactionType, type, lossAmount = 0 }: HistoryRecord): HistoryCard {
  if (transactionType) return 'movement';
  if (type === 'TIER_MOVEMENT') return 'tier';
  return type === 'REWARD_MOVEMENT' && lossAmount === 0 ? 'movement' : 'exchange';
}

/** The year, the day, and the time if the date has one. */
export function threeLineDate(date: string): string {
  const [day = '', time = ''] = date.split(' ');
  const [year = '', month = '', dayOfMonth = ''] = day.split('-');
  // Padding makes 2024-1-5 and 2024-01-05 give the same text.
  const monthDay = R.I18n.t('month_day', { month: month.padStart(2, '0'), day: dayOfMonth.padStart(2, '0') });
  // Polish puts the day before the year and adds no word for "year".
  if (R.I18n.currentLocale() === 'pl-PL') return [monthDay, year, time].join('\n');
  return [year + R.I18n.t('year'), monthDay, time].join('\n');
}

/** The label above a lost amount. */
export function getRevokedText(transactionType?: string): string {
  switch (transactionType) {
    case 'REVOKE':
      return R.I18n.t('revoked');
    case 'EXPIRATION':
      return R.I18n.t('expired');
    case 'REDEEM':
      return R.I18n.t('coupon_exchange');
    // Also covers GIVE and a missing type.
    default:
      return R.I18n.t('used');
  }
}

export interface InfoLine {
  icon?: keyof typeof IconName;
  text: string;
}

function movementLine(record: HistoryRecord): InfoLine {
  const { transactionType } = record;
  const amount = `${movedAmount(record)} ${unitOf(record)}`;
  if (transactionType === 'EXPIRATION') return { icon: 'ic_expiration', text: `${R.I18n.t('expire_point')} ${amount}` };
  // The cast only satisfies the compiler. A new transaction type needs a translation under its own
  // name.
  const label = transactionType ? R.I18n.t(transactionType as LocaleKey) : R.I18n.t('earned');
  return { icon: transactionType === 'REVOKE' ? 'ic_revoke' : 'ic_gift', text: `${label} ${amount}` };
}

function presentLine({ transactionType, comments, relatedRewardAccount }: HistoryRecord): InfoLine[] {
  // The comment replaces the generated sentence. With neither a comment nor a related account
  // there is no line.
  if (comments) return [{ icon: 'ic_tip', text: comments }];
  if (!relatedRewardAccount) return [];
  const { customerName: name = '', logicalId: id = '' } = relatedRewardAccount;
  const key = transactionType === 'GIVE' ? 'point_history_give_des' : 'point_history_receive_des';
  return [{ icon: 'ic_tip', text: R.I18n.t(key, { name, id }) }];
}

/** Where the points came from or went. */
export function infoLines(record: HistoryRecord): InfoLine[] {
  const { transaction, transactionType, couponRedeem, store, comments } = record;
  // A named store of the purchase is the whole answer, so amount and comments are left out. An
  // empty name falls through to the checks below.
  if (transaction?.store?.namePublic) return [{ icon: 'ic_marker', text: transaction.store.namePublic }];
  if (transactionType === 'REDEEM' && couponRedeem) {
    return [{ icon: 'ic_description', text: R.I18n.t('used_coupon_redeem', { value: couponRedeem.title ?? '' }) }];
  }
  if (transactionType === 'GIVE' || transactionType === 'RECEIVE') return presentLine(record);
  const lines = [movementLine(record)];
  if ((transactionType === 'REVOKE' || transactionType === 'GRANT') && store?.namePublic) {
    // The store goes first and the comment last, so a REVOKE with both has three lines.
    lines.unshift({ icon: 'ic_marker', text: store.namePublic });
  }
  if (comments) lines.push({ text: comments });
  return lines;
}

/** Price, discount and payment of a purchase. Empty if no bill is to be shown. */
export function billLines({ transaction, transactionType, couponRedeem }: HistoryRecord): InfoLine[] {
  // Both parts are needed: a REDEEM without a coupon still gets its bill.
  const isExchange = transactionType === 'REDEEM' && couponRedeem;
  if (!transaction || !R.Constants.showTransactionBillInfo || isExchange) return [];
  const suffix = R.I18n.lookup('amount_suffix') ?? '';
  // Missing amounts show as 0, so a bill has three lines even for a purchase without a discount.
  const { amount = 0, discountAmount = 0, paymentAmount = 0 } = transaction;
  return [
    { icon: 'ic_bill', text: `${amount}${suffix} ` },
    { icon: 'ic_bill_exchange', text: `${discountAmount}${suffix}` },
    { icon: 'ic_bill_total', text: `${paymentAmount}${suffix} ` },
  ];
}
