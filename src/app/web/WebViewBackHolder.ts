import type { WebPageHandle } from '#/platform/webPage.types';

let heldPage: WebPageHandle | null = null;
let canGoBack = false;

/** Lets the main screen's top bar send its back button into a web page shown beneath it. */
export const WebViewBackHolder = {
  setWebViewRef(page: WebPageHandle | null = null): void {
    heldPage = page;
  },
  /** Told by every web page screen, whoever's page is held. */
  setCanGoBack(can = false): void {
    canGoBack = can;
  },
  webViewCanGoBack: (): boolean => canGoBack && heldPage !== null,
  webViewGoBack(): void {
    heldPage?.goBack();
  },
};
