/*
 * Shows the member's id and the readable fields from one of the member's accounts. The route's
 * `index` picks the account from the store, so the page follows later changes there instead of
 * showing a copy passed in by the caller.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { useIsInTab } from '#/app/gate/useIsInTab';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { shallowEqual } from '#/core/utils/comparison';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';

import { FieldLines } from '../profile/FieldLines';
import { isReadable } from '../profile/profileRecord';

/** What one retailer knows about the member. */
export function UserInfoView() {
  const { index, title = R.I18n.t('setting') } = useRoute<RouteProp<Routes, 'UserInfo'>>().params;
  const isInTab = useIsInTab();
  // Any missing step gives undefined, for example an index past the end of the list. The page then
  // still renders, with an empty id and no field lines.
  const customer = useAppSelector(({ user }) => user.accounts?.[index]?.customer, shallowEqual);
  // `||` also passes over an empty text: with '' and a `logicalId` of 42, the page shows 42.
  const id = customer?.logicalIdStr || customer?.logicalId;
  const { searchRetailerLine, settingItemText, primary } = R.Colors;
  return (
    <Page
      title={isInTab ? undefined : title}
      statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.SETTING}
      scrolls="page"
      scrollProps={{ showsVerticalScrollIndicator: false }}
    >
      <View style={styles.content}>
        <View style={[styles.row, { borderColor: searchRetailerLine }]}>
          <AppText style={[styles.text, { color: settingItemText }]} text={R.I18n.t('logicalId')} />
          <AppText selectable style={[styles.text, { color: primary }]} text={String(id ?? '')} />
        </View>
        <FieldLines fields={(customer?.data ?? []).filter(isReadable)} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: 32 },
  row: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderWidth: 0.5,
    flexDirection: 'row',
    gap: 16,
    justifyContent: 'space-between',
    minHeight: 42,
    paddingHorizontal: 16,
  },
  text: { fontSize: 17 },
});
