import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebPageState {
  url: string;
  title: string;
  loading: boolean;
  canGoBack: boolean;
}
export interface WebPageHandle {
  runScript(script: string): void;
  goBack(): void;
  reload(): void;
}
export interface PageHeaders {
  [name: string]: string;
}
export interface WebPageProps {
  ref?: Ref<WebPageHandle>;
  source: { url: string; headers?: PageHeaders };
  /** The headers for a page that the member reaches from here, if it gets any. The first page gets the source's. */
  headersFor?: (url: string) => PageHeaders | undefined;
  /** Each page that gets headers begins in a web view of its own, from which no way leads back to the one before. */
  renewsView?: boolean;
  userAgent?: string;
  /** Runs in each page before its own scripts. */
  scriptBeforeLoad?: string;
  /** Runs in each page once it has loaded. */
  scriptAfterLoad?: string;
  /**
   * False keeps the page where it is; asked for every load, redirects and the first one too. An allowed address
   * that is no web page ("tel:", another app's) is opened by the phone.
   */
  shouldLoad?: (url: string) => boolean;
  /** What the page posts through `window.ReactNativeWebView.postMessage`. */
  onMessage?: (text: string, pageUrl: string) => void;
  onNavigation?: (state: WebPageState) => void;
  /** Not for a page that has failed. */
  onLoadEnd?: (state: WebPageState) => void;
  onError?: (error: { description: string; url: string }) => void;
  /** The site has answered with an error page, which is shown like any other. */
  onErrorPage?: (status: number) => void;
  /** Height of the page's content, each time it changes. */
  onHeight?: (height: number) => void;
  onScroll?: (offset: { x: number; y: number }) => void;
  scrollEnabled?: boolean;
  /** A swipe from the edge goes back and forward in the page's history. iOS only. */
  swipesBack?: boolean;
  /** Sound and films wait for a touch; off lets them begin by themselves. */
  mediaNeedsTouch?: boolean;
  /** Shown while the first page loads, and in place of a page that failed. */
  renderLoading?: () => ReactNode;
  renderError?: (description: string) => ReactNode;
  /** Without a size in here the page fills its place. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
