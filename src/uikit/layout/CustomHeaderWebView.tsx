import { useState } from 'react';

import { headersMeantFor, isSameSite } from '#/core/api/ownSites';
import { WebPage } from '#/platform/webPage';
import type { PageHeaders, WebPageProps } from '#/platform/webPage.types';
import { isPlatformPage } from '#/resource/platformDomain';

type OwnProps = 'source' | 'headersFor' | 'renewsView' | 'shouldLoad';

export interface CustomHeaderWebViewProps extends Omit<WebPageProps, OwnProps> {
  source: { uri: string; headers?: PageHeaders };
  /** False keeps the page where it is. */
  onShouldStartLoadWithRequest?: (request: { url: string }) => boolean;
  /** Each page that the headers follow to begins in a web view of its own. */
  requireChangeKey?: boolean;
}

/**
 * A web page whose headers go with every page of the platform's own domain that the member reaches from it. Its first
 * address counts once: to open another one, give the view another key.
 */
export function CustomHeaderWebView(props: CustomHeaderWebViewProps) {
  const { source, requireChangeKey, onShouldStartLoadWithRequest, ...page } = props;
  const [url] = useState(source.uri);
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
      shouldLoad={onShouldStartLoadWithRequest && ((address) => onShouldStartLoadWithRequest({ url: address }))}
    />
  );
}
