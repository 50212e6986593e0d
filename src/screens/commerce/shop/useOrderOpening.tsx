import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';

import { clearCart } from '#/action/shopping/shippingActions';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { RouteName, Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { UserSaveLastOnlineShoppingHeadersAction } from '#/store/actionTypes';
import type { ShoppingWebHeaders } from '#/store/memberRecords';
import { LoadingView } from '#/uikit/progress/LoadingView';

import { clearHandOver, closeShopOrder } from './handOver';
import { orderSwitch } from './orderSwitch';
import { QuestionCard } from './QuestionCard';

export interface Order {
  /** The account whose cart it fills. Empty if the member has none with the store's retailer. */
  accountId: string;
  /** Opens the ordering page and returns the headers that it got. */
  open: () => ShoppingWebHeaders | undefined;
}

interface OrderKind {
  tag: string | undefined;
  /** Shown before the order in the other tab is given up. */
  question: string;
  /** The ordering page of the other kind. */
  other: [tab: 'TAKEOUT' | 'DELIVERY', page: RouteName];
}

/**
 * Opens ordering pages of one kind. If the member has begun an order of the other kind, the app asks whether to give it
 * up, empties the cart and closes that order. If the cart cannot be emptied, everything stays as it is.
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
      if (closesOther) closeShopOrder(navigation, ...other);
      clearHandOver(navigation);
      const lastOnlineShoppingHeaders = order.open();
      if (lastOnlineShoppingHeaders) {
        store.dispatch(UserSaveLastOnlineShoppingHeadersAction.of({ lastOnlineShoppingHeaders }));
      }
    } catch (error) {
      Toast.tellFailure(error);
    } finally {
      isBusy.current = false;
      setOpening(false);
    }
  };

  // `choose` must not change: rows of lists and effects depend on it.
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
