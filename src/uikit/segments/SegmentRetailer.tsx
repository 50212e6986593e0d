/*
 * Shows retailers as a horizontal strip of round logos and reports the id of a pressed one. The
 * parent owns the choice: a press calls onRetailerSelected, and only a new initialIndex from the
 * parent moves the highlight and lets the effect scroll to that logo.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { wantsReducedMotion } from '#/platform/reducedMotion';
import { tabRole } from '#/platform/tabRole';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

interface SegmentRetailerProps {
  /**
   * A missing or empty name is replaced by the position in the label, such as "2 / 12"; without a
   * logo the placeholder is shown.
   */
  retailers: readonly { id: string; logoUrl?: string | null; namePublic?: string | null }[];
  /** The highlighted retailer. A press does not change it by itself. */
  initialIndex?: number;
  onRetailerSelected?: (id: string) => void;
}

const DISC = 52;
const GAP = 16;

/** A strip of round logos, to choose a retailer. */
export function SegmentRetailer({ retailers, initialIndex, onRetailerSelected }: SegmentRetailerProps) {
  const scroller = useRef<ScrollView>(null);
  // Holds the index that the effect handled last. Because it starts with initialIndex, the strip
  // does not scroll when it mounts, nor when only the number of retailers changes.
  const shown = useRef(initialIndex);
  const count = retailers.length;
  useEffect(() => {
    if (shown.current === initialIndex) return;
    shown.current = initialIndex;
    if (initialIndex === undefined || initialIndex < 0 || initialIndex >= count) return;
    // Each disc takes 52 + 16 = 68, so index 3 scrolls to 204. That leaves the disc 16 from the
    // left edge, the padding of the row, if there is enough content to scroll that far.
    scroller.current?.scrollTo({ x: initialIndex * (DISC + GAP), animated: !wantsReducedMotion() });
  }, [initialIndex, count]);
  return (
    <View style={styles.strip}>
      <ScrollView
        ref={scroller}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.logos}
      >
        {retailers.map(({ id, logoUrl, namePublic }, index) => (
          <PressArea
            key={id}
            role={tabRole}
            aria-selected={index === initialIndex}
            label={namePublic || `${index + 1} / ${count}`}
            onPress={() => onRetailerSelected?.(id)}
            style={[styles.disc, index === initialIndex && { borderColor: R.Colors.couponFilterItemSelectedBorder }]}
          >
            <View style={[styles.logo, { borderColor: R.Colors.couponFilterItemBorder }]}>
              <Picture
                source={logoUrl ? { uri: logoUrl } : null}
                placeholder={R.Images.ic_placeholder}
                style={StyleSheet.absoluteFill}
              />
            </View>
          </PressArea>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The sizes depend on each other: a logo of 44, a margin of 2 and a border of 2 on both sides make
 * the 52 of DISC. The border is transparent rather than absent on other discs, so selecting one
 * does not move its logo.
 */
const styles = StyleSheet.create({
  strip: { flex: 1, marginVertical: 16 },
  logos: { flexGrow: 1, gap: GAP, justifyContent: 'center', paddingHorizontal: 16 },
  disc: {
    borderColor: 'transparent',
    borderRadius: DISC / 2,
    borderWidth: 2,
    height: DISC,
    overflow: 'hidden',
    width: DISC,
  },
  logo: { borderRadius: 22, borderWidth: 0.5, height: 44, margin: 2, overflow: 'hidden', width: 44 },
});
