/*
 * Lets the member pick one of several tier groups from a grid of cover pictures and confirm the
 * choice with a button. A press on a card changes just the local selected id; `onSelect` gets an
 * id when the button is pressed. The selected group is looked up in the current prop on each
 * render, so the id in the state may be out of date without harm.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { TierGroup } from '#/core/api/types/tier';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

/**
 * The margin around a card and a unit of the width sums below. Card margin, row width and card
 * width must change together, or two cards no longer fit side by side.
 */
const SPACE = 8;
const HEIGHT_RATIO = 1.1;

/**
 * Takes the first cover among the theme's media. A group without theme, media or cover URL gets
 * the packaged picture, so a card has something to show.
 */
function coverOf({ theme }: TierGroup) {
  const cover = theme?.media?.find(({ mediaType }) => mediaType === 'TIER_GROUP_COVER')?.mediaURL;
  return cover ? { uri: cover } : R.Images.ic_tier_default;
}

interface GroupCardProps {
  group: TierGroup;
  /** For screen readers. The covers are only pictures, so the label has the card's position. */
  label: string;
  isSelected: boolean;
  onPress: () => void;
}

function GroupCard({ group, label, isSelected, onPress }: GroupCardProps) {
  // Two cards and their margins fill the row exactly. With a MAX_WIDTH of 360, a card is (360 -
  // 48) / 2 = 156 wide; two cards with 8 on each side take 2 * 172 = 344, which is the row's 360 -
  // 16.
  const width = (R.Dimens.MAX_WIDTH - 6 * SPACE) / 2;
  const { tierGroupSelectedBorderColor, tierGroupBorderColor } = R.Colors;
  // The frame is laid over the picture instead of being the card's own border, so the change from
  // 2 to 4 does not resize the picture.
  const frame = isSelected
    ? { borderColor: tierGroupSelectedBorderColor, borderWidth: 4 }
    : { borderColor: tierGroupBorderColor, borderWidth: 2 };
  return (
    <PressArea
      role="radio"
      aria-checked={isSelected}
      label={label}
      onPress={onPress}
      style={[styles.card, { height: width * HEIGHT_RATIO, width }]}
    >
      <Picture source={coverOf(group)} resizeMode="cover" style={StyleSheet.absoluteFill} />
      <View style={[StyleSheet.absoluteFill, frame]} />
    </PressArea>
  );
}

interface TierGroupViewProps {
  /** At least one. */
  tierGroups: readonly TierGroup[];
  /**
   * Called from the button, not from a press on a card.
   */
  onSelect: (id: string) => void;
}

/** The groups as cards, one of them chosen. */
export function TierGroupView({ tierGroups, onSelect }: TierGroupViewProps) {
  const [selectedId, setSelectedId] = useState(tierGroups[0]?.id);
  // Sorts a copy, because `sort` works in place and the array belongs to the caller. A missing
  // priority counts as 0 and equal ones keep their order: priorities 2, none, 1 come out as none,
  // 1, 2.
  const ordered = [...tierGroups].sort((a, b) => (a.priority ?? 0) - (b.priority ?? 0));
  // After another fetch, the selected group may be missing.
  const selected = tierGroups.find(({ id }) => id === selectedId) ?? tierGroups[0];
  const { Colors, Dimens, Fonts } = R;
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <AppText
        style={[
          styles.title,
          {
            color: Colors.tierGroupTitleColor,
            fontFamily: Fonts.tierGroupTitleFont,
            fontSize: Dimens.tierGroupTitleSize,
          },
        ]}
        text={R.I18n.t('tier_group_title')}
      />
      <View role="radiogroup" style={[styles.cards, { width: Dimens.MAX_WIDTH - 2 * SPACE }]}>
        {ordered.map((group, index) => (
          <GroupCard
            key={group.id}
            group={group}
            label={`${R.I18n.t('tab_group_tier')} ${index + 1}`}
            isSelected={group === selected}
            onPress={() => setSelectedId(group.id)}
          />
        ))}
      </View>
      <AppButton
        title={R.I18n.t('tier_group_button')}
        fillColor={Colors.tierGroupBgButtonColor}
        strokeColor={Colors.tierGroupBgButtonColor}
        textColor={Colors.tierGroupButtonColor}
        textStyle={{ fontFamily: Fonts.tierGroupButtonFont, fontSize: Dimens.tierGroupButtonSize }}
        style={styles.button}
        onClicked={() => selected && onSelect(selected.id)}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', flexGrow: 1, justifyContent: 'center', paddingVertical: 16 },
  title: { marginBottom: SPACE, marginHorizontal: 16, textAlign: 'center' },
  cards: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  card: { margin: SPACE, overflow: 'hidden' },
  button: { alignSelf: 'stretch', height: 44, marginHorizontal: 16, marginTop: SPACE },
});
