import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';

import { confined } from './confinedWebView';
import { links } from './links';
import { os } from './os';
import { isUnsafeAddress } from './unsafeAddress';
import type { CanShowPage, PageHeaders, WebPageProps } from './webPage.types';

/** Distinguishes the height from the messages that the page itself posts. */
const heightMark = 'app-page-height:';
const reportHeight = `
  new ResizeObserver(function () {
    var height = document.documentElement.getBoundingClientRect().height;
    window.ReactNativeWebView.postMessage('${heightMark}' + height);
  }).observe(document.documentElement);`;

// Phones reach the local platform over plain HTTP, and block all other pages without encryption.
const localPlatform = `${process.env.EXPO_PUBLIC_PREVIEW_ORIGIN}/`;
export const canShowPage: CanShowPage = (url) => !/^http:/i.test(url) || `${url}/`.startsWith(localPlatform);

export function WebPage(props: WebPageProps) {
  const { ref, source, shouldLoad, onMessage, onNavigation, onLoadEnd, onError, onHeight, onScroll } = props;
  const { userAgent, scriptBeforeLoad, scriptAfterLoad = '', scrollEnabled, swipesBack, mediaNeedsTouch } = props;
  const { headersFor, renewsView, renderLoading, renderError, style, testID } = props;
  const web = useRef<WebView>(null);
  const [allowed, setAllowed] = useState<WebPageProps['source'] & { view?: number }>();
  /** The address of the source until its page begins to load. A request for this address is not a tapped link. */
  const opening = useRef<string>(undefined);
  /** The address of the page that began to load last. */
  const here = useRef<string>(undefined);
  /** The last request that was refused. Android reports its end as if a page had loaded. */
  const refused = useRef<string>(undefined);

  const mayLoad = (url: string): boolean => {
    if (shouldLoad?.(url) === false) return false;
    if (/^(https?|about|blob):/i.test(url) && canShowPage(url)) return true;
    if (!isUnsafeAddress(url)) links.open(url).catch((error: unknown) => console.warn(error));
    return false;
  };

  const open = (url: string, headers: PageHeaders | undefined, anew = false) => {
    opening.current = url;
    // The web view ignores a source that it already has. A new `view` number creates a new web view.
    setAllowed((before) => ({ url, headers, view: (before?.view ?? 0) + (anew || before?.url === url ? 1 : 0) }));
  };
  /**
   * Only a source can have headers, so a page that needs them becomes the new source. That does not work for forms
   * and for going back. Android does not ask about those, and names no `kind`. But it ignores a source that it already
   * shows: a form that leads back to its own page would seem to do nothing.
   */
  const becomesSource = (url: string, kind: string | undefined): boolean => {
    const canBecome = kind === undefined ? url !== here.current : kind === 'click' || kind === 'other';
    if (!canBecome || url === opening.current) return false;
    const headers = headersFor?.(url);
    if (headers) open(url, headers, renewsView);
    return headers !== undefined;
  };

  const headers = JSON.stringify(source.headers ?? {});
  useEffect(() => {
    // Android asks only about links and redirects, and not about pages that the app itself opens.
    if (os.name === 'ios' || mayLoad(source.url)) open(source.url, JSON.parse(headers));
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a new `shouldLoad` must not load the page again
  }, [source.url, headers]);

  useImperativeHandle(
    ref,
    () => ({
      // iOS refuses a script that does not end with a value.
      runScript: (script) => web.current?.injectJavaScript(`${script}\n;true;`),
      goBack: () => web.current?.goBack(),
      reload: () => web.current?.reload(),
    }),
    [],
  );

  if (!allowed) return <View style={[confined.containerStyle, style]} testID={testID} />;
  return (
    <WebView
      key={allowed.view}
      ref={web}
      source={{ uri: allowed.url, headers: allowed.headers }}
      testID={testID}
      userAgent={userAgent}
      injectedJavaScriptBeforeContentLoaded={scriptBeforeLoad && `${scriptBeforeLoad}\n;true;`}
      injectedJavaScript={`${onHeight ? reportHeight : ''}\n${scriptAfterLoad}\n;true;`}
      // Sends every address to the function below. Otherwise the web view would pass unlisted ones to the phone.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame, navigationType }) => {
        if (isTopFrame === false || (mayLoad(url) && !becomesSource(url, navigationType))) return true;
        refused.current = url;
        return false;
      }}
      onMessage={({ nativeEvent: { data, url } }) => {
        if (!data.startsWith(heightMark)) return onMessage?.(data, url);
        const height = Number(data.slice(heightMark.length));
        if (Number.isFinite(height)) onHeight?.(height);
      }}
      onLoadStart={({ nativeEvent: { url, title, loading, canGoBack } }) => {
        here.current = url;
        opening.current = undefined;
        refused.current = undefined;
        onNavigation?.({ url, title, loading, canGoBack });
      }}
      onLoad={({ nativeEvent: { url, title, canGoBack } }) => {
        if (url === refused.current) return;
        const state = { url, title, loading: false, canGoBack };
        onLoadEnd?.(state);
        onNavigation?.(state);
      }}
      onError={({ nativeEvent: { description, url } }) => onError?.({ description, url })}
      onHttpError={({ nativeEvent }) => props.onErrorPage?.(nativeEvent.statusCode)}
      onScroll={onScroll && (({ nativeEvent }) => onScroll(nativeEvent.contentOffset))}
      scrollEnabled={scrollEnabled}
      nestedScrollEnabled={scrollEnabled}
      allowsBackForwardNavigationGestures={swipesBack}
      mediaPlaybackRequiresUserAction={mediaNeedsTouch}
      startInLoadingState={renderLoading !== undefined}
      renderLoading={renderLoading && (() => <View style={StyleSheet.absoluteFill}>{renderLoading()}</View>)}
      renderError={(_domain, _code, description) => (
        <View style={StyleSheet.absoluteFill}>{renderError?.(description)}</View>
      )}
      {...confined}
      containerStyle={[confined.containerStyle, style]}
      sharedCookiesEnabled
      mixedContentMode="compatibility"
      textZoom={100}
    />
  );
}
