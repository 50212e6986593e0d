/*
 * Shows articles in rows of two and records a check-in when one is touched. The rows come from the
 * stored contents until the query delivers fresh ones. Each tile awaits the check-in callback,
 * whose boolean decides how soon the article opens, while a successful check-in also raises the
 * gift popup. Failures of a check-in are only logged.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { createCMSTransaction, fetchCMSContentOrThrow } from '#/action/cms/cmsActions';
import type { CmsContentItem } from '#/core/api/types/cms';
import { useConnectionCheck } from '#/core/connectionCheck';
import { reasonOf } from '#/core/failure';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppStore } from '#/core/hooks/useAppStore';
import { getLogger } from '#/core/log/AppLogger';
import { pairsOf } from '#/core/utils/list';
import { R } from '#/resource/registry';
import { useAppQuery } from '#/store/queries';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';

import { CheckInTile } from './CheckInTile';
import { GiftPopup } from './GiftPopup';

/** The section's contents in rows of two. */
export function divideData(items: readonly CmsContentItem[], sectionKey: string): CmsContentItem[][] {
  // Filtering comes before pairing, so contents of other sections leave no holes in the rows.
  return pairsOf(items.filter((item) => item.sectionKey === sectionKey));
}

/** The articles from the state. Once the platform's have arrived, these replace them. */
function useArticles() {
  const { dispatch, getState } = useAppStore();
  const { cmsSectionKey } = R.Constants;
  // The initialiser reads the store once and does not subscribe, so later changes to the stored
  // contents do not reach this page except through the query.
  const [stored] = useState(() => getState().cms.data);
  const query = useAppQuery({
    queryKey: ['articles', cmsSectionKey],
    queryFn: async () => (await dispatch(fetchCMSContentOrThrow(cmsSectionKey, null))).data.data,
    // No cache is needed: the state keeps the articles for the next visit.
    gcTime: 0,
  });
  // The default applies only while the query has no data. An empty fetched list still replaces the
  // stored articles.
  const { data: contents = stored } = query;
  return { rows: useMemo(() => divideData(contents, cmsSectionKey), [contents, cmsSectionKey]), query };
}

/** Articles that earn points when members read them. */
export function CheckInView() {
  const dispatch = useAppDispatch();
  const checkConnection = useConnectionCheck();
  const { rows, query } = useArticles();
  const [hasGift, setGift] = useState(false);
  // Checks the connection as soon as the page opens. `void` drops the result, which React would
  // otherwise take for a cleanup.
  useEffect(() => void checkConnection(), [checkConnection]);

  /** Returns false if it was not tried because the phone is offline. */
  const checkIn = useCallback(
    async (item: CmsContentItem) => {
      if (!checkConnection()) return false;
      try {
        const { status } = await dispatch(createCMSTransaction(item.id));
        // Only status 0 counts as points earned; any other status is logged without a popup.
        if (status === 0) setGift(true);
        else getLogger().debug('The article earned no points', status);
      } catch (error) {
        getLogger().debug('The article earned no points', reasonOf(error));
      }
      // Reached after a refusal or an error too, because the attempt was made and the article
      // should open regardless.
      return true;
    },
    [dispatch, checkConnection],
  );

  const { MAX_WIDTH, PADDING_MEDIUM } = R.Dimens;
  // The side is rounded first and the gap then takes up the remainder, so two sides and three gaps
  // fill the width exactly. With a width of 375 and a padding of 16, the side is 163.5 rounded to
  // 164 and the gap is 47 / 3, about 15.7.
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
      <FetchedList
        query={query}
        rows={rows}
        keyOf={([first]) => first?.id ?? ''}
        renderRow={renderRow}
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
