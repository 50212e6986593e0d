/*
 * Lists the staff of one store and opens the tip page for the one who is pressed. The store comes
 * from the route or from the host, useStaffs loads its staff, and FetchedList draws the rows or
 * NoStaff when there are none. On a press the page looks up the member's own account at the
 * store's retailer and passes it along with the staff member and the store.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';

import type { FoundAccount } from '#/core/api/types/account';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';

import { useStaffs } from '../gallery/useStaffs';
import { NoStaff } from '../NoStaff';
import { entryAtStore, staffField } from '../staffMembers';
import { StaffAvatar } from './StaffAvatar';
import { TipGuide } from './TipGuide';
import type { TipHost } from './tipHost';

interface StaffRowProps {
  staff: FoundAccount;
  /**
   * Position in the list, used for the test ID.
   */
  index: number;
  onPress: (staff: FoundAccount) => void;
}

/**
 * The name and the furigana keep to one line and the introduction to two, so long texts cannot
 * stretch the row without limit.
 */
function StaffRow({ staff, index, onPress }: StaffRowProps) {
  const { Colors, Fonts, Enums } = R;
  const { StaffFurigana, StaffIntroduction } = Enums.USER_INTERGRATION_KEY;
  return (
    <PressArea
      testID={R.getString(R.IDs.tipStaffItem, index)}
      onPress={() => onPress(staff)}
      style={[styles.row, { borderBottomColor: Colors.tipLine }]}
    >
      <StaffAvatar staff={staff} style={styles.picture} />
      <View style={styles.texts}>
        <AppText
          numberOfLines={1}
          style={[styles.name, { color: Colors.tipStaffName, fontFamily: Fonts.bold }]}
          text={staff.customer?.name}
        />
        <AppText
          numberOfLines={1}
          style={[styles.detail, { color: Colors.tipTextFurigana }]}
          text={staffField(staff, StaffFurigana)?.value}
        />
        <AppText
          numberOfLines={2}
          style={[styles.detail, { color: Colors.tipTextIntroduction }]}
          text={staffField(staff, StaffIntroduction)?.value}
        />
      </View>
    </PressArea>
  );
}

/**
 * Defined outside the component, so the list gets the same function in each render.
 */
const idOf = ({ id }: FoundAccount) => id;

interface Props extends StackScreenProps<Routes, 'TipStaffList'> {
  screenProps: TipHost;
}

/** Asks who gets the tip. */
export function TipStaffListView({ navigation, route, screenProps }: Props) {
  // A store in the route wins. The host's store serves the case where the flow opened with a store
  // and this is the first page.
  const store = route.params?.selectedStore ?? screenProps.selectedStore;
  const { staffs, query } = useStaffs(store, { isForTip: true });
  // Gives access to the accounts at the time of a press, without a subscription that would draw
  // the list again when they change.
  const { getState } = useAppStore();

  // Keeps its identity while the store and the navigation stay the same, so the list does not get
  // a new row renderer in each render.
  const renderRow = useCallback(
    (selectedStaff: FoundAccount, index: number) => {
      const open = () => {
        // The match is by retailer, not by store. For a store of retailer 'r2' and accounts at
        // 'r1' and 'r2', the second account is used.
        const accountInfo = store && entryAtStore(getState().user.accounts, store);
        // TipStaff requires an account, so a press does nothing when there is no store or no
        // account at its retailer.
        if (accountInfo) navigation.navigate('TipStaff', { selectedStaff, selectedStore: store, accountInfo });
      };
      return <StaffRow staff={selectedStaff} index={index} onPress={open} />;
    },
    [store, getState, navigation],
  );
  return (
    <Page title={R.I18n.t('tip_title')}>
      <TipGuide text={R.I18n.t('tip_staff_guide')} />
      <View style={[styles.band, { backgroundColor: R.Colors.tipListStaffHeaderBg }]}>
        <AppText numberOfLines={2} style={[styles.store, { fontFamily: R.Fonts.bold }]} text={store?.namePublic} />
      </View>
      <FetchedList query={query} rows={staffs} keyOf={idOf} renderRow={renderRow} empty={<NoStaff />} />
    </Page>
  );
}

/**
 * The row's minimum height equals the picture's 100, so rows with few texts stay as high as the
 * picture.
 */
const styles = StyleSheet.create({
  row: { borderBottomWidth: StyleSheet.hairlineWidth, flexDirection: 'row', gap: 12, minHeight: 100 },
  picture: { height: 100, width: 100 },
  texts: { flex: 1, gap: 4, justifyContent: 'center', paddingRight: 16 },
  name: { fontSize: 16 },
  detail: { fontSize: 12 },
  band: { padding: 12 },
  store: { color: 'white', fontSize: 16, textAlign: 'center' },
});
