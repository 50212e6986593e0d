/*
 * Lets the member find a delivery address by postcode or by part of an address, then saves the
 * place they press. A search goes through `usePlaceSearch`, and its answer decides what stands
 * under the input: the list of places, or the search button with any hints. Typing or changing the
 * tab clears the answer, so a list on the page belongs to the text in the input. A pressed place
 * goes to `useAddressChoice`, which saves it and leaves the page.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ActivityIndicator, Keyboard, ScrollView, StyleSheet, View } from 'react-native';

import type { GeoLocation } from '#/core/api/types/shopping';
import { hasTab, switchTab } from '#/core/navigation/tabs';
import { digitsOf } from '#/core/utils/text';
import { tabRole } from '#/platform/tabRole';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppInput } from '#/uikit/fields/AppInput';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { DeliveryAlertBanner } from './DeliveryAlertBanner';
import { useAddressChoice } from './useAddressChoice';
import { usePlaceSearch } from './usePlaceSearch';

type Mode = 'zipCode' | 'addressLike';

/**
 * The tabs appear in the order of these keys. `hint` serves twice, as the translation key of the
 * placeholder and as the test ID of the input.
 */
const modes = {
  zipCode: { tab: 'delivery_zipcode_tab', hint: 'delivery_input_zipcode_placeholder', icon: 'ic_zip_code' },
  addressLike: { tab: 'delivery_address_tab', hint: 'delivery_input_address_placeholder', icon: 'ic_map' },
} as const;

/** Finds a place by its postcode, or by part of its address. */
export function ZipCodeOrAddressContent() {
  const [mode, setMode] = useState<Mode>('zipCode');
  const [text, setText] = useState('');
  const { places, loading, isAnswered, find, clear } = usePlaceSearch();
  const choose = useAddressChoice();
  // The text and the answer must change together. `clear` also abandons a search that is still
  // running: if `find` started as run 4, a key press makes the current run 5, so the answer of run
  // 4 is dropped and the button works again at once.
  const change = (next: string) => {
    setText(next);
    clear();
  };
  const search = () => {
    Keyboard.dismiss();
    // Only the postcode is reduced by `digitsOf`; an address is sent as typed. The promise can be
    // ignored, because `find` reports a failed request itself.
    void find(mode === 'zipCode' ? { zipCode: digitsOf(text) } : { addressLike: text });
  };

  const { hint, icon } = modes[mode];
  const hasPlaces = places.length > 0;
  // An empty list alone proves nothing: it is also empty before the first search, during one and
  // after a failure. Only an answer without places counts as unknown.
  const isUnknown = isAnswered && !hasPlaces;
  // The keyboard's search key ignores the disabled state of the button, so both check this value.
  // It prevents an empty query and a second search during the first.
  const isIdle = text === '' || loading;
  return (
    <View style={styles.page}>
      <View role="tablist" style={styles.tabs}>
        {(Object.keys(modes) as Mode[]).map((each) => (
          <PressArea
            key={each}
            role={tabRole}
            aria-selected={each === mode}
            disabled={each === mode}
            onPress={() => {
              Keyboard.dismiss();
              // A postcode makes no sense as an address, so the text goes with the mode. The input
              // is keyed by mode and is therefore mounted anew with the other keyboard type.
              setMode(each);
              change('');
            }}
            style={[styles.tab, each === mode && styles.currentTab]}
          >
            <AppText
              style={[styles.tabText, { color: each === mode ? 'black' : '#767676', fontFamily: R.Fonts.bold }]}
              text={R.I18n.t(modes[each].tab)}
            />
          </PressArea>
        ))}
      </View>
      <View style={styles.inputRow}>
        <Icon name={R.IconName[icon]} size={24} color="black" />
        <AppInput
          key={mode}
          value={text}
          onChangeText={change}
          onSubmitEditing={() => !isIdle && search()}
          placeholder={R.I18n.t(hint)}
          keyboardType={mode === 'zipCode' ? 'numeric' : 'default'}
          returnKeyType="search"
          testID={hint}
          style={[styles.input, { borderColor: R.Colors.grey50 }]}
        />
      </View>

      {hasPlaces ? (
        <PlaceList places={places} onChoose={choose} />
      ) : (
        <>
          {mode === 'addressLike' && isUnknown && (
            <AppText style={[styles.hint, { color: R.Colors.red }]} text={R.I18n.t('delivery_search_hint')} />
          )}
          <ColoredButton
            testID={R.IDs.deliveryZipcodeSearchButton}
            label={R.I18n.t('search')}
            title={loading ? undefined : R.I18n.t('search')}
            titleColor="white"
            icon={loading ? undefined : R.IconName.ic_search_location}
            iconSize={20}
            backgroundColor={text === '' ? '#767676' : R.Colors.deliveryAccent}
            disabled={isIdle}
            onClicked={search}
            style={styles.search}
          >
            {loading && <ActivityIndicator aria-hidden color="white" style={StyleSheet.absoluteFill} />}
          </ColoredButton>
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.rest}>
            {isUnknown && <UnknownPlace />}
            {mode === 'addressLike' && <DeliveryAlertBanner />}
          </ScrollView>
        </>
      )}
    </View>
  );
}

