import { StyleSheet } from 'react-native';

import type { Purchase } from '#/core/api/types/shopping';
import { R } from '#/resource/registry';
import { LongList } from '#/uikit/lists/LongList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { FailedView } from '#/uikit/page/FailedView';
import { Page } from '#/uikit/page/Page';
import { Spinner } from '#/uikit/progress/Spinner';

import { PurchaseRow } from './PurchaseRow';
import { usePurchases } from './usePurchases';

const keyOf = ({ id }: Purchase) => id;
const renderRow = (purchase: Purchase) => <PurchaseRow purchase={purchase} />;

/** What the member has bought and received, the last order first. */
export function PurchaseHistoryScreen() {
  const { purchases, isFetching, failure, open, refresh } = usePurchases();
  const empty = () => {
    if (isFetching) return <Spinner style={styles.fill} />;
    if (failure) return <FailedView text={failure} onRetry={open} />;
    const text = R.I18n.t('empty_purchase_history') + R.I18n.t('pull_request_when_empty');
    return <EmptyView icon={R.IconName.ic_history_subscription} text={text} />;
  };
  return (
    <Page title={R.I18n.t('purchase_history')}>
      <LongList
        rows={purchases}
        keyOf={keyOf}
        renderRow={renderRow}
        empty={empty()}
        refreshing={isFetching && purchases.length > 0}
        onRefresh={refresh}
        contentContainerStyle={styles.list}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingVertical: 16 },
});
