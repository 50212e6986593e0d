import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppStore } from '#/core/hooks/useAppStore';
import { closeLayers } from '#/uikit/popups/Layer';
import { Spinner } from '#/uikit/progress/Spinner';

import { type NinjaCallback, useMainScreen } from '../gate/shell';
import { receiveArrivals } from './arrivals';
import { openLink } from './deepLinks';
import type { LinkAccess } from './linkAccess';

interface DeeplinkProps {
  ninjaCallback: NinjaCallback;
  onQuarvel?: () => void;
}

/** Follows links and tapped notifications within this shell. Draws nothing but the wait for a transaction. */
export function Deeplink({ ninjaCallback, onQuarvel }: DeeplinkProps) {
  const store = useAppStore();
  const mainScreen = useMainScreen();
  const [isBusy, setBusy] = useState(false);

  const access: LinkAccess = {
    store,
    ninjaCallback: ninjaCallback as LinkAccess['ninjaCallback'],
    onQuarvel,
    setBusy,
    mainScreen: () => mainScreen?.current,
  };
  const latest = useRef(access);
  useLayoutEffect(() => {
    latest.current = access;
  });
  useEffect(
    () =>
      receiveArrivals((arrival) => {
        // The member would not see what it opens.
        closeLayers();
        if (arrival.kind === 'link') openLink(arrival.url, latest.current);
        else latest.current.mainScreen()?.followNotification(arrival.notif);
      }),
    [],
  );

  if (!isBusy) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.busy]} aria-busy>
      <Spinner color="white" />
    </View>
  );
}

const styles = StyleSheet.create({
  busy: { alignItems: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)', justifyContent: 'center', zIndex: 2000 },
});
