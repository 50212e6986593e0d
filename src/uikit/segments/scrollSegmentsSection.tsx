/*
 * Shows the scrolling bar of tabs and the strip of retailers in the gallery, one sample for each
 * state worth looking at. Both components take their selection from the parent, so the small
 * wrappers Bar and Retailers keep it in state and let the samples react to presses. The constants
 * hold the sample data, including awkward cases such as blank names and broken pictures.
 */
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';

import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { LargeText } from '#/uikit/gallery/LargeText';
import { State } from '#/uikit/gallery/State';

import { ScrollSegment } from './ScrollSegment';
import { SegmentRetailer } from './SegmentRetailer';

const names = ['すべて', '焼肉ペロリン', 'ペロリン食堂', '冷麺', 'ランチ', 'テイクアウト'];
const tabs = names.map((name, index) => ({ id: `${index}`, name }));
const few = tabs.slice(0, 2);
/** A small picture, so that logos do not need the network. */
const logoUrl =
  'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 88 32"%3E%3Crect width="88" height="32" rx="8" fill="%23BF0200"/%3E%3C/svg%3E';
/**
 * One brand for each case: a logo, a name without a logo, neither, and a logo address whose data
 * is no picture. The name of the third is a space rather than an empty string, so labelOf returns
 * it instead of trying the other fields.
 */
const brands = [
  { id: 'logo', namePublic: 'ペロリン', logoUrl },
  { id: 'name', namePublic: '焼肉食堂' },
  { id: 'nothing', namePublic: ' ' },
  { id: 'broken', namePublic: 'カフェ', logoUrl: 'data:image/png;base64,none' },
];
/**
 * These names have no spaces at which a line could break.
 */
const long = [
  { id: 'a', name: 'とても長い名前の期間限定キャンペーンのお知らせとクーポン' },
  { id: 'b', name: 'スミビヤキニクレストラン渋谷道玄坂上ガーデンテラス店' },
];

/**
 * The selectedIndex prop only sets the start, such as 2 in the endless sample. The state and its
 * setter come after the spread props, so they replace what the sample passed.
 */
function Bar(props: Omit<ComponentProps<typeof ScrollSegment>, 'onItemPress'>) {
  const [selected, setSelected] = useState(props.selectedIndex ?? 0);
  return <ScrollSegment {...props} selectedIndex={selected} onItemPress={setSelected} />;
}

/**
 * Nothing is chosen at first, so no disc is highlighted. The ids are the indexes as text, which is
 * why Number(id) gives the index to highlight. Of 12 retailers, those at 1, 4, 7 and 10 have no
 * logo, and none has a name, so the labels are positions.
 */
function Retailers({ count }: { count: number }) {
  const [chosen, setChosen] = useState<number>();
  const retailers = Array.from({ length: count }, (_, index) => ({
    id: `${index}`,
    logoUrl: index % 3 === 1 ? undefined : logoUrl,
  }));
  // The strip fills its parent, so it needs a fixed height here: a disc of 52 with margins of 16
  // above and below makes 84.
  return (
    <View style={{ height: 84 }}>
      <SegmentRetailer retailers={retailers} initialIndex={chosen} onRetailerSelected={(id) => setChosen(Number(id))} />
    </View>
  );
}

export const scrollSegmentsSection: GallerySection = {
  name: 'ScrollSegments',
  // Each sample has its own Bar or Retailers and so its own selection. The one without tabs still
  // passes 0 as the selected index, with no tab to match it.
  Section: () => (
    <>
      <State name="from the left" wide>
        <Bar data={tabs} isShowLogoBrand={false} />
      </State>
      <State name="from the left, with logos" wide>
        <Bar data={brands} />
      </State>
      <State name="endless" wide>
        <Bar data={tabs} type="center_focus" isShowLogoBrand={false} selectedIndex={2} />
      </State>
      <State name="in the middle, few tabs" wide>
        <Bar data={few} type="center_focus" isShowLogoBrand={false} />
      </State>
      <State name="logo tabs" wide>
        <Bar data={brands} itemSegmentType="IMAGE" />
      </State>
      <State name="two logo tabs" wide>
        <Bar data={brands.slice(0, 2)} itemSegmentType="IMAGE" />
      </State>
      <State name="round logo tabs" wide>
        <Bar data={brands} itemSegmentType="IMAGE_ROUND" />
      </State>
      <State name="endless logo tabs" wide>
        <Bar data={brands} itemSegmentType="IMAGE_ROUND" type="center_focus" />
      </State>
      <State name="own style of the selected tab" wide>
        <Bar data={tabs} isShowLogoBrand={false} selectedSegementStyle={{ backgroundColor: '#FFD000' }} />
      </State>
      <State name="no tabs" wide>
        <Bar data={[]} type="center_focus" />
      </State>
      <State name="long names" wide>
        <Bar data={long} type="center_focus" />
      </State>
      <State name="large texts" wide>
        <LargeText>
          <Bar data={tabs} />
          <Bar data={tabs} type="center_focus" />
        </LargeText>
      </State>
      <State name="retailers" wide>
        <Retailers count={3} />
      </State>
      <State name="more retailers than fit" wide>
        <Retailers count={12} />
      </State>
    </>
  ),
};
