import type { WebPageOptions } from '#/core/navigation/routes';
import type { WebPageHandle, WebPageState } from '#/platform/webPage.types';

import type { PageData } from './pageBridge';

/** What the host of a web stack passes to its pages. */
export interface WebStackProps extends WebPageOptions {
  connected?: boolean;
  /** Handles the page's commands. A call without a command means that the page has placed an order. */
  callback?: (command?: string, data?: PageData) => void;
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
  /** The host closes the scan screen, not the scan screen itself. */
  selfBack?: boolean;
}
