/*
 * Fills the screen with one tile for each entry of R.Enums.STORE_WEBSITE_URL and opens the
 * matching retailer's site in the WebPage route. Pictures come from the resources, addresses from
 * the store state.
 */
import { Image, ImageBackground, StyleSheet, View } from 'react-native';

import type { TabProps } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

/** A large picture for each of the chain's web sites. */
export function StoreWebsiteView({ screenProps: { rootNavigation } }: { screenProps: TabProps }) {
  const retailers = useAppSelector(({ store }) => store.retailers);
  return (
    <View style={styles.column}>
      {R.Enums.STORE_WEBSITE_URL.map(({ retailerName, background, logo, style }, index) => {
        // The names must be equal to the letter. With no such retailer yet, or one without an
        // address, the tile still shows but cannot be pressed.
        const url = retailers.find(({ namePublic }) => namePublic === retailerName)?.websiteUrl;
        return (
          <ImageBackground key={index} source={background} style={styles.tile}>
            <PressArea
              label={retailerName}
              disabled={!url}
              onPress={() => rootNavigation.navigate('WebPage', { url, useTopBar: true, topBarTitle: '' })}
              style={[styles.button, style]}
            >
              {logo !== undefined && <Image source={logo} resizeMode="contain" style={styles.logo} />}
            </PressArea>
          </ImageBackground>
        );
      })}
    </View>
  );
}

/**
 * Tiles share the height equally. Of a button's 88 points, 16 of padding above and below leave 56
 * for the logo, unless the entry's own style, applied last, changes that.
 */
const styles = StyleSheet.create({
  column: { flex: 1 },
  tile: { flex: 1, justifyContent: 'center' },
  button: { backgroundColor: 'black', borderRadius: 8, height: 88, marginHorizontal: 32, padding: 16 },
  logo: { flex: 1, width: '100%' },
});
