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

interface PageProps {
  cms: HomeCmsItem;
  onFailure: () => void;
}

function LoadingPage({ cms: { url, webHeader }, onFailure }: PageProps) {
  const [isLoaded, setLoaded] = useState(false);
  return (
    <>
      <WebViewAutosize
        source={{ uri: url, headers: withCredentials(url, webHeader) }}
        animated={false}
        scrollEnabled={false}
        // While the page loads, a redirect to any address is allowed.
        shouldLoad={(next) => !isLoaded || next === url || staysInside(next)}
        onLoadEnd={() => setLoaded(true)}
        onError={onFailure}
        onErrorPage={onFailure}
        style={styles.page}
      />
      {!isLoaded && <Waiting />}
    </>
  );
}

export function CMSPage({ cms }: { cms: HomeCmsItem }) {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const [hasFailed, setFailed] = useState(false);
  if (hasFailed) return <FailedView text={R.I18n.t('page_cannot_be_shown')} onRetry={() => setFailed(false)} />;
  // Mounted anew after each retry and each loss of the connection, because the page then loads from the beginning.
  return isConnected ? <LoadingPage cms={cms} onFailure={() => setFailed(true)} /> : <Waiting />;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
