import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { Communication } from '#/core/communication';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { isPlainLink } from '#/core/utils/links';
import { R } from '#/resource/registry';
import { WebViewAutosize } from '#/uikit/layout/WebViewAutosize';
import { FailedView } from '#/uikit/page/FailedView';
import { Spinner } from '#/uikit/progress/Spinner';

import type { PolicyParameters } from '../routes';
import { useReadToEnd } from './readToEnd';

type PolicyTextProps = Pick<PolicyParameters, 'url' | 'htmlString'> & {
  /** The member has seen the end of it. */
  onRead: () => void;
};

/** The text in its full height, in a scroll view that reports when the member has seen the end. */
function ScrolledText({ url, htmlString, onRead, onError }: PolicyTextProps & { onError: () => void }) {
  const [height, setHeight] = useState(0);
  const measure = useReadToEnd(onRead);
  return (
    <ScrollView
      testID={R.IDs.viewContainerPolicy}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => measure({ offset: nativeEvent.contentOffset.y })}
      onLayout={({ nativeEvent: { layout } }) => {
        setHeight(layout.height);
        measure({ visible: layout.height });
      }}
      style={styles.fill}
    >
      {height > 0 && (
        <WebViewAutosize
          testID={R.IDs.webView}
          htmlString={htmlString}
          source={htmlString === undefined ? { uri: url } : undefined}
          defaultHeight={height}
          scrollEnabled={false}
          animated={false}
          renderLoading={() => <Spinner size="small" style={styles.fill} />}
          // A web page may report a height before it is complete. An HTML text is complete from the start.
          onLoadEnd={() => measure({ isLoaded: true })}
          onSizeChanged={({ newHeight }) =>
            measure({ content: newHeight, ...(htmlString !== undefined && { isLoaded: true }) })
          }
          onLink={(address) => isPlainLink(address) && Communication.launchURL(address)}
          onError={onError}
          // An error page must not count as a policy that the member has read.
          onErrorPage={onError}
        />
      )}
    </ScrollView>
  );
}

/** A policy, or a retry button if it cannot be loaded. When the phone is online again, it loads by itself. */
export function PolicyText({ url = ConfigLoader.activeEnv()?.POLICY_URL, ...text }: PolicyTextProps) {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const [hasFailed, setFailed] = useState(false);
  if (hasFailed || !isConnected) {
    return <FailedView text={R.I18n.t('error_network_request_failed')} onRetry={() => setFailed(false)} />;
  }
  return <ScrolledText url={url} {...text} onError={() => setFailed(true)} />;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
