/*
 * Draws three sheets of named tiles, one each for the glyphs of the icon font, the pictures and
 * the animations. The names come from the loaded edition itself, so a new entry appears here
 * without a change to this code.
 */
import { type ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

import { type FontIconSet } from '#/core/iconSet';
import { AnimationView } from '#/platform/animation';
import { R } from '#/resource/registry';

/**
 * The prefix is dropped only at the start and only from the label, so ic_email reads as email. The
 * keys of the tiles keep the full name.
 */
const Tile = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.tile}>
    {children}
    <Text style={styles.name}>{name.replace(/^(ic|anim)_/, '')}</Text>
  </View>
);

/**
 * All icons, pictures and animations of the edition on one sheet. Animations have the background of the tab bar, where
 * they are used. The icons must be easy to tell apart at this size.
 */
export const IconsSection = () => {
  // The cast admits that an edition may have no icon font. The first sheet then stays empty.
  const Icon = R.Icon as FontIconSet | undefined;
  // Pictures with the source 0 are left out, and so are animations whose source is not an object.
  // Each animation appears twice, once large and looping, and once at icon size without autoplay.
  return (
    <View style={styles.all}>
      <View style={styles.sheet}>
        {Icon?.glyphNames.map((name) => (
          <Tile key={name} name={name}>
            <Icon name={name} size={24} color={R.Colors.dark} />
          </Tile>
        ))}
      </View>
      <View style={styles.sheet}>
        {Object.entries(R.Images).map(
          ([name, source]) =>
            source !== 0 && (
              <Tile key={name} name={name}>
                <Image source={source} resizeMode="contain" style={styles.picture} />
              </Tile>
            ),
        )}
      </View>
      <View style={[styles.sheet, { backgroundColor: R.Colors.tabbar }]}>
        {Object.entries(R.Animation).map(
          ([name, source]) =>
            typeof source === 'object' && (
              <Tile key={name} name={name}>
                <AnimationView source={source} autoPlay loop style={styles.picture} />
                <AnimationView source={source} style={styles.icon} />
              </Tile>
            ),
        )}
      </View>
    </View>
  );
};

/**
 * Tiles are as wide as the pictures, so columns line up in all sheets. Three columns need 3 * 96 +
 * 2 * 8 + 2 * 8 = 320.
 */
const styles = StyleSheet.create({
  all: { width: '100%' },
  icon: { height: 24, width: 24 },
  name: { color: 'black', fontSize: 9, textAlign: 'center' },
  picture: { backgroundColor: '#0000000A', height: 96, width: 96 },
  sheet: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 8 },
  tile: { alignItems: 'center', gap: 4, width: 96 },
});
