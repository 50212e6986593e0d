/*
 * Lists the member's orders, one `PurchaseRow` for each. The rows and the query are passed on
 * separately, so the list can show stored orders while a fetch is still running.
 */
import { StyleSheet } from 'react-native';

import type { Purchase } from '#/core/api/types/shopping';
import { R } from '#/resource/registry';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';

import { PurchaseRow } from './PurchaseRow';
import { usePurchases } from './usePurchases';

/**
 * The key and row functions stand outside the component, so the list gets the same ones at each
 * render.
 */
const keyOf = ({ id }: Purchase) => id;
const renderRow = (purchase: Purchase) => <PurchaseRow purchase={purchase} />;

/** The member's orders, the newest first. */
export function PurchaseHistoryScreen() {
  const { purchases, query } = usePurchases();
  const text = R.I18n.t('empty_purchase_history') + R.I18n.t('pull_request_when_empty');
  return (
    <Page title={R.I18n.t('purchase_history')}>
      <FetchedList
        query={query}
        rows={purchases}
        keyOf={keyOf}
        renderRow={renderRow}
        empty={<EmptyView icon={R.IconName.ic_history_subscription} text={text} />}
        contentContainerStyle={styles.list}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ list: { paddingVertical: 16 } });
