import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { NinjaView, type NinjaViewHandle } from '#/uikit/popups/NinjaView';

/** Tells a member without a connection why nothing here will work. */
export function OfflineBanner() {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const banner = useRef<NinjaViewHandle>(null);
  useEffect(() => {
    if (isConnected) banner.current?.dismiss();
    else banner.current?.summon(false, R.I18n.t('error_no_internet_connection'));
  }, [isConnected]);
  return (
    // A frame of its own: where the banner waits below the edge, a browser would scroll the page to it.
    <View style={styles.frame}>
      <NinjaView
        ref={banner}
        backgroundColor={R.Colors.bottomAlert}
        rightButtonTitle=""
        onRightButtonPress={() => undefined}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none' },
});
