import { useCallback } from 'react';

import { ownReason } from '#/action/bookings';
import { bookCardUse, type BookedUse } from '#/action/subscriptions/cardUse';
import type { Answer } from '#/core/askUntilKnown';
import { useConnectionCheck } from '#/core/connectionCheck';
import { nameOfError } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import type { SubscriptionRecord } from '#/store/slices/subscription';

/** The text that tells why there is no card to show at the till. It may be empty. */
function problemOf(answer: Answer<BookedUse>): LocaleKey | undefined {
  if (answer.kind === 'done') return undefined;
  if (answer.kind === 'unknown') return 'member_card_use_unknown';
  const refusal = 'TRANSACTION_POS_MODE_VALIDATION_ERROR';
  return nameOfError(answer.error) === refusal ? refusal : (ownReason(answer.error) ?? 'UNSPECIFIED_ERROR');
}

/** Books the use of a card. If that fails, the member is told why, and the result is undefined. */
export function useCardBooking() {
  const dispatch = useAppDispatch();
  const isOnline = useConnectionCheck();
  return useCallback(
    async (used: SubscriptionRecord, productId?: string, storeId?: string): Promise<BookedUse | undefined> => {
      if (!isOnline()) return undefined;
      const answer = await dispatch(bookCardUse(used, productId, storeId));
      const problem = problemOf(answer);
      const message = problem && R.I18n.t(problem);
      if (message) Popup.show({ title: used.product?.title, message, options: [{ text: 'OK' }] });
      return answer.kind === 'done' ? answer.result : undefined;
    },
    [dispatch, isOnline],
  );
}
