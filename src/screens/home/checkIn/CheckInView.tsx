import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { createCMSTransaction, fetchCMSContent } from '#/action/cms/cmsActions';
import type { HomeTabProps } from '#/app/gate/shell';
import type { CmsContentItem } from '#/core/api/types/cms';
import { reasonOf } from '#/core/failure';
import { getLogger } from '#/core/log/AppLogger';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';
import { LongList } from '#/uikit/lists/LongList';
import { EmptyView } from '#/uikit/page/EmptyView';

import { CheckInTile } from './CheckInTile';
import { GiftPopup } from './GiftPopup';

/** Two contents side by side; an odd last one stands alone. */
export function divideData(items: readonly CmsContentItem[], sectionKey: string): CmsContentItem[][] {
  const ofSection = items.filter((item) => item.sectionKey === sectionKey);
  return Array.from({ length: Math.ceil(ofSection.length / 2) }, (_, row) => ofSection.slice(2 * row, 2 * row + 2));
}

/** Articles that members earn points by reading. */
export function CheckInView({ screenProps: { ninjaCallback } }: { screenProps: HomeTabProps }) {
  const { dispatch, getState } = useStore() as AppStore;
  const { cmsSectionKey } = R.Constants;
  const [contents, setContents] = useState(() => getState().cms.data);
  const rows = useMemo(() => divideData(contents, cmsSectionKey), [contents, cmsSectionKey]);
  const [refreshing, setRefreshing] = useState(false);
  const [hasGift, setGift] = useState(false);
  const isOpen = useRef(true);

  const isOffline = useCallback(() => {
    const { isConnected } = getState().connection;
    if (!isConnected) ninjaCallback('error_no_internet_connection');
    return !isConnected;
  }, [getState, ninjaCallback]);
  const load = useCallback(async () => {
    if (isOffline()) return;
    // What is shown stays when no answer comes.
    const answer = await dispatch(fetchCMSContent(cmsSectionKey, null)).catch(() => undefined);
    if (answer) setContents(answer.data.data);
  }, [dispatch, isOffline, cmsSectionKey]);
  const refresh = async () => {
    setRefreshing(true);
    await load();
    setRefreshing(false);
  };
  useEffect(() => {
    isOpen.current = true;
    void load();
    return () => {
      isOpen.current = false;
    };
  }, [load]);

  /** True when there was a connection to book it over. */
  const checkIn = useCallback(
    async (item: CmsContentItem) => {
      if (isOffline()) return false;
      try {
        const { status } = await dispatch(createCMSTransaction(item.id));
        if (status === 0 && isOpen.current) setGift(true);
        else getLogger().debug('The article earned no points', status);
      } catch (error) {
        getLogger().debug('The article earned no points', reasonOf(error));
      }
      return true;
    },
    [dispatch, isOffline],
  );

  const { MAX_WIDTH, PADDING_MEDIUM } = R.Dimens;
  const side = Math.round((MAX_WIDTH - 3 * PADDING_MEDIUM) / 2);
  const gap = (MAX_WIDTH - 2 * side) / 3;
  const renderRow = useCallback(
    (row: readonly CmsContentItem[]) => (
      <View style={[styles.row, { gap, paddingBottom: gap, paddingHorizontal: gap }]}>
        {row.map((item) => (
          <CheckInTile key={item.id} item={item} side={side} onPress={checkIn} />
        ))}
      </View>
    ),
    [checkIn, gap, side],
  );
  return (
    <View style={styles.page}>
      <LongList
        rows={rows}
        keyOf={([first]) => first?.id ?? ''}
        renderRow={renderRow}
        onRefresh={() => void refresh()}
        refreshing={refreshing}
        contentContainerStyle={rows.length > 0 ? { paddingTop: gap } : undefined}
        empty={
          <EmptyView
            icon={R.IconName.ic_cms_gift}
            text={R.I18n.t('check_in_cms_empty')}
            style={{ backgroundColor: R.Colors.background }}
          />
        }
      />
      <GiftPopup isShown={hasGift} onClose={() => setGift(false)} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: 'white', flex: 1 }, row: { flexDirection: 'row' } });
