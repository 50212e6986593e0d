/*
 * Draws the search bar: a text field, a way to clear it and a location button. The visible text is
 * kept here and each edit is passed on through `onChangedText`; the pause after typing and the
 * search itself are left to the parent. The field can also be emptied without such a report, by
 * the parent through `clearText` or by the location button, which calls `getCurrentLocation`
 * instead.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { BareInput } from '#/uikit/fields/BareInput';
import { Icon } from '#/uikit/text/Icon';

export interface SearchRetailerHandle {
  /** Clears the field without a search. */
  clearText(): void;
}

interface SearchRetailerViewProps {
  /** The app knows the position, so the location button is lit. */
  turnOnLocation: boolean;
  /**
   * Gets the text as typed, with its outer spaces, and an empty string when the member clears the
   * field.
   */
  onChangedText: (text: string) => void;
  getCurrentLocation: () => void;
  ref?: Ref<SearchRetailerHandle>;
}

/** The icon for the search near the member. */
export function GPSSign({ isLit, size = 24 }: { isLit: boolean; size?: number }) {
  const { ic_gps_active, ic_gps_inactive } = R.Images;
  // The choice between picture and glyph is made for the current state alone. If only the active
  // picture exists, the lit sign is that picture and the unlit one is a coloured glyph.
  const picture = isLit ? ic_gps_active : ic_gps_inactive;
  if (picture) return <Picture source={picture} resizeMode="contain" style={{ height: size, width: size }} />;
  const { gpsActive, gpsInactive } = R.Colors;
  return (
    <Icon
      name={isLit ? R.IconName.ic_gps_active : R.IconName.ic_gps_inactive}
      size={size}
      color={isLit ? gpsActive : gpsInactive}
    />
  );
}

/** The search field for a shop's name, with a button that searches near the member instead. */
export function SearchRetailerView(props: SearchRetailerViewProps) {
  const { turnOnLocation, onChangedText, getCurrentLocation, ref } = props;
  const [value, setValue] = useState('');
  // The handle can be made once, because `setValue` stays the same in all renders. It avoids
  // `change`, which would report the empty text and start the parent's typing pause.
  useImperativeHandle(ref, () => ({ clearText: () => setValue('') }), []);
  // Typing and the Android clear button both come through here, so the field and the parent's
  // search follow the same text.
  const change = (text: string) => {
    setValue(text);
    onChangedText(text);
  };
  const { Colors, Images, IconName } = R;
  // `clearButtonMode` works only on iOS, so Android gets a clear button of its own, shown while
  // there is text.
  return (
    <View style={[styles.bar, !Images.bg_search_bar && [styles.framed, { borderColor: Colors.grey }]]}>
      {Images.bg_search_bar !== 0 && (
        <Picture source={Images.bg_search_bar} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      )}
      <Icon name={IconName.ic_search} size={16} color={Colors.searchIcon} />
      <BareInput
        value={value}
        onChangeText={change}
        onSubmitEditing={Keyboard.dismiss}
        aria-label={R.I18n.t('search_placeholder')}
        placeholder={R.I18n.t('search_placeholder')}
        placeholderTextColor={Colors.searchPlaceholderText}
        returnKeyType="search"
        autoCapitalize="none"
        clearButtonMode="always"
        allowFontScaling={false}
        style={[styles.input, { color: Colors.searchInputText }]}
      />
      {os.branch === 'android' && value !== '' && (
        <PressArea label={R.I18n.t('btn_cancel')} hitSlop={14} onPress={() => change('')}>
          <Icon name={IconName.ic_clear} size={16} color={Colors.searchClearButton} />
        </PressArea>
      )}
      <View style={[styles.divider, { backgroundColor: Colors.searchRetailerLine }]} />
      <PressArea
        label={R.I18n.t('search_nearest_store_header')}
        onPress={() => {
          // Not `change('')`: the parent drops its words itself in `getCurrentLocation`, and a
          // report would only start another typing pause.
          setValue('');
          getCurrentLocation();
        }}
        style={styles.gps}
      >
        <GPSSign isLit={turnOnLocation} />
      </PressArea>
    </View>
  );
}

/**
 * The margin of -8 on `gps` cancels the bar's gap of 8, so the press area begins right at the
 * divider. The radius of 22 is half the bar's height of 44 and gives the frame round ends.
 */
const styles = StyleSheet.create({
  bar: { alignItems: 'center', flexDirection: 'row', gap: 8, height: 44, paddingLeft: 12 },
  framed: { backgroundColor: 'white', borderRadius: 22, borderWidth: 1 },
  input: { flex: 1, fontSize: 16, height: '100%', padding: 0 },
  divider: { height: 24, width: StyleSheet.hairlineWidth },
  gps: { alignItems: 'center', height: 44, justifyContent: 'center', marginLeft: -8, width: 44 },
});
