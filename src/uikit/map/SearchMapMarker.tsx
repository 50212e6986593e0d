import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { AppText } from '#/uikit/text/AppText';

import { MarkerView } from './MarkerView';

/** A store as it is in the list for the map. */
export interface MarkedStore {
  id: string;
  mapX?: string | number;
  mapY?: string | number;
  logoUrl?: string;
  namePublic?: string;
  /** For two stores at the same place: the side of this bubble's tip. */
  typeAnchor?: 'left' | 'right';
}

interface SearchMapMarkerProps {
  data: MarkedStore;
  /** Whether the store can be chosen. */
  enabled?: boolean;
  loading?: boolean;
}

/** The bubble above a store on the map: its retailer's logo and its name. */
export function SearchMapMarker({ data, enabled = true, loading = false }: SearchMapMarkerProps) {
  const { logoUrl, namePublic, typeAnchor } = data;
  const { backgroundColorMarker } = R.Colors;
  return (
    <View>
      <MarkerView fill={backgroundColorMarker} positionTriangle={typeAnchor} hideStrokeSide={typeAnchor} />
      <View
        style={[
          styles.box,
          typeAnchor === 'left' ? styles.beforeRight : styles.afterLeft,
          { backgroundColor: enabled ? 'white' : '#d5d5d5' },
        ]}
      >
        {loading ? (
          <ActivityIndicator aria-hidden size="small" color={backgroundColorMarker} style={styles.logo} />
        ) : (
          <LogoHolder
            source={logoUrl ? { uri: logoUrl } : R.Images.ic_placeholder}
            thumbnail={R.Images.ic_placeholder}
            logoPlaceholderBackground="transparent"
            resizeMode="contain"
            style={styles.logo}
          />
        )}
        <AppText
          numberOfLines={2}
          maxFontSizeMultiplier={1}
          style={[styles.name, { color: enabled ? '#1a1a1a' : '#8e8e93' }]}
          text={namePublic}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderRadius: 2.5,
    flexDirection: 'row',
    gap: 2,
    height: 24,
    justifyContent: 'center',
    paddingHorizontal: 2,
    position: 'absolute',
    top: 9,
    width: 88,
  },
  beforeRight: { right: 11 },
  afterLeft: { left: 9 },
  logo: { height: 20, width: 20 },
  name: { flexShrink: 1, fontSize: 8, lineHeight: 11 },
});
