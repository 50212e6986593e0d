import { useCallback, useEffect, useRef, useState } from 'react';

import { fetchPurchaseHistory } from '#/action/session/history';
import { fetchCategories } from '#/action/subscriptions/subscriptionActions';
import type { Purchase } from '#/core/api/types/shopping';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { LongList } from '#/uikit/lists/LongList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';

import { PurchaseRow } from './PurchaseRow';

/** What cannot be fetched leaves the list as it was. */
function useRefresh() {
  const dispatch = useAppDispatch();
  const [refreshing, setRefreshing] = useState(false);
  const isOpen = useRef(false);
  const refresh = useCallback(async () => {
    if (!isOpen.current) return;
    setRefreshing(true);
    // The action has logged it.
    await dispatch(fetchPurchaseHistory()).catch(() => undefined);
    if (isOpen.current) setRefreshing(false);
  }, [dispatch]);
  useEffect(() => {
    isOpen.current = true;
    dispatch(fetchCategories(R.Constants.productCategoryShoppingType)).then(refresh, () => undefined);
    return () => {
      isOpen.current = false;
    };
  }, [dispatch, refresh]);
  return { refreshing, refresh };
}

const keyOf = ({ id }: Purchase) => id;
const renderRow = (purchase: Purchase) => <PurchaseRow purchase={purchase} />;

/** What the member has bought and received, the last order first. */
export function PurchaseHistoryScreen() {
  const purchases = useAppSelector(({ user }) => user.purchaseHistory);
  const { refreshing, refresh } = useRefresh();
  return (
    <Page title={R.I18n.t('purchase_history')}>
      <LongList
        rows={purchases}
        keyOf={keyOf}
        renderRow={renderRow}
        empty={
          <EmptyView
            icon={R.IconName.ic_history_subscription}
            text={R.I18n.t('empty_purchase_history') + R.I18n.t('pull_request_when_empty')}
          />
        }
        refreshing={refreshing}
        onRefresh={() => void refresh()}
        contentContainerStyle={{ paddingVertical: 16 }}
      />
    </Page>
  );
}
