import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { PolicyParameters } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { WebViewAutosize } from '#/uikit/layout/WebViewAutosize';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Spinner } from '#/uikit/progress/Spinner';

import type { useReadToEnd } from './readToEnd';

type PolicyTextProps = Pick<PolicyParameters, 'url' | 'htmlString'> & {
  measure: ReturnType<typeof useReadToEnd>['measure'];
};

/** The text, which scrolls as a whole. */
export function PolicyText({ url = ConfigLoader.activeEnv()?.POLICY_URL, htmlString, measure }: PolicyTextProps) {
  const [height, setHeight] = useState(0);
  const [attempt, setAttempt] = useState(0);
  const [hasFailed, setFailed] = useState(false);
  if (hasFailed) {
    const retry = () => {
      setFailed(false);
      setAttempt(attempt + 1);
    };
    return (
      <View style={styles.failure}>
        <EmptyView text={R.I18n.t('error_network_request_failed')} style={styles.notice} />
        <AppButton
          title={R.I18n.t('btn_retry')}
          textColor={R.Colors.primary}
          strokeColor={R.Colors.primary}
          style={styles.retry}
          onClicked={retry}
        />
      </View>
    );
  }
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
          key={attempt}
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
          onError={() => setFailed(true)}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  failure: { alignItems: 'center', flex: 1, justifyContent: 'center', padding: 16 },
  notice: { flex: 0 },
  retry: { paddingHorizontal: 32 },
});
