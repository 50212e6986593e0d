import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

import type { HtmlViewProps } from './htmlView.types';
import { os } from './os';
import { measuringScript, sealedHtml } from './sealedHtml';
import { isUnsafeAddress } from './unsafeAddress';

// Injected by the app itself, so the document's policy, which forbids every script, does not stop it.
const measure = `${measuringScript('function (height) { window.ReactNativeWebView.postMessage(String(height)); }')}\ntrue;`;

/** Comes after the content, whose own words on this it overrules. Android's web view has a setting for it. */
const scaled = (scale: number) => `<style>html, body { -webkit-text-size-adjust: ${100 * scale}% !important }</style>`;

export function HtmlView(props: HtmlViewProps) {
  const { html, onHeight, onLink, scrollEnabled = true, textScale = 1, detectsData = false, style, testID } = props;
  const source = useMemo(
    () => ({ html: sealedHtml(os.branch === 'ios' ? html + scaled(textScale) : html), baseUrl: '' }),
    [html, textScale],
  );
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
      dataDetectorTypes={detectsData ? ['phoneNumber', 'link', 'address'] : 'none'}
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
      textZoom={Math.round(100 * textScale)}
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
