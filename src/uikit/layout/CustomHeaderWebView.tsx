import { useState } from 'react';

import { headersMeantFor, isSameSite } from '#/core/api/ownSites';
import { WebPage } from '#/platform/webPage';
import type { PageHeaders, WebPageProps } from '#/platform/webPage.types';
import { isPlatformPage } from '#/resource/platformDomain';

type OwnProps = 'source' | 'headersFor' | 'renewsView' | 'shouldLoad';

export interface CustomHeaderWebViewProps extends Omit<WebPageProps, OwnProps> {
  source: { uri: string; headers?: PageHeaders };
  /** If it returns false, the new page does not load. */
  onShouldStartLoadWithRequest?: (request: { url: string }) => boolean;
  /** Opens each further page that gets the headers in a new web view. */
  requireChangeKey?: boolean;
}

/**
 * A web page. Its headers also go to each page of the platform's domain that the member opens from it. Later changes of
 * the address have no effect: to open another one, give the view another `key`.
 */
export function CustomHeaderWebView(props: CustomHeaderWebViewProps) {
  const { source, requireChangeKey, onShouldStartLoadWithRequest, ...page } = props;
  const [url] = useState(source.uri);
  const { headers = {} } = source;
  /** The member's data never goes over plain HTTP. Only a phone that uses a local platform has no other way. */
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
