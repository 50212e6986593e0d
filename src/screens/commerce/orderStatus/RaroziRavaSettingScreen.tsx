/*
 * Fetches the member's order of tongs and shows its state as texts, a picture and a label. The
 * screen owns the query, the spinner and the failure popup, while `RaroziRavaStatusView` draws
 * from the order alone, so the gallery can show it without a request. The wording comes from
 * `statusTexts`.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { apiError } from '#/action/actionUtils';
import { requireConnection } from '#/core/connectionCheck';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import { Panel } from '#/uikit/layout/Panel';
import { useFailure } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';

import { findSpecialOrder, type SpecialOrder, statusTexts } from './specialOrder';

/** Width divided by height. */
const PICTURE_RATIO = 19 / 9;
/**
 * Windows up to this height get the smaller gaps: 640 gives 16, and 641 gives 32.
 */
const LOW_WINDOW = 640;

/**
 * The engraved name is left out for a cancelled order. The picture of the order goes before the
 * default one.
 */
export function RaroziRavaStatusView({ order }: { order: SpecialOrder }) {
  const { headline, guide, label } = statusTexts(order);
  const { height } = useWindowDimensions();
  const { Colors, Dimens, Fonts, Images } = R;
  const gap = height <= LOW_WINDOW ? 16 : 32;
  // Space on each side of the picture and the label. With a `MAX_WIDTH` of 375 and a side of 64
  // the picture is 247 wide and, by its ratio, 117 high.
  const side = Dimens.isSmallWidth ? 32 : 64;
  const bold = { color: Colors.dark, fontFamily: Fonts.bold };
  return (
    <View style={[styles.column, { gap, paddingVertical: gap }]}>
      {order.input && order.status !== 'CANCELED' ? (
        <View style={styles.name}>
          <AppText style={[styles.text, bold]} text={R.I18n.t('coupon_tong_name_title')} />
          <Panel style={styles.panel}>
            <AppText style={[styles.text, bold]} text={order.input} />
          </Panel>
        </View>
      ) : null}
      <AppText role="heading" aria-level={2} style={[styles.headline, bold]} text={R.I18n.t(headline)} />
      {guide && <AppText style={[styles.headline, bold]} text={R.I18n.t(guide)} />}
      <Picture
        source={order.image ?? (Images.img_tong_default || undefined)}
        resizeMode="contain"
        style={{ aspectRatio: PICTURE_RATIO, width: Dimens.MAX_WIDTH - 2 * side }}
      />
      {label ? (
        <View style={[styles.label, { backgroundColor: Colors.primary, marginHorizontal: side }]}>
          <AppText style={[styles.text, bold, { color: Colors.white }]} text={label} />
        </View>
      ) : null}
    </View>
  );
}

/** Tells where the member's tongs are. After a failure, closing the popup also closes the page. */
export function RaroziRavaSettingScreen({ navigation }: StackScreenProps<Routes, 'RaroziRavaSettingScreen'>) {
  const access = useAppStore();
  const query = useMemberQuery({
    queryKey: ['specialOrder'],
    // The connection is checked before the lookup, so being offline ends in a failure of its own
    // and no request is sent. The state is read at each fetch, so a retry works with the current
    // account.
    async queryFn() {
      requireConnection(access);
      return findSpecialOrder(access.getState());
    },
    // Otherwise it would wait for a connection. This way it fails, and the popup says why.
    networkMode: 'always',
  });
  const { data: order, isLoading } = query;
  // A retry may bring the order while the popup is still open.
  const found = useRef(order);
  // Set on each render, because the popup's callback may come from an earlier render and would
  // otherwise see the order of that time.
  found.current = order;
  useFailure(query, (reason) =>
    apiError(R.I18n.t(reason), undefined, () => {
      // The member may have left before closing the popup. Without the focus check, `goBack` would
      // then close a different page.
      if (!found.current && navigation.isFocused()) navigation.goBack();
    }),
  );

  // A member without an order gets an empty object, which is truthy, so the view is drawn with the
  // 'not ordered' texts. The page stays blank when there is no data and nothing is loading, as
  // behind the popup.
  return (
    <Page
      title={R.I18n.t('setting_menu_rarozi_rava')}
      backgroundColor={R.Colors.white}
      scrolls="page"
      scrollProps={{ alwaysBounceVertical: false }}
    >
      {order && <RaroziRavaStatusView order={order} />}
      {isLoading && <Spinner color={R.Colors.activityIndicator} style={styles.spinner} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  name: { alignSelf: 'stretch', gap: 8, paddingHorizontal: 32 },
  panel: { padding: 12 },
  text: { fontSize: 16, textAlign: 'center' },
  headline: { fontSize: 20, paddingHorizontal: 16, textAlign: 'center' },
  label: { alignSelf: 'stretch', padding: 12 },
  spinner: { flex: 1 },
});
