import type { WebPageHandle } from '#/platform/webPage.types';

let heldPage: WebPageHandle | null = null;
let canGoBack = false;

/** Lets the back button in the main screen's top bar go back inside the web page below it. */
export const WebViewBackHolder = {
  setWebViewRef(page: WebPageHandle | null = null): void {
    heldPage = page;
  },
  /** Every web page screen calls this, not only the one whose page is held. */
  setCanGoBack(can = false): void {
    canGoBack = can;
  },
  webViewCanGoBack: (): boolean => canGoBack && heldPage !== null,
  webViewGoBack(): void {
    heldPage?.goBack();
  },
};
