/*
 * Puts radio buttons, the search bar and the address panel side by side in fixed states for the
 * gallery. `Section` wraps each look in a `State`, while the helpers above it take only the one
 * prop that differs between looks. No callback is passed to a control here, so a press or a typed
 * text reports nothing back to this code. The address data is plain constants shared by the
 * states.
 */
import { View } from 'react-native';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { LargeText } from '#/uikit/gallery/LargeText';
import { State } from '#/uikit/gallery/State';
import { AddressPanel } from '#/uikit/layout/AddressPanel';
import { SearchBar } from '#/uikit/search/SearchBar';

import { RadioButton } from './RadioButton';
import { RadioGroup } from './RadioGroup';

const address = {
  zipCode: '150-0002',
  addressLine1: '東京都',
  addressLine2: '渋谷区渋谷2-24-12',
  givenName: '佐藤 花子',
  phone1: '03-1234-5678',
};
/**
 * Replaces only the second line and the name; the postal code, first line and telephone stay those
 * of `address`. Both texts are too long for one line of the panel, which shows how it wraps them.
 */
const longest = {
  ...address,
  addressLine2: '八丈島八丈町大賀郷2551番地2 フリージア・ガーデン・レジデンス八丈 南館 1204号室',
  givenName: 'ジャン＝バティスト・アレクサンドル・ド・ラ・フォンテーヌ',
};

/**
 * Leaving out `initialIndex` passes undefined on, which stands for no choice. 0 is a real choice,
 * the first option, so a check for a falsy value would mix the two up.
 */
function Choices({ initialIndex }: { initialIndex?: number }) {
  const options = [R.I18n.t('point_exchange_delivery_option_myself'), R.I18n.t('point_exchange_delivery_option_gift')];
  return <RadioGroup data={options} initialIndex={initialIndex} activeColor={R.Colors.primary} />;
}

/**
 * The input takes what width the button leaves, since only its wrapper has `flex: 1`.
 */
function Search({ initText }: { initText?: string }) {
  return (
    <View style={{ flexDirection: 'row', gap: 8 }}>
      <View style={{ flex: 1 }}>
        <SearchBar.Input placeholder={R.I18n.t('tip_friend_search_placeholder')} initText={initText} />
      </View>
      <SearchBar.Button size={44} iconName={R.IconName.ic_search_tip_friend} color={R.Colors.primary} />
    </View>
  );
}

function Section() {
  return (
    <>
      <State name="radio button">
        <RadioButton text="on" active />
        <RadioButton text="off" />
      </State>
      <State name="nothing chosen" wide>
        <Choices />
      </State>
      <State name="one chosen, large" wide>
        <LargeText>
          <Choices initialIndex={0} />
        </LargeText>
      </State>
      <State name="search, empty" wide>
        <Search />
      </State>
      <State name="search, full" wide>
        <Search initText="2900123456789 2900123456789 2900123456789" />
      </State>
      <State name="small search button">
        <SearchBar.Button iconName={R.IconName.ic_search_tip_friend} color={R.Colors.light_black} />
      </State>
      <State name="address" wide>
        <AddressPanel address={address} style={{ borderColor: R.Colors.freeShoppingOrderPanelBorder }} />
      </State>
      <State name="address without telephone, large" wide>
        <LargeText>
          <AddressPanel address={{ ...longest, phone1: '' }} />
        </LargeText>
      </State>
    </>
  );
}

export const formControlsSection: GallerySection = { name: 'FormControls', Section };
