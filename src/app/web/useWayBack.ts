import { useRef } from 'react';

import type { WebPageHandle } from '#/platform/webPage.types';

/** Milliseconds after a page has come, in which no member has read it and touched a link. */
const UNREAD = 500;

/**
 * The way back inside a web view. Some pages only lead on to the next: whoever goes back to one stands on the page just
 * left again, and would for good.
 */
export function useWayBack(goBack: WebPageHandle['goBack']) {
  const here = useRef('');
  const left = useRef<{ url: string; cameAt?: number }>(undefined);
  return useRef({
    goBack() {
      left.current = { url: here.current };
      goBack();
    },
    /** To be told each page that comes. */
    arrive(url: string) {
      here.current = url;
      if (left.current && url !== left.current.url) left.current.cameAt = Date.now();
    },
    /** Whether a page wants to lead the member, who came back to it, to the page just left. */
    isReturn(url: string): boolean {
      const { cameAt } = left.current ?? {};
      return url === left.current?.url && cameAt !== undefined && Date.now() - cameAt < UNREAD;
    },
  }).current;
}
