import { useMemo } from 'react';
import { WebView } from 'react-native-webview';

import { confined } from './confinedWebView';
import type { HtmlViewProps } from './htmlView.types';
import { os } from './os';
import { measuringScript, sealedHtml } from './sealedHtml';
import { isUnsafeAddress } from './unsafeAddress';

// The document's policy forbids all scripts, but it does not apply to this one, which the app itself injects.
const measure = `${measuringScript('function (height) { window.ReactNativeWebView.postMessage(String(height)); }')}\ntrue;`;

/** Stands after the content, to override the content's own setting. On Android, `textZoom` does this. */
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
        // This is the content itself, or a jump inside it.
        if (url.startsWith('about:')) return true;
        if (!isUnsafeAddress(url)) onLink?.(url);
        return false;
      }}
      dataDetectorTypes={detectsData ? ['phoneNumber', 'link', 'address'] : 'none'}
      scrollEnabled={scrollEnabled}
      nestedScrollEnabled={scrollEnabled}
      {...confined}
      containerStyle={[confined.containerStyle, style]}
      allowFileAccessFromFileURLs={false}
      allowUniversalAccessFromFileURLs={false}
      domStorageEnabled={false}
      textZoom={Math.round(100 * textScale)}
    />
  );
}
