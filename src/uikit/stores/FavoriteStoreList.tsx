/*
 * Turns the favourite stores into rows, filtered and marked by `favoriteRows` when the member
 * wants to order, and hands them to `FetchedList` with a footer and an empty view. A press goes
 * from a row through `useRowLock` to `onItemClicked`, and the id that holds the lock comes back
 * into `renderRow` to set the spinner and disable the rows. The login, the edition's layout and
 * the order mode together decide between the invitation and the message for an empty list.
 */
import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { type FavoriteRow, favoriteRows, type ListedFavorite } from './favoriteRows';
import { SimpleStoreItemView } from './SimpleStoreItemView';
import { useRowLock } from './useRowLock';

export interface FavoriteStoreListProps<Store> {
  favoriteStores: readonly Store[];
  /** All rows ignore presses until `done` is called, so call it after a failure too. */
  onItemClicked: (store: Store, done: () => void) => void;
  /** The fetch that brings the stores. */
  query: Fetch;
  /** Called when the member has pulled the list down. */
  onRefresh?: () => void;
  isLoggedIn?: boolean;
  /** Shows the invitation to choose favourites below the list, if the edition has one. */
  showDescription?: boolean;
  /** For members who want to order: shows only stores that take orders. */
  checkOutOfService?: boolean;
}

/**
 * Joins account and store id, so stores with the same id under different accounts still have
 * different keys.
 */
const keyOf = ({ store }: FavoriteRow<ListedFavorite>) => `${store.accountId} ${store.id}`;

function Invitation({ hasLine }: { hasLine: boolean }) {
  const text = [styles.invitationText, { fontFamily: R.Fonts.bold }];
  // The primary colour steps in only if the edition leaves this colour undefined.
  const { suggestCheckInStoreText = R.Colors.primary } = R.Colors;
  return (
    <View>
      {hasLine && <Separator />}
      <View style={[styles.invitation, { gap: R.Dimens.MARGIN_LARGE, padding: R.Dimens.PADDING_LARGE }]}>
        <AppText style={text} text={R.I18n.t('suggest_favorite_store')} />
        <AppText style={[text, { color: suggestCheckInStoreText }]} text={R.I18n.t('sugesst_check_in_store')} />
        <Icon name={R.IconName.ic_store_favorite} size={80} color="#808080" />
      </View>
    </View>
  );
}

const Separator = () => <View style={[styles.separator, { backgroundColor: R.Colors.searchRetailerLine }]} />;

/** The member's favourite stores. */
export function FavoriteStoreList<Store extends ListedFavorite>(props: FavoriteStoreListProps<Store>) {
  const { favoriteStores, query, onRefresh, isLoggedIn, showDescription, checkOutOfService = false } = props;
  const { lockedBy, press } = useRowLock(props.onItemClicked);
  // Kept while the stores and the mode are the same, so a change of the lock alone does not filter
  // the list again.
  const rows = useMemo(() => favoriteRows(favoriteStores, checkOutOfService), [favoriteStores, checkOutOfService]);

  // A line stands above each row except the first: three rows have two lines between them, and the
  // footer adds the closing one. `lockedBy` must stay among the dependencies, or rows would be
  // drawn with an old spinner and disabled state.
  const renderRow = useCallback(
    ({ store, outOfService }: FavoriteRow<Store>, index: number) => (
      <>
        {index > 0 && <Separator />}
        <SimpleStoreItemView
          index={index}
          data={store}
          onItemClicked={press}
          loading={lockedBy === store.id}
          disabled={lockedBy !== ''}
          outOfService={outOfService}
        />
      </>
    ),
    [lockedBy, press],
  );

  // The order mode never invites, whatever the layout says, so an empty list then shows its
  // message to members who are logged in.
  const invites = R.Layout.showFooterDescriptionFavoriteStoreView && !checkOutOfService;
  const isEmpty = rows.length === 0;
  // The invitation needs all three conditions, and has a line above it only if there are rows.
  // Without the invitation, rows end with a line and an empty list has no footer.
  const footer =
    invites && showDescription && isLoggedIn ? <Invitation hasLine={!isEmpty} /> : isEmpty ? undefined : <Separator />;
  const emptyText = checkOutOfService ? 'search_map_takeout_favorite_stores_empty' : 'favorite_store_not_found';
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.storesAreaBackground }]}>
      <FetchedList
        query={query}
        rows={rows}
        keyOf={keyOf}
        renderRow={renderRow}
        onRefresh={onRefresh}
        footer={footer}
        contentContainerStyle={isEmpty && styles.centred}
        empty={
          isLoggedIn && !invites ? (
            <EmptyView
              icon={R.IconName.ic_store_favorite}
              color={R.Colors.dark_grey}
              text={R.I18n.t(emptyText)}
              style={styles.empty}
            />
          ) : undefined
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  centred: { justifyContent: 'center' },
  empty: { minHeight: 300 },
  separator: { height: StyleSheet.hairlineWidth, width: '100%' },
  invitation: { alignItems: 'center' },
  invitationText: { color: 'black', fontSize: 24, textAlign: 'center' },
});
