/*
 * Shows a page inside an iframe. One `FramedPages`, made when the component mounts, does the
 * loading in that frame, while the component hands it addresses and draws what `phase` says: the
 * loading view until a first load ends or fails, then the page or the error view. A failure only
 * hides the frame, because `FramedPages` keeps working with the same element.
 */
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { FramedPages } from './framedPages.web';
import { useEffectEvent } from './useEffectEvent';
import type { CanShowPage, WebPageProps } from './webPage.types';

export const canShowPage: CanShowPage = () => true;

export function WebPage(props: WebPageProps) {
  const { ref, source, scrollEnabled = true, renderLoading, renderError, style, testID } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const pages = useRef<FramedPages>(null);
  const [phase, setPhase] = useState<'first' | 'shown' | { failure: string }>('first');

  // `FramedPages` is made once but the props change, so it asks for them through this function.
  // `onLoadEnd` has to follow the spread to replace the caller's, which it then calls itself.
  const current = useEffectEvent((): WebPageProps => ({
    ...props,
    onLoadEnd: (state) => {
      setPhase('shown');
      props.onLoadEnd?.(state);
    },
  }));
  useEffect(() => {
    const frameElement = frame.current as HTMLIFrameElement;
    const opened = new FramedPages(
      frameElement,
      () => current(),
      (failure) => setPhase({ failure }),
    );
    pages.current = opened;
    return () => opened.close();
  }, []);

  const { url } = source;
  // Compared as text, so a new object with the same headers does not load the page again.
  const headers = JSON.stringify(source.headers ?? {});
  // Has to stay below the effect that makes `FramedPages`: effects run in order, and the first
  // load would otherwise find null and be skipped.
  useEffect(() => {
    void pages.current?.load({ url, headers: JSON.parse(headers), step: 'forward' });
  }, [url, headers]);

  useImperativeHandle(
    ref,
    () => ({
      runScript: (script) => pages.current?.run(script),
      goBack: () => pages.current?.goBack(),
      reload: () => pages.current?.reload(),
    }),
    [],
  );

  return (
    <View style={[styles.fill, style]} testID={testID}>
      <iframe
        ref={frame}
        title={testID ?? 'web page'}
        // Without "allow-same-origin", the page cannot reach the app's storage.
        sandbox="allow-scripts allow-forms allow-modals"
        allow={props.mediaNeedsTouch === false ? 'autoplay' : undefined}
        scrolling={scrollEnabled ? 'auto' : 'no'}
        style={{ ...frameStyle, visibility: typeof phase === 'object' ? 'hidden' : 'visible' }}
      />
      {phase === 'first' && renderLoading && <View style={StyleSheet.absoluteFill}>{renderLoading()}</View>}
      {typeof phase === 'object' && renderError && (
        <View style={StyleSheet.absoluteFill}>{renderError(phase.failure)}</View>
      )}
    </View>
  );
}

const frameStyle = { position: 'absolute', width: '100%', height: '100%', border: 0 } as const;
const styles = StyleSheet.create({ fill: { flexGrow: 1, flexShrink: 1, overflow: 'hidden' } });
