import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { PolicyParameters } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { WebViewAutosize } from '#/uikit/layout/WebViewAutosize';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Spinner } from '#/uikit/progress/Spinner';

import { useReadToEnd } from './readToEnd';

type PolicyTextProps = Pick<PolicyParameters, 'url' | 'htmlString'> & {
  /** The member has seen the end of it. */
  onRead: () => void;
};

/** The text, which scrolls as a whole. */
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
          // A page may be measured before it is whole; a text is whole from the start.
          onLoadEnd={() => measure({ isLoaded: true })}
          onSizeChanged={({ newHeight }) =>
            measure({ content: newHeight, ...(htmlString !== undefined && { isLoaded: true }) })
          }
          onError={onError}
        />
      )}
    </ScrollView>
  );
}

/** A policy, or the offer to try again when it cannot be had. */
export function PolicyText({ url = ConfigLoader.activeEnv()?.POLICY_URL, ...text }: PolicyTextProps) {
  const [hasFailed, setFailed] = useState(false);
  if (!hasFailed) return <ScrolledText url={url} {...text} onError={() => setFailed(true)} />;
  return (
    <View style={styles.failure}>
      <EmptyView text={R.I18n.t('error_network_request_failed')} color={R.Colors.grey90} style={styles.notice} />
      <AppButton
        title={R.I18n.t('btn_retry')}
        textColor={R.Colors.primary}
        strokeColor={R.Colors.primary}
        style={styles.retry}
        onClicked={() => setFailed(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  failure: { alignItems: 'center', flex: 1, justifyContent: 'center', padding: 16 },
  notice: { flex: 0 },
  retry: { paddingHorizontal: 32 },
});
