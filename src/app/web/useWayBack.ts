import { useRef } from 'react';

import { NavigationService } from '#/core/navigation/NavigationService';
import type { WebPageHandle } from '#/platform/webPage.types';

/** Milliseconds. If a page moves on sooner than this, the page did it, not the member. */
const UNREAD = 500;

/** Going back inside a web view. Skips pages that redirect forward at once, or "back" would loop. */
export function useWayBack(goBack: WebPageHandle['goBack'], isInFront: () => boolean) {
  const here = useRef('');
  const left = useRef<{ url: string; cameAt?: number }>(undefined);
  return useRef({
    goBack() {
      // The host's back button is also there while the scan screen covers the page. Then it closes only that screen.
      if (!isInFront()) return NavigationService.goBack();
      left.current = { url: here.current };
      goBack();
    },
    /** Call it for each new page. */
    arrive(url: string) {
      here.current = url;
      if (left.current && url !== left.current.url) left.current.cameAt = Date.now();
    },
    /** True if the page redirects the member to the page that they have just left with "back". */
    isReturn(url: string): boolean {
      const { cameAt } = left.current ?? {};
      return url === left.current?.url && cameAt !== undefined && Date.now() - cameAt < UNREAD;
    },
  }).current;
}
