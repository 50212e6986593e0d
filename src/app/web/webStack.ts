import type { WebPageHandle, WebPageState } from '#/platform/webPage.types';

import type { PageArguments, PageData } from './pageBridge';

/** What a host gives the pages of its web stack. */
export interface WebStackProps {
  /** Without one the empty view is shown. */
  url?: string;
  /** Arguments of the page's `load` function; given, the page is opened at its load address. */
  cookies?: PageArguments;
  /** What the page's `load` function is to show. */
  command?: string;
  /** Sent with the first page and with those of the platform's own domain. */
  headers?: { [name: string]: string };
  /** Each page that the headers follow to begins in a web view of its own. */
  requireChangeKey?: boolean;
  /** Takes the page's commands; without one the page has placed an order. */
  callback?: (command?: string, data?: PageData) => void;
  /**
   * Asked before the page loads once more because the network is back: the member may have paid on it. If it answers
   * false, it has also led the member away.
   */
  mayLoad?: () => Promise<boolean>;
  /** The member has left the page, in whatever way, before or after it had loaded. */
  onLeave?: (hasLoaded: boolean) => void;
  /** The member has given up on the page. */
  cancelCallback?: () => void;
  /** A closing page leads back to the first screen of the host's stack. */
  goBackToRoot?: boolean;
  connected?: boolean;
  scrollEnabled?: boolean;
  allowsBackForwardNavigationGestures?: boolean;
  mediaPlaybackRequiresUserAction?: boolean;
  /** Links to other hosts open outside the app. */
  useDeviceBrowser?: boolean;
  /** The host hides its top bar, so the views without a page need a way back of their own. */
  canHideTopView?: boolean;
  useTopBar?: boolean;
  onBackPress?: () => void;
  onLoad?: (state: WebPageState) => void;
  /** A page could not be had: the offline view stands in its place. */
  onLoadFailed?: () => void;
  /** False keeps the page where it is. */
  onShouldStartLoadWithRequest?: (url: string) => boolean;
  forwardWebRef?: (page: WebPageHandle | null) => void;
  forwardWebNavigationState?: (state: WebPageState) => void;
  /** Gets the way back inside the page, or nothing on its first document. */
  onWebviewNavigationChanged?: (goBack?: () => void) => void;
  emptyText?: string;
  emptyIcon?: string;
  emptyIconSize?: number;
  emptyTintColor?: string;
  /** The host closes the scan screen. */
  selfBack?: boolean;
}
