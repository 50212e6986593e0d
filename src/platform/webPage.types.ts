import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Whether a `WebPage` can show this address. If not, the phone's browser can. */
export type CanShowPage = (url: string) => boolean;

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
  /** Returns the headers for a page that the member opens from here, if any. The first page gets those of `source`. */
  headersFor?: (url: string) => PageHeaders | undefined;
  /** Opens each page that gets headers in a new web view, so that the member cannot go back to the page before. */
  renewsView?: boolean;
  userAgent?: string;
  /** Runs in each page before its own scripts. */
  scriptBeforeLoad?: string;
  /** Runs in each page once it has loaded. */
  scriptAfterLoad?: string;
  /**
   * Called before every load, including the first page and redirects. False stops the load. If an allowed address
   * cannot be shown here, such as "tel:" or another app's link, the phone opens it.
   */
  shouldLoad?: (url: string) => boolean;
  /** Gets what the page posts through `window.ReactNativeWebView.postMessage`. */
  onMessage?: (text: string, pageUrl: string) => void;
  onNavigation?: (state: WebPageState) => void;
  /** Not called for a page that has failed. */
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
  /** Sounds and videos wait for a touch. False lets them start by themselves. */
  mediaNeedsTouch?: boolean;
  /** `renderLoading` is shown while the first page loads, and `renderError` in place of a page that has failed. */
  renderLoading?: () => ReactNode;
  renderError?: (description: string) => ReactNode;
  /** Without a size in this style, the page fills its place. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
