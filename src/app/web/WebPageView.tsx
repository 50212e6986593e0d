import type { StackScreenProps } from '@react-navigation/stack';
import { type ReactNode, type RefObject, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { userAgent } from '#/core/api/api';
import { isOwnSite, isSameSite, withCredentials } from '#/core/api/ownSites';
import { Communication } from '#/core/communication';
import type { Routes } from '#/core/navigation/routes';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { parseUrl } from '#/core/utils/links';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { canShowPage, WebPage } from '#/platform/webPage';
import type { WebPageHandle, WebPageProps, WebPageState } from '#/platform/webPage.types';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import { CustomHeaderWebView } from '#/uikit/layout/CustomHeaderWebView';
import { BusyCover } from '#/uikit/progress/BusyCover';
import { Spinner } from '#/uikit/progress/Spinner';

import { isFirstStep, loadAddress, loadCall, readAddress, readMessage } from './pageBridge';
import { useKeyboardOverlap } from './useKeyboardOverlap';
import { useWayBack } from './useWayBack';
import { EmptyPage, ErrorPage, OfflinePage } from './WebPageNotice';
import type { WebStackProps } from './webStack';

/** Loading a page earlier would make the opening transition stutter. */
const START_DELAY = 500;

interface Props extends StackScreenProps<Routes, 'WebPage'> {
  screenProps: WebStackProps;
}

/**
 * Whether the page may load. Before the member has seen it, it may load at once. After a lost connection, `mayLoad`
 * decides: the member may have paid on the page already.
 */
function usePermission(isConnected: boolean, hasLoaded: RefObject<boolean>, mayLoad: WebStackProps['mayLoad']) {
  const [isAllowed, setAllowed] = useState(true);
  const ask = useEffectEvent(() => mayLoad?.());
  useEffect(() => {
    let isOver = false;
    if (!isConnected) setAllowed(!hasLoaded.current);
    else if (hasLoaded.current) void ask()?.then((answer) => !isOver && setAllowed(answer));
    return () => {
      isOver = true;
    };
  }, [hasLoaded, isConnected]);
  return isAllowed || !mayLoad;
}

/** Calls `onLeave` when the member has left the page. */
function useLeaving(onLeave: () => void): void {
  const tell = useEffectEvent(onLeave);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      // In strict mode, React unmounts each view once and mounts it again at once. The member has not left then.
      void Promise.resolve().then(() => isOpen.current || tell());
    };
  }, []);
}

/** A web page inside the app. Only the page's own site and the chain's sites can send commands to the app. */
export function WebPageView({ navigation, screenProps }: Props) {
  const { url, connected, canHideTopView, useTopBar, onBackPress } = screenProps;
  const [isStarted, setStarted] = useState(false);
  const [isClosing, setClosing] = useState(false);
  const [isRefused, setRefused] = useState(false);
  const hasLoaded = useRef(false);
  const hasActed = useRef(false);
  const act = () => {
    if (!hasLoaded.current || hasActed.current) return;
    hasActed.current = true;
    screenProps.onAct?.();
  };
  const isAllowed = usePermission(Boolean(connected), hasLoaded, screenProps.mayLoad);
  useLeaving(() => screenProps.onLeave?.());

  const starting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isForBrowser = url !== undefined && !canShowPage(url);
  const leaveToBrowser = (address: string) => {
    Communication.launchURL(address);
    if (onBackPress) onBackPress();
    // A tab cannot close. The member can try again there.
    else setRefused(true);
  };
  useTransitionEnd(() => {
    if (isForBrowser) return leaveToBrowser(url);
    starting.current = setTimeout(() => setStarted(true), START_DELAY);
  });
  useEffect(() => () => clearTimeout(starting.current), []);

  const closing = useRef<() => void>(undefined);
  const close = (tellHost: () => void) => {
    if (closing.current) return;
    closing.current = tellHost;
    setClosing(true);
    screenProps.onWebviewNavigationChanged?.();
  };
  useEffect(() => {
    // First show that the page is closing, then tell the host.
    if (isClosing) closing.current?.();
  }, [isClosing]);
  const scan = (parameters: { [name: string]: string }) => {
    if (!closing.current) navigation.navigate('ScanQR', parameters);
  };

  const onBack = canHideTopView && !useTopBar ? onBackPress : undefined;
  const content = () => {
    if (!connected) return <OfflinePage onBack={onBack} />;
    if (isForBrowser && isRefused) return <ErrorPage onBack={onBack} onRetry={() => leaveToBrowser(url)} />;
    if (!url || isForBrowser) return <EmptyPage {...screenProps} onBack={onBack} />;
    if (!isStarted || !isAllowed) return <Spinner style={styles.fill} />;
    if (isRefused) return <ErrorPage onBack={onBack} onRetry={() => setRefused(false)} />;
    return (
      <ShownPage
        {...screenProps}
        url={url}
        close={close}
        scan={scan}
        isInFront={navigation.isFocused}
        act={act}
        onShouldStartLoadWithRequest={(address) => {
          if (screenProps.onShouldStartLoadWithRequest?.(address) === false) return false;
          if (hasLoaded.current || canShowPage(address)) return true;
          // A redirect before there was anything to see, so the member has nothing to come back to.
          leaveToBrowser(address);
          return false;
        }}
        onLoad={(state) => {
          // The app's own first step leads from the load address to the page.
          if (readAddress(state.url).segment !== 'load') hasLoaded.current = true;
          screenProps.onLoad?.(state);
        }}
        renderError={() => <OfflinePage onBack={onBack} />}
        onErrorPage={() => {
          // With a top bar, the site's own error page can stay: the member can go back.
          if (useTopBar) return;
          setRefused(true);
          screenProps.onWebviewNavigationChanged?.();
        }}
      />
    );
  };
  return (
    <View testID={R.IDs.webView} style={[styles.fill, { backgroundColor: R.Colors.webpageBackground }]}>
      {content()}
      {isClosing && <BusyCover dimming={0.3} />}
    </View>
  );
}

