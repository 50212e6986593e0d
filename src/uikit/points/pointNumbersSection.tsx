/*
 * Shows `PrefixPointUnitText` once for each key of `prefixPointPresets`, so a preset added there
 * appears in the gallery without a change here.
 */
import { StyleSheet, View } from 'react-native';

import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { type PrefixPointPreset, prefixPointPresets } from './prefixPointPresets';
import { PrefixPointUnitText } from './PrefixPointUnitText';

function Section() {
  return (
    <>
      {(Object.keys(prefixPointPresets) as PrefixPointPreset[]).map((type) => (
        <State key={type} name={type}>
          <View style={styles.place}>
            <PrefixPointUnitText type={type} title="来店" visited={12} tierColor="#7A828C" />
          </View>
        </State>
      ))}
    </>
  );
}

/** Single numbers of a member, as home and point card show them. */
export const pointNumbersSection: GallerySection = { name: 'PointNumbers', Section };

/**
 * The fixed size gives presets with `flex: 1` or a width of 100% something to fill, and the border
 * makes their alignment visible.
 */
const styles = StyleSheet.create({
  place: { borderColor: '#d5d5d5', borderWidth: 1, height: 72, width: 260 },
});
