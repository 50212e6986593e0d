import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { withCredentials } from '#/core/api/ownSites';
import { Communication } from '#/core/communication';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import { WebViewAutosize } from '#/uikit/layout/WebViewAutosize';
import { FailedView } from '#/uikit/page/FailedView';

import type { HomeCmsItem } from '../../homeCms.types';
import { Waiting } from './CMSWebview';

/** Returns false for a link to another site, and opens it outside the app. */
function staysInside(url: string): boolean {
  if (url === '' || url.startsWith('data:text/html') || isPlatformPage(url)) return true;
  Communication.launchURL(url);
  return false;
}

export function CMSPage({ cms: { url, webHeader } }: { cms: HomeCmsItem }) {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const [isLoaded, setLoaded] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  if (hasFailed) {
    const retry = () => {
      setLoaded(false);
      setFailed(false);
    };
    return <FailedView text={R.I18n.t('page_cannot_be_shown')} onRetry={retry} />;
  }
  return (
    <>
      {isConnected && (
        <WebViewAutosize
          source={{ uri: url, headers: withCredentials(url, webHeader) }}
          animated={false}
          scrollEnabled={false}
          // While the page loads, a redirect to any address is allowed.
          shouldLoad={(next) => !isLoaded || next === url || staysInside(next)}
          onLoadEnd={() => setLoaded(true)}
          onError={() => setFailed(true)}
          onErrorPage={() => setFailed(true)}
          style={styles.page}
        />
      )}
      {!isLoaded && <Waiting />}
    </>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
