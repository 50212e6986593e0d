import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';

import { clearCart } from '#/action/shopping/shippingActions';
import { useConnectionCheck } from '#/app/gate/shell';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { RouteName, Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { UserSaveLastOnlineShoppingHeadersAction } from '#/store/actionTypes';
import type { ShoppingWebHeaders } from '#/store/memberRecords';
import { LoadingView } from '#/uikit/progress/LoadingView';

import { clearHandOver, closeOrder } from './handOver';
import { orderSwitch } from './orderSwitch';
import { QuestionCard } from './QuestionCard';

export interface Order {
  /** Whose cart it fills; empty for a member whom the store's retailer does not know. */
  accountId: string;
  /** Answers the arguments with which the page was opened. */
  open: () => ShoppingWebHeaders | undefined;
}

interface OrderKind {
  tag: string | undefined;
  /** What the member reads before the order in the other tab is given up. */
  question: string;
  /** The ordering page of the other kind. */
  other: [tab: 'TAKEOUT' | 'DELIVERY', page: RouteName];
}

/**
 * Opens ordering pages of one kind. An order of the other kind is given up first, with the member's consent; when the
 * platform does not empty its cart, all stays as it is.
 */
export function useOrderOpening({ tag, question, other }: OrderKind) {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const store = useAppStore();
  const isConnected = useConnectionCheck();
  const [asked, setAsked] = useState<Order>();
  const [isOpening, setOpening] = useState(false);
  const isBusy = useRef(false);

  const open = async (
    order: Order,
    { clearsCart, closesOther = false }: { clearsCart: boolean; closesOther?: boolean },
  ) => {
    if (isBusy.current) return;
    isBusy.current = true;
    setOpening(clearsCart);
    try {
      if (clearsCart && order.accountId) await store.dispatch(clearCart(order.accountId));
      if (closesOther) closeOrder(navigation, ...other);
      clearHandOver(navigation);
      const lastOnlineShoppingHeaders = order.open();
      if (lastOnlineShoppingHeaders) {
        store.dispatch(UserSaveLastOnlineShoppingHeadersAction.of({ lastOnlineShoppingHeaders }));
      }
    } catch (error) {
      Toast.show({ message: ErrorMessageFactory.get(error) });
    } finally {
      isBusy.current = false;
      setOpening(false);
    }
  };

  const latest = useRef(open);
  latest.current = open;
  const choose = useCallback(
    (order: Order) => {
      const { asks, clearsCart } = orderSwitch(store.getState().user.lastOnlineShoppingHeaders, tag);
      if (asks) setAsked(order);
      else if (isConnected()) void latest.current(order, { clearsCart });
      else clearHandOver(navigation);
    },
    [store, tag, isConnected, navigation],
  );

  const answer = (agrees: boolean) => () => {
    setAsked(undefined);
    if (agrees && asked && isConnected()) void open(asked, { clearsCart: true, closesOther: true });
    else clearHandOver(navigation);
  };
  const view = (
    <>
      {isOpening && <LoadingView />}
      <QuestionCard
        visible={asked !== undefined}
        message={question}
        icon={R.IconName.ic_alert}
        stay={{ title: R.I18n.t('not_move'), onPress: answer(false) }}
        go={{ title: R.I18n.t('move'), onPress: answer(true) }}
      />
    </>
  );
  return { choose, view };
}
