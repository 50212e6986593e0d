import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { whenIdle } from '#/app/gate/whenIdle';
import { sleep } from '#/core/utils/waiting';
import { lifecycle } from '#/platform/lifecycle';
import { links } from '#/platform/links';
import type { AppStore } from '#/store/store';

import { type NinjaCallback, useMainScreen } from '../gate/shell';
import { isOwnLink, type LinkAccess, logLink, openDeepLink } from './deepLinks';

interface DeeplinkProps {
  /** The edition's name, which in lower case is the scheme of its links. */
  appName: string;
  ninjaCallback: NinjaCallback;
  onQuarvel?: () => void;
}

const WAKING_UP = 100;

/** The link that opened the app counts once a process, however often the shell is built anew. */
let hasTakenLink = false;

/** The first-run pages and the drawer within them both listen; a link is for the innermost. */
const listening: object[] = [];

/** Takes the links of the app's own scheme. Draws nothing but the wait for a transaction. */
export function Deeplink({ appName, ninjaCallback, onQuarvel }: DeeplinkProps) {
  const store = useStore() as AppStore;
  const mainScreen = useMainScreen();
  const [isBusy, setBusy] = useState(false);

  const access: LinkAccess = {
    store,
    ninjaCallback: ninjaCallback as LinkAccess['ninjaCallback'],
    onQuarvel,
    setBusy,
    mainScreen: () => mainScreen?.current,
  };
  const latest = useRef({ appName, access });
  useLayoutEffect(() => {
    latest.current = { appName, access };
  });

  useEffect(() => {
    const self = {};
    listening.push(self);
    const handle = (url: string) => {
      logLink('handle url', url);
      if (!isOwnLink(url, latest.current.appName)) {
        logLink('ignore', url);
        return;
      }
      hasTakenLink = true;
      openDeepLink(url, latest.current.access);
    };

    void (async () => {
      const url = await links.initial();
      await whenIdle();
      if (url && !hasTakenLink && listening.at(-1) === self) handle(url);
    })();
    const stop = links.subscribe((url) => {
      if (listening.at(-1) !== self) return;
      // In any case after the other listeners: the main screen first closes the pages above it.
      void sleep(lifecycle.phase() === 'active' ? 0 : WAKING_UP).then(() => handle(url));
    });
    return () => {
      stop();
      listening.splice(listening.indexOf(self), 1);
    };
  }, []);

  if (!isBusy) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.busy]} aria-busy>
      <ActivityIndicator size="large" color="white" />
    </View>
  );
}

const styles = StyleSheet.create({
  busy: { alignItems: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)', justifyContent: 'center', zIndex: 2000 },
});
