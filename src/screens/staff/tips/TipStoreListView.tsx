/*
 * Lets the member pick one store and passes it on to the staff list. `useStores` supplies the
 * rows, a press on a row puts its record into `chosen`, and that one state fills the strip above
 * the list, is announced and enables the next button. Nothing is navigated by the row itself, so a
 * choice can be changed until next is pressed.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import type { StoreRecord } from '#/database/records/store';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Line } from '#/uikit/layout/Line';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { EmptyStores } from '#/uikit/stores/EmptyStores';
import { AppText } from '#/uikit/text/AppText';

import { useStores } from '../useStores';
import { TipGuide } from './TipGuide';
import type { TipHost } from './tipHost';

interface StoreChoiceProps {
  store: StoreRecord;
  /**
   * Only used to give each row its own test id.
   */
  index: number;
  onPress: (store: StoreRecord) => void;
}

function StoreChoice({ store, index, onPress }: StoreChoiceProps) {
  return (
    <PressArea testID={R.getString(R.IDs.tipStoreItem, index)} onPress={() => onPress(store)} style={styles.row}>
      <AppText style={[styles.name, { color: R.Colors.dark }]} text={store.namePublic} />
      <Line type="dashed" isHairLine color={R.Colors.tipLine} style={styles.line} />
    </PressArea>
  );
}

/**
 * The store's id identifies a row, so two stores with the same public name stay apart.
 */
const idOf = ({ id }: StoreRecord) => id;

interface Props extends StackScreenProps<Routes, 'TipStoreList'> {
  screenProps: TipHost;
}

/** Asks in which store the staff member works. */
export function TipStoreListView({ navigation, screenProps }: Props) {
  const { stores, query } = useStores();
  // Undefined until the first press. There is no way back to undefined, so next stays enabled once
  // a store has been pressed.
  const [chosen, setChosen] = useState<StoreRecord>();
  // `setChosen` keeps its identity, so the empty dependency list is enough and a new choice does
  // not hand the list a new render function. Rows therefore know nothing of the choice; only the
  // strip shows it.
  const renderRow = useCallback(
    (store: StoreRecord, index: number) => <StoreChoice store={store} index={index} onPress={setChosen} />,
    [],
  );
  useAnnouncement(chosen?.namePublic);
  const { Colors } = R;
  // Shared by both buttons and spread first, so that a prop written after it would win.
  const button = { strokeColor: 'transparent', textColor: Colors.tipNextButtonText ?? Colors.white };
  // The two buttons use different navigators: back closes the page that holds the flow through
  // `rootNavigation`, while next goes on with this page's own `navigation`.
  const footer = (
    <View style={styles.buttons}>
      <AppButton
        {...button}
        title={R.I18n.t('back')}
        fillColor={Colors.tipStaffCancleButtonBackground}
        onClicked={screenProps.rootNavigation.goBack}
        style={styles.button}
      />
      <AppButton
        {...button}
        testID={R.IDs.nextButton}
        title={R.I18n.t('next')}
        disabled={!chosen}
        fillColor={Colors.tipEnableButton}
        disableFillColor={Colors.tipDisableButtton}
        onClicked={() => navigation.navigate('TipStaffList', { selectedStore: chosen })}
        style={styles.button}
      />
    </View>
  );
  // The strip is rendered before a choice too, and its minimum height of 44 keeps the list from
  // moving down when a name appears.
  return (
    <Page title={R.I18n.t('tip_title')} footer={footer}>
      <TipGuide text={R.I18n.t('tip_store_guide')} />
      <View style={[styles.choice, { backgroundColor: Colors.tipListStaffHeaderBg }]}>
        <AppText
          numberOfLines={1}
          style={[styles.chosen, { color: Colors.tipListHeaderText ?? Colors.white, fontFamily: R.Fonts.bold }]}
          text={chosen?.namePublic}
        />
      </View>
      <FetchedList
        query={query}
        rows={stores}
        keyOf={idOf}
        renderRow={renderRow}
        empty={<EmptyStores />}
        style={{ backgroundColor: Colors.tipListBackground }}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: 'center', minHeight: 48, paddingHorizontal: 16 },
  name: { fontSize: 16, paddingVertical: 12 },
  line: { bottom: 0, left: 0, position: 'absolute' },
  choice: { justifyContent: 'center', minHeight: 44, paddingHorizontal: 16 },
  chosen: { fontSize: 16, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 16, padding: 16 },
  button: { flex: 1 },
});
