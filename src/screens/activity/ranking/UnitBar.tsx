/*
 * Draws a row of tabs, one for each unit, over a stretched background picture. The bar keeps no
 * state: a press hands the tab's index to selectUnit, and the selected unit comes back through the
 * ranking context. RankingPage shows the bar only if there is more than one unit.
 */
import { Image, StyleSheet, View } from 'react-native';

import { tabRole } from '#/platform/tabRole';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { useRankingCtx } from './RankingContext';

/** Chooses what is ranked: points, visits or another unit of the chain. */
export function UnitBar() {
  const { units, unit, selectUnit } = useRankingCtx();
  const { Colors, Fonts, I18n, Images } = R;
  // The picture comes first in the row and is positioned absolutely, so it lies behind the tabs
  // and takes no width from them. It is mirrored for unit 0 and drawn as it is for any other
  // index.
  return (
    <View style={[styles.place, { backgroundColor: Colors.rankingTopParentSegmentBg }]}>
      <View role="tablist" style={styles.bar}>
        <Image
          source={Images.ic_ranking_segment}
          resizeMode="stretch"
          style={[styles.picture, unit === 0 && styles.mirrored]}
        />
        {units.map(({ unitShort, unitLong }, index) => {
          // The index is the position in units and also the value that selectUnit takes, so the
          // tabs must keep the order of that array.
          const isSelected = index === unit;
          const color = isSelected ? Colors.rankingParentSegmentActiveTextColor : Colors.rankingParentSegmentTextColor;
          // Label keys count from 1, so the unit at index 0 reads parent_segment_ranking_1_label.
          // The cast is needed because the type checker cannot match a key that is put together at
          // run time. With a label, the short unit stands beside it. Without one, the long unit
          // name stands alone.
          const label = I18n.lookup(`parent_segment_ranking_${index + 1}_label` as LocaleKey);
          // The key is unitShort, which viewOf also groups by, so two of its units cannot share a
          // key.
          return (
            <PressArea
              key={unitShort}
              role={tabRole}
              aria-selected={isSelected}
              onPress={() => selectUnit(index)}
              style={styles.unit}
            >
              {label ? (
                <>
                  <AppText
                    numberOfLines={1}
                    maxFontSizeMultiplier={1}
                    style={[styles.short, { color, fontFamily: Fonts.point }]}
                    text={unitShort}
                  />
                  <AppText
                    maxFontSizeMultiplier={1}
                    style={[
                      styles.label,
                      { color: isSelected ? Colors.black : Colors.rankingDateColor, fontFamily: Fonts.bold },
                    ]}
                    text={label}
                  />
                </>
              ) : (
                <AppText
                  numberOfLines={1}
                  maxFontSizeMultiplier={1}
                  style={[styles.label, { color, fontFamily: Fonts.bold }]}
                  text={unitLong}
                />
              )}
            </PressArea>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { paddingTop: 16 },
  bar: { flexDirection: 'row', height: 60 },
  picture: { ...StyleSheet.absoluteFill, height: 60, width: '100%' },
  mirrored: { transform: [{ scaleX: -1 }] },
  // The picture's lower edge takes part of the height.
  unit: { alignItems: 'center', flex: 1, flexDirection: 'row', justifyContent: 'center', paddingBottom: 14 },
  short: { fontSize: 32 },
  label: { fontSize: 14 },
});
