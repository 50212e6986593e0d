import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { NinjaView, type NinjaViewHandle } from '#/uikit/popups/NinjaView';

/** Tells members that there is no connection. `onHeight` gets the height of the page that the banner covers. */
export function OfflineBanner({ onHeight }: { onHeight?: (height: number) => void }) {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const [height, setHeight] = useState(0);
  useEffect(() => onHeight?.(isConnected ? 0 : height), [onHeight, isConnected, height]);
  const banner = useRef<NinjaViewHandle>(null);
  useEffect(() => {
    if (isConnected) banner.current?.dismiss();
    else banner.current?.summon(false, R.I18n.t('error_no_internet_connection'));
  }, [isConnected]);
  return (
    // The banner waits below the edge. Without a frame that cuts it off, a browser would scroll the page to it.
    <View style={styles.frame}>
      <NinjaView
        ref={banner}
        backgroundColor={R.Colors.bottomAlert}
        rightButtonTitle=""
        onRightButtonPress={() => undefined}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none' },
});