interface PlaceListProps {
  places: readonly GeoLocation[];
  onChoose: (place: GeoLocation) => void;
}

/**
 * The index can be the key, because the places arrive as one finished answer and keep their order.
 * A new search empties the list first, so rows of two answers never mix.
 */
function PlaceList({ places, onChoose }: PlaceListProps) {
  return (
    <>
      <AppText
        role="heading"
        aria-level={2}
        numberOfLines={1}
        style={[styles.heading, { fontFamily: R.Fonts.bold }]}
        text={R.I18n.t('delivery_pick_your_address')}
      />
      <ScrollView style={[styles.list, { borderColor: R.Colors.grey50 }]}>
        {places.map((place, index) => (
          <PressArea
            key={index}
            testID={R.getString(R.IDs.deliveryAddressItem, index)}
            onPress={() => onChoose(place)}
            style={[styles.place, { borderColor: R.Colors.grey50 }]}
          >
            <AppText style={styles.address} text={place.address} />
          </PressArea>
        ))}
      </ScrollView>
    </>
  );
}

/** No store delivers there, so this offers takeout instead. */
function UnknownPlace() {
  const navigation = useNavigation();
  return (
    <>
      <AppText style={styles.unknown} text={R.I18n.t('delivery_no_shipping_address_available')} />
      {hasTab('TAKEOUT') && (
        <ColoredButton
          testID={R.IDs.deliveryTakeoutButton}
          title={R.I18n.t('delivery_take_away_nearby')}
          titleColor="white"
          icon={R.IconName.ic_take_out}
          iconSize={20}
          backgroundColor="black"
          onClicked={() => {
            // Leaves the address page before changing the tab, so that it does not stay open
            // behind the takeout tab.
            navigation.goBack();
            switchTab('TAKEOUT');
          }}
        />
      )}
    </>
  );
}

/**
 * Both tabs have the bottom border and only its colour changes, so nothing moves on a switch.
 * `flexGrow: 0` keeps the frame of a short list as low as its rows.
 */
const styles = StyleSheet.create({
  page: { flex: 1, gap: 16, padding: 24, paddingBottom: 16 },
  tabs: { flexDirection: 'row' },
  tab: {
    alignItems: 'center',
    borderBottomWidth: 2,
    borderColor: '#D5D5D5',
    flex: 1,
    justifyContent: 'center',
    minHeight: 44,
  },
  currentTab: { borderColor: 'black' },
  tabText: { fontSize: 16 },
  inputRow: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  input: { borderRadius: 4, flex: 1, paddingHorizontal: 12 },
  hint: { fontSize: 12, textAlign: 'center' },
  search: { alignSelf: 'center', height: 44, width: 128 },
  rest: { gap: 16 },
  heading: { fontSize: 16, textAlign: 'center' },
  list: { borderRadius: 4, borderWidth: 1, flexGrow: 0 },
  place: { borderBottomWidth: 1, justifyContent: 'center', minHeight: 48, paddingHorizontal: 16, paddingVertical: 4 },
  address: { fontSize: 14 },
  unknown: { fontSize: 14, lineHeight: 21, textAlign: 'center' },
});
