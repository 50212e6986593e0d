import { useCallback } from 'react';

import { useConnectionCheck } from '#/app/gate/shell';
import type { Answer } from '#/core/askUntilKnown';
import { nameOfError } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { R } from '#/resource/registry';
import type { SubscriptionRecord } from '#/store/slices/subscription';

import { bookCardUse, type BookedUse } from './cardUse';

function textOf({ kind, error }: Exclude<Answer<unknown>, { kind: 'done' }>): string {
  if (kind === 'unknown') return R.I18n.t('member_card_use_unknown');
  const refusal = 'TRANSACTION_POS_MODE_VALIDATION_ERROR';
  return R.I18n.t(nameOfError(error) === refusal ? refusal : 'UNSPECIFIED_ERROR');
}

/** Books the use of a card and tells the member why it did not work; nothing comes back then. */
export function useCardBooking() {
  const dispatch = useAppDispatch();
  const isOnline = useConnectionCheck();
  return useCallback(
    async (used: SubscriptionRecord, productId?: string, storeId?: string): Promise<BookedUse | undefined> => {
      if (!isOnline()) return undefined;
      const answer = await dispatch(bookCardUse(used, productId, storeId));
      if (answer.kind === 'done') return answer.result;
      Popup.show({ title: '', message: textOf(answer), options: [{ text: 'OK' }] });
      return undefined;
    },
    [dispatch, isOnline],
  );
}
