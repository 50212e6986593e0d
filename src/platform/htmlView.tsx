import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

import type { HtmlViewProps } from './htmlView.types';
import { measuringScript, sealedHtml } from './sealedHtml';
import { isUnsafeAddress } from './unsafeAddress';

// Injected by the app itself, so the document's policy, which forbids every script, does not stop it.
const measure = `${measuringScript('function (height) { window.ReactNativeWebView.postMessage(String(height)); }')}\ntrue;`;

export function HtmlView({ html, onHeight, onLink, scrollEnabled = true, style, testID }: HtmlViewProps) {
  const source = useMemo(() => ({ html: sealedHtml(html), baseUrl: '' }), [html]);
  return (
    <WebView
      source={source}
      testID={testID}
      injectedJavaScript={measure}
      onMessage={({ nativeEvent }) => {
        const height = Number(nativeEvent.data);
        if (Number.isFinite(height)) onHeight?.(height);
      }}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => {
        // The content itself, and jumps inside it.
        if (url.startsWith('about:')) return true;
        if (!isUnsafeAddress(url)) onLink?.(url);
        return false;
      }}
      scrollEnabled={scrollEnabled}
      nestedScrollEnabled={scrollEnabled}
      containerStyle={[styles.fill, style]}
      style={styles.page}
      allowFileAccess={false}
      allowFileAccessFromFileURLs={false}
      allowUniversalAccessFromFileURLs={false}
      domStorageEnabled={false}
      thirdPartyCookiesEnabled={false}
      setSupportMultipleWindows={false}
      textZoom={100}
      bounces={false}
      overScrollMode="never"
      automaticallyAdjustContentInsets={false}
      contentInsetAdjustmentBehavior="never"
    />
  );
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1, flexShrink: 1, flexBasis: 'auto', overflow: 'hidden' },
  page: { backgroundColor: 'transparent' },
});
