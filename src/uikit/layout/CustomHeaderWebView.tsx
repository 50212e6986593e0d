import { useState } from 'react';

import { headersMeantFor, isSameSite } from '#/core/api/ownSites';
import { WebPage } from '#/platform/webPage';
import type { WebPageProps } from '#/platform/webPage.types';
import { isPlatformPage } from '#/resource/platformDomain';

export interface CustomHeaderWebViewProps extends Omit<WebPageProps, 'headersFor' | 'renewsView'> {
  /** Each page that the headers follow to begins in a web view of its own. */
  requireChangeKey?: boolean;
}

/**
 * A web page whose headers go with every page of the platform's own domain that the member reaches from it. Its first
 * address counts once: to open another one, give the view another key.
 */
export function CustomHeaderWebView({ source, requireChangeKey, ...page }: CustomHeaderWebViewProps) {
  const [url] = useState(source.url);
  const { headers = {} } = source;
  /** What tells of the member is never sent in the clear; only a phone at a local platform has no other way. */
  const isSafe = (address: string) => address.startsWith('https:') || isSameSite(address, url);
  return (
    <WebPage
      {...page}
      source={{ url, headers: headersMeantFor(url, headers) }}
      headersFor={(address) =>
        isPlatformPage(address) && isSafe(address) ? headersMeantFor(address, headers) : undefined
      }
      renewsView={requireChangeKey}
    />
  );
}
