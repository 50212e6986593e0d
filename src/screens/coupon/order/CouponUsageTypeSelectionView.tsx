/*
 * Offers two ways to receive the goods as a pair of radio tiles. A single table holds the text,
 * the icon and the next page of each way, so the tiles and the navigation cannot disagree.
 * Pressing a tile only selects it, and the forward button then opens the page of that way.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { OrderStep } from './OrderStep';

/**
 * The const assertion keeps the literal types. Without it, next would be any string, and neither
 * navigate nor the lookups of icons and texts could be checked against their names.
 */
const ways = [
  { text: 'delivery_at_store', icon: 'ic_delivery_at_store', next: 'CouponStoreSelect' },
  { text: 'delivery_at_address', icon: 'ic_delivery_at_address', next: 'CouponInputAddress' },
] as const;
type Way = (typeof ways)[number];

interface WayTileProps extends Pick<Way, 'text' | 'icon'> {
  isChosen: boolean;
  onPress: () => void;
}

function WayTile({ text, icon, isChosen, onPress }: WayTileProps) {
  // Shared by border, icon and text. With the border, the content keeps the same inset in both
  // states: 2 + 7 = 9 when chosen, 1 + 8 = 9 otherwise.
  const color = isChosen ? R.Colors.primary : R.Colors.dark;
  return (
    <PressArea
      role="radio"
      aria-checked={isChosen}
      testID={text}
      onPress={onPress}
      // The padding makes up for the wider border. Otherwise the tile would jump.
      style={[styles.tile, { borderColor: color, borderWidth: isChosen ? 2 : 1, padding: isChosen ? 7 : 8 }]}
    >
      <Icon name={R.IconName[icon]} size={32} color={color} />
      <AppText style={[styles.text, { color, fontFamily: R.Fonts.bold }]} text={R.I18n.t(text)} />
    </PressArea>
  );
}

/** Asks whether to pick up the goods or to have them sent. */
export function CouponUsageTypeSelectionView({ navigation }: StackScreenProps<Routes, 'CouponUsageTypeSelect'>) {
  // Holds an entry of the table itself, so comparing by identity finds the chosen tile. It starts
  // undefined, and a tile can be replaced by the other one but not deselected.
  const [chosen, setChosen] = useState<Way>();
  return (
    <OrderStep
      guide={R.I18n.t('delivery_what_type_guide')}
      disabled={!chosen}
      onForward={() => chosen && navigation.navigate(chosen.next)}
    >
      <View role="radiogroup" style={styles.tiles}>
        {ways.map((way) => (
          <WayTile key={way.text} {...way} isChosen={way === chosen} onPress={() => setChosen(way)} />
        ))}
      </View>
    </OrderStep>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 16 },
  tile: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: 4,
    flex: 1,
    gap: 8,
    justifyContent: 'center',
    minHeight: 88,
  },
  text: { fontSize: 14, textAlign: 'center' },
});
