import { useState } from 'react';

import { type bookings, showNews } from '#/action/bookings';
import type { Booked } from '#/core/bookings/notes';
import { Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { R } from '#/resource/registry';

interface Payment<What extends Booked> {
  payments: Pick<ReturnType<typeof bookings.of<What>>, 'visit' | 'pay' | 'leave'>;
  what: What;
  /** Closes the payment page when it must not load again, such as after a payment that went through. */
  close: () => void;
}

/** The last payment may still go through. Asks whether the member pays again anyway. */
const confirmPayment = (): Promise<boolean> =>
  new Promise((resolve) => {
    const isShown = Popup.show({
      message: R.I18n.t('payment_unsure'),
      options: [
        { text: R.I18n.t('booking_wait'), style: 'cancel', onPress: () => resolve(false) },
        { text: R.I18n.t('booking_pay_again'), onPress: () => resolve(true) },
      ],
      _onDismiss: () => resolve(false),
    });
    if (!isShown) resolve(false);
  });

/**
 * For payments on the chain's web pages, which may never report the result. Before such a page loads or reloads, the
 * app asks the platform what became of the last payment.
 */
export function usePaymentPage() {
  const [isChecking, setChecking] = useState(false);

  /** Returns what the page's route needs, or undefined if the member does not pay now. They already know why. */
  const enter = async <What extends Booked>({ payments, what, close }: Payment<What>) => {
    let isOpen = true;
    let mayHavePaid = false;
    const leave = async (isTold: boolean) => {
      if (!isOpen) return;
      isOpen = false;
      // The payment may have been sent in the last moment.
      if (mayHavePaid && !isTold) await payments.pay(what);
      await payments.leave(what, isTold);
    };
    const mayPay = async (isSure = false): Promise<boolean> => {
      const visit = await payments.visit(what, isSure);
      if (visit.kind === 'unsure') return (await confirmPayment()) && mayPay(true);
      if (visit.kind === 'refused') Toast.tellFailure(visit.error);
      if (visit.kind === 'booked') await showNews(visit);
      return visit.kind === 'free';
    };
    const mayPayAgain = async () => {
      const isFree = await mayPay();
      if (isOpen && !isFree) close();
      // The member left during the check, which has noted a new visit. End that one too.
      if (!isOpen && isFree) void payments.leave(what, false);
      return isFree;
    };

    setChecking(true);
    const isFree = await mayPay().finally(() => setChecking(false));
    if (!isFree) return undefined;
    let asking: Promise<boolean> | undefined;
    return {
      /** Call it when the page has reported the result or the member has cancelled there. */
      end: () => void leave(true),
      route: {
        mayLoad: () =>
          (asking ??= mayPayAgain().finally(() => {
            asking = undefined;
          })),
        onAct: () => {
          mayHavePaid = true;
          void payments.pay(what);
        },
        onLeave: () => void leave(false),
      },
    };
  };
  return { isChecking, enter };
}
