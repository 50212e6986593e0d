import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import { Page } from '#/uikit/page/Page';

import { OnlineShoppingScreen, type ShopProps } from './OnlineShoppingScreen';

/** The shop with a top bar if the route has one. `canHideTopView` leaves only an empty, transparent strip of it. */
export function OnlineShoppingContainer({ screenProps }: { screenProps?: ShopProps & { hasTopBar?: boolean } }) {
  const { title = '', canHideTopView = false } = useRoute<RouteProp<Routes, 'OnlineShopping'>>().params ?? {};
  const { hasTopBar, ...props } = screenProps ?? {};
  if (!hasTopBar) return <OnlineShoppingScreen {...props} />;
  return (
    <Page
      title={title}
      topBar={canHideTopView ? { hideContent: true, backgroundColor: 'transparent' } : undefined}
      backgroundColor="white"
    >
      <View style={styles.shop}>
        <OnlineShoppingScreen {...props} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ shop: { flex: 1 } });
