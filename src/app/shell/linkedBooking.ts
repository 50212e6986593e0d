import { storeOfCode } from '#/action/session/codeBookings';
import { createQRTransaction, type QRTransactionOptions } from '#/action/session/qrTransaction';
import type { AccountEntry } from '#/core/api/types/session';
import { checkConnection } from '#/core/connectionCheck';
import { Failure } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { switchTabWhenFinishProcessRelatedPoint } from '#/core/navigation/tabs';
import { bookingOf, type ParsedUrl } from '#/core/utils/links';
import { R } from '#/resource/registry';
import { firstAccount } from '#/store/selectors/membership';
import { noteMember } from '#/store/signedInMember';

import type { LinkAccess } from './linkAccess';

type Options = Omit<QRTransactionOptions, 'multiplier' | 'rewardAmount'> & { [name: string]: unknown };

/** A booking that takes points from the member. */
interface Cost {
  options: Options;
  amount: number;
  unit: string;
}

/**
 * What the booking costs the member. Undefined: nothing. Null: it costs points, but the amount cannot be shown. Refuse
 * such a link, because it may be a trick.
 */
function costOf(options: QRTransactionOptions, { retailer }: AccountEntry): Cost | null | undefined {
  const { mode, multiplier, rewardAmount, rewardCurrencyId } = options;
  const currencies = (retailer.currencyRules ?? []).map(({ currency }) => currency);
  const cost = (field: 'multiplier' | 'rewardAmount', written: unknown, unit: string | undefined): Cost | null => {
    const amount = /^-?\d{1,9}$/.test(String(written)) ? Math.abs(Number(written)) : 0;
    return amount > 0 && unit ? { options: { ...options, [field]: amount }, amount, unit } : null;
  };
  switch (mode) {
    case 'REVOKE':
      return cost('multiplier', multiplier, currencies[0]?.unitShort);
    case 'REDEEM':
      return cost('rewardAmount', rewardAmount, currencies.find((one) => one?.id === rewardCurrencyId)?.unitShort);
    case 'TRANSACTION':
      return parseInt(String(multiplier), 10) < 0 ? null : undefined;
    default:
      return undefined;
  }
}

async function whileBusy<Result>({ setBusy }: LinkAccess, work: () => Promise<Result>): Promise<Result | undefined> {
  setBusy(true);
  try {
    return await work();
  } catch (error) {
    Toast.tellFailure(error);
    return undefined;
  } finally {
    setBusy(false);
  }
}

const book = (access: LinkAccess, qrKey: string, options: QRTransactionOptions) =>
  whileBusy(access, async () => {
    await access.store.dispatch(createQRTransaction(qrKey, options));
    switchTabWhenFinishProcessRelatedPoint();
    access.mainScreen()?._restartSessionInfoIfNeed();
  });

/** Anyone can send a link. If it takes points, the member must first agree to the amount and the store. */
async function ask(access: LinkAccess, qrKey: string, { options, amount, unit }: Cost): Promise<void> {
  const isSameMember = noteMember();
  const store = await whileBusy(access, async () => {
    const found = await storeOfCode(qrKey);
    if (!found?.namePublic) throw new Failure('unexpected', 'QR_TRANSACTION_VALIDATION_ERROR');
    return found.namePublic;
  });
  if (!store || !isSameMember()) return;
  const taken = `${amount.toLocaleString('ja-JP')}${unit}`;
  Popup.show({
    title: R.I18n.t('link_takes_points_title', { amount: taken }),
    message: R.I18n.t('link_takes_points', { store }),
    options: [
      { text: R.I18n.t('btn_cancel'), style: 'cancel' },
      { text: R.I18n.t('btn_take_points'), onPress: () => void (isSameMember() && book(access, qrKey, options)) },
    ],
  });
}

/** Makes the booking of a link that contains a store's code. */
export function openBooking(link: ParsedUrl, access: LinkAccess): void {
  const booking = bookingOf(link);
  const account = firstAccount(access.store.getState());
  if (!booking || !account || !checkConnection(access.store)) return;
  const { qrKey, options } = booking;
  if (R.Constants.multiRetailer) {
    // In a chain of several retailers, a code only stands for a visit, whatever else the link says.
    void book(access, qrKey, {});
    return;
  }
  const cost = costOf(options, account);
  if (cost) void ask(access, qrKey, cost);
  else if (cost === undefined) void book(access, qrKey, options);
}
