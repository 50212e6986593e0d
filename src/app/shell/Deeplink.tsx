import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useMainScreen } from '#/app/gate/shell';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { OpenedFromTrayAction } from '#/store/actionTypes';
import { closeLayers } from '#/uikit/popups/Layer';
import { Spinner } from '#/uikit/progress/Spinner';

import { type Arrival, receiveArrivals } from './arrivals';
import { openLink } from './deepLinks';
import type { LinkAccess } from './linkAccess';
import { openNotification } from './tappedNotifications';

interface DeeplinkProps {
  onQuarvel?: () => void;
}

/** Opens links and tapped notifications in this shell. It only shows a spinner while a booking is running. */
export function Deeplink({ onQuarvel }: DeeplinkProps) {
  const store = useAppStore();
  const mainScreen = useMainScreen();
  const [isBusy, setBusy] = useState(false);

  const access: LinkAccess = {
    store,
    onQuarvel,
    setBusy,
    mainScreen: () => mainScreen?.current,
  };
  const follow = useEffectEvent(async (arrival: Arrival) => {
    // A layer would cover what opens.
    closeLayers();
    if (arrival.kind === 'link') openLink(arrival.url, access);
    else await openNotification(arrival.notif, access);
    // Also after a link: it may have replaced a notification that waited for the shell.
    store.dispatch(OpenedFromTrayAction.of({ openedFromTray: false, notif: {} }));
  });
  useEffect(() => receiveArrivals((arrival) => void follow(arrival)), []);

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