interface ShownPageProps extends WebStackProps {
  url: string;
  /** Works only once. After that, the page can no longer open the scan screen. */
  close: (tellHost: () => void) => void;
  scan: (parameters: { [name: string]: string }) => void;
  /** False while the scan screen covers the page. */
  isInFront: () => boolean;
  /** Called when the page does something. Also before it has loaded. */
  act: () => void;
  renderError: () => ReactNode;
  onErrorPage: () => void;
}

function ShownPage(props: ShownPageProps) {
  const { url, cookies, command, headers, callback, useDeviceBrowser, forwardWebRef, onBackPress } = props;
  const page = useRef<WebPageHandle>(null);
  const currentUrl = useRef('');
  /** With `useDeviceBrowser`, links to other hosts than this page's open outside the app. */
  const topUrl = useRef('');
  const keyboard = useKeyboardOverlap();
  const wayBack = useWayBack(() => page.current?.goBack(), props.isInFront);

  const tellHost = useRef(forwardWebRef);
  useEffect(() => {
    tellHost.current = forwardWebRef;
  });
  const takePage = useCallback(
    (handle: WebPageHandle | null) => {
      page.current = handle;
      tellHost.current?.(handle && { ...handle, goBack: wayBack.goBack });
    },
    [wayBack],
  );

  /** Other sites can be shown, but the app ignores their commands. */
  const isHeard = (address: string) => isSameSite(address, url) || isOwnSite(address);

  const close = ({ action }: { [name: string]: string }) =>
    props.close(() => {
      if (action === 'orderPlaced') callback?.();
      else if (action === 'cancel') props.cancelCallback?.();
      else if (!action) callback?.(props.goBackToRoot ? 'popToTop' : 'back');
    });

  const takeNavigation = (state: WebPageState) => {
    // Phones do not ask `shouldLoad` about forms.
    if (state.loading || state.url !== currentUrl.current) props.act();
    props.forwardWebNavigationState?.(state);
    const { segment, query } = readAddress(state.url);
    currentUrl.current = state.url;
    wayBack.arrive(state.url);
    if (isHeard(state.url)) {
      if (segment === 'load') page.current?.runScript(loadCall(command, cookies));
      if (segment === 'close') return close(query);
      if (segment === 'qr') props.scan(query);
    }
    if (segment === 'products' && isFirstStep(query.execution)) topUrl.current = state.url;
    props.onWebviewNavigationChanged?.(state.canGoBack ? wayBack.goBack : undefined);
  };

  const shouldLoad = (address: string): boolean => {
    props.act();
    if (onBackPress && wayBack.isReturn(address)) {
      onBackPress();
      return false;
    }
    if (props.onShouldStartLoadWithRequest?.(address) === false) return false;
    if (!useDeviceBrowser || !topUrl.current) return true;
    if (parseUrl(address).host === parseUrl(topUrl.current).host) return true;
    Communication.launchURL(address);
    return false;
  };

  const takeMessage = (text: string, from: string) => {
    props.act();
    const message = isHeard(from) ? readMessage(text) : undefined;
    if (message) callback?.(message.command, message.data);
  };

  const address = cookies ? loadAddress(url) : url;
  const sentHeaders = useMemo(
    () => headers && withCredentials(url, headers),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a new token must not load the page again
    [url, JSON.stringify(headers)],
  );
  const content: Omit<WebPageProps, 'source'> = {
    ref: takePage,
    userAgent: isPlatformPage(url) ? userAgent() : undefined,
    scrollEnabled: props.scrollEnabled,
    swipesBack: props.allowsBackForwardNavigationGestures,
    mediaNeedsTouch: props.mediaPlaybackRequiresUserAction,
    onNavigation: takeNavigation,
    onMessage: takeMessage,
    onLoadEnd: (state) => {
      topUrl.current ||= currentUrl.current;
      props.onLoad?.(state);
    },
    onError: props.onLoadFailed,
    renderLoading: () => <Spinner style={styles.fill} />,
    renderError: props.renderError,
    onErrorPage: props.onErrorPage,
  };
  const hasNoTopBar = props.canHideTopView || props.useTopBar === false;
  return (
    <View ref={keyboard.place} style={[styles.fill, { paddingBottom: keyboard.overlap }]}>
      {headers ? (
        <CustomHeaderWebView
          key={address}
          {...content}
          source={{ uri: address, headers: sentHeaders }}
          onShouldStartLoadWithRequest={({ url: wanted }) => shouldLoad(wanted)}
          requireChangeKey={hasNoTopBar || props.requireChangeKey}
        />
      ) : (
        <WebPage {...content} source={{ url: address }} shouldLoad={shouldLoad} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
