/*
 * Shows outside HTML in a sandboxed iframe, which talks to the app through messages. A script
 * placed before the content posts the content's height and the address of a clicked link. The
 * listener in `HtmlView` takes messages from its own frame, drops bad heights and unsafe
 * addresses, and hands the rest to the callbacks.
 */
import { useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { HtmlViewProps } from './htmlView.types';
import { measuringScript, sealedHtml } from './sealedHtml';
import { isUnsafeAddress } from './unsafeAddress';

type Report = { height: number } | { link: string };

/**
 * A link to "#part" keeps its normal jump inside the frame. For other addresses the click is
 * cancelled, and the address is posted as written in `href`, so a relative one stays relative.
 */
const script = `
  addEventListener('DOMContentLoaded', function () {
    ${measuringScript('function (height) { parent.postMessage({ height: height }, "*"); }')}
  });
  addEventListener('click', function (event) {
    var link = event.target.closest && event.target.closest('a, area');
    var address = link && link.getAttribute('href');
    if (!address || address[0] === '#') return;
    event.preventDefault();
    parent.postMessage({ link: address }, '*');
  });`;

export function HtmlView({ html, onHeight, onLink, scrollEnabled = true, style, testID }: HtmlViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  // Holds the newest callbacks, so that the listener below can be added once and still never calls
  // outdated ones.
  const callbacks = useRef({ onHeight, onLink });
  useLayoutEffect(() => {
    callbacks.current = { onHeight, onLink };
  });

  useEffect(() => {
    const hear = ({ source, data }: MessageEvent<Report>) => {
      // Messages from all frames arrive at the same window. With two of these views on a page,
      // each would otherwise take the other's height.
      if (source !== frame.current?.contentWindow) return;
      if ('link' in data) {
        if (!isUnsafeAddress(data.link)) callbacks.current.onLink?.(data.link);
      } else if (Number.isFinite(data.height)) callbacks.current.onHeight?.(data.height);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, []);

  const page = useMemo(() => {
    const nonce = crypto.randomUUID();
    // The script stands after the policy and before the content, where an unclosed tag could otherwise swallow it.
    return sealedHtml(`<script nonce="${nonce}">${script}</script>${html}`, nonce);
  }, [html]);

  return (
    <View style={[styles.fill, style]} testID={testID}>
      <iframe
        ref={frame}
        title={testID ?? 'text'}
        // Without "allow-same-origin", the content cannot reach the app.
        sandbox="allow-scripts"
        srcDoc={page}
        scrolling={scrollEnabled ? 'auto' : 'no'}
        style={frameStyle}
      />
    </View>
  );
}

const frameStyle = { position: 'absolute', width: '100%', height: '100%', border: 0 } as const;
const styles = StyleSheet.create({ fill: { flexGrow: 1, flexShrink: 1, overflow: 'hidden' } });
