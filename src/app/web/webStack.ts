import type { WebPageHandle, WebPageState } from '#/platform/webPage.types';

import type { PageArguments, PageData } from './pageBridge';

/** What the host of a web stack passes to its pages. */
export interface WebStackProps {
  /** If unset, the empty view is shown. */
  url?: string;
  /** Arguments for the page's `load` function. If set, the page opens at its load address. */
  cookies?: PageArguments;
  /** Tells the page's `load` function what to show. */
  command?: string;
  /** Sent with the first page and with pages of the platform's domain. */
  headers?: { [name: string]: string };
  /** Opens each page that gets the headers in a new web view. */
  requireChangeKey?: boolean;
  /** Handles the page's commands. A call without a command means that the page has placed an order. */
  callback?: (command?: string, data?: PageData) => void;
  /**
   * Called before the page loads again after a lost connection, because the member may have paid on it. If it returns
   * false, it has also taken the member to another page.
   */
  mayLoad?: () => Promise<boolean>;
  /** Called once when the page moves on or posts something, after it has loaded: it may have sent what was typed in. */
  onAct?: () => void;
  /** Called once when the member has left the page. */
  onLeave?: () => void;
  /** Called when the member has cancelled on the page. */
  cancelCallback?: () => void;
  /** When the page closes, the member returns to the first screen of the host's stack. */
  goBackToRoot?: boolean;
  connected?: boolean;
  scrollEnabled?: boolean;
  allowsBackForwardNavigationGestures?: boolean;
  mediaPlaybackRequiresUserAction?: boolean;
  /** Links to other hosts open outside the app. */
  useDeviceBrowser?: boolean;
  /** The host hides its top bar, so the offline and empty views need their own back button. */
  canHideTopView?: boolean;
  useTopBar?: boolean;
  onBackPress?: () => void;
  onLoad?: (state: WebPageState) => void;
  /** Called when a page could not be loaded and the offline view is shown. */
  onLoadFailed?: () => void;
  /** If it returns false, the address is not opened. */
  onShouldStartLoadWithRequest?: (url: string) => boolean;
  forwardWebRef?: (page: WebPageHandle | null) => void;
  forwardWebNavigationState?: (state: WebPageState) => void;
  /** Called with a function that goes back inside the page, or without one on its first document. */
  onWebviewNavigationChanged?: (goBack?: () => void) => void;
  emptyText?: string;
  emptyIcon?: string;
  emptyIconSize?: number;
  emptyTintColor?: string;
  /** The host closes the scan screen, not the scan screen itself. */
  selfBack?: boolean;
}
