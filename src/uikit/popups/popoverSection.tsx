/*
 * Provides the gallery's examples of popovers. Two of them give `PointHistoryPopover` a purchase,
 * one with rewards and one with an empty list. The third drives a plain `Popover` through its
 * handle and counts how often it reports that it was hidden. They share the same space and anchor
 * point.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { PointHistoryPopover } from '#/uikit/points/PointHistoryPopover';
import { AppText } from '#/uikit/text/AppText';

import { Popover, type PopoverHandle } from './Popover';

/**
 * One reward of each of three types, with amounts of one to three digits, so the list shows how
 * they line up.
 */
const rewards = [
  { transactionType: 'EARN', amount: 120 },
  { transactionType: 'REDEEM', amount: 5 },
  { transactionType: 'BONUS', amount: 30 },
];
const space = { height: 72, width: 200 };
/**
 * The x of 100 is half the width of `space`, so change both together.
 */
const anchorPoint = { x: 100, y: 4 };

function Toggled() {
  const bubble = useRef<PopoverHandle>(null);
  // Shown beside the buttons, so that a missing or repeated call of `onHide` can be seen.
  const [hidden, setHidden] = useState(0);
  // The gap of 32 between the buttons is wider than the two slops of 12 that reach into it, so
  // their touch areas do not overlap.
  const button = (text: string, onPress: () => void) => (
    <PressArea hitSlop={12} onPress={onPress}>
      <AppText text={text} />
    </PressArea>
  );
  return (
    <View style={space}>
      <View style={{ flexDirection: 'row', gap: 32, marginTop: 48 }}>
        {button('hide', () => bubble.current?.hide())}
        {button('show', () => bubble.current?.show())}
        <AppText text={`hidden ${hidden}×`} />
      </View>
      <Popover
        ref={bubble}
        anchorPoint={anchorPoint}
        backgroundColor={R.Colors.popoverBackground}
        onHide={() => setHidden(hidden + 1)}
      >
        {(width) => <AppText text={`${Math.round(width)} wide`} />}
      </Popover>
    </View>
  );
}

/**
 * The currency, colours and fonts are fixed here, so the two examples differ only in their
 * rewards.
 */
function History({ transaction }: { transaction: { rewards: typeof rewards } }) {
  return (
    <View style={space}>
      <PointHistoryPopover
        data={{ transaction, currency: { unitShort: 'P' } }}
        anchorPoint={anchorPoint}
        backgroundColor={R.Colors.popoverBackground}
        textColor={R.Colors.light_black}
        customAmountStyle={{ fontFamily: R.Fonts.point, fontSize: 16 }}
        customCurrencyStyle={{ fontFamily: R.Fonts.point, fontSize: 12 }}
      />
    </View>
  );
}

export const popoverSection: GallerySection = {
  name: 'Popovers',
  Section: () => (
    <>
      <State name="points of a purchase">
        <History transaction={{ rewards }} />
      </State>
      <State name="nothing to list">
        <History transaction={{ rewards: [] }} />
      </State>
      <State name="by hand">
        <Toggled />
      </State>
    </>
  ),
};
