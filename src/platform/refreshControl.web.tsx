/*
 * Adds pulling down to refresh to a scroll view in the browser. Touch listeners on the wrapping
 * element turn a one-finger drag from the top of the list into `pulled`, which places the
 * indicator. Letting go far enough down retries failed pictures and calls `onRefresh`; from then
 * on the caller's `refreshing` decides whether the indicator stays.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { retryPictures } from './pictureAddress';
import type { RefreshControlProps } from './refreshControl.types';
import { useEffectEvent } from './useEffectEvent';

/** How far the indicator can be pulled down, and how far it must be pulled to refresh. */
const FULL = 80;
const ENOUGH = 60;
/** If the finger moves up by more than this, it scrolls. */
const SCROLLS = 5;

/** In browsers, the scroll view becomes the child of this element. */
export function RefreshControl({ refreshing, onRefresh, tintColor = '#595959', children }: RefreshControlProps) {
  const around = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  // The effect below attaches its listeners once, so props captured there directly would stay
  // those of the first render.
  const isRefreshing = useEffectEvent(() => refreshing);
  const refresh = useEffectEvent(() => {
    retryPictures();
    onRefresh();
  });

  useEffect(() => {
    const node = around.current as unknown as HTMLElement;
    let begin: number | undefined;
    let distance = 0;
    const press = ({ touches }: TouchEvent) => {
      // The indicator is rendered before the children, so the last child is the scroll view
      // whether or not the indicator is shown.
      const isAtTop = (node.lastElementChild?.scrollTop ?? 0) <= 0;
      begin = isAtTop && touches.length === 1 && !isRefreshing() ? touches[0]?.clientY : undefined;
      distance = 0;
    };
    const move = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (begin === undefined || !touch) return;
      const before = distance;
      // The indicator moves half as far as the finger: 120 pixels of dragging give 60, just enough
      // to refresh, and 160 give the full 80.
      distance = (touch.clientY - begin) / 2;
      // Until a pull has begun, the browser keeps the gesture. As distances are halved, moving up
      // by more than 10 pixels gives up the pull until the next touch.
      if (distance <= 0 && before <= 0) {
        if (distance < -SCROLLS) begin = undefined;
        return;
      }
      // Otherwise the browser starts to scroll and no longer reports the finger's moves.
      if (event.cancelable) event.preventDefault();
      setPulled(Math.max(0, Math.min(FULL, distance)));
    };
    const release = (event: TouchEvent) => {
      // A cancelled touch also ends here, but only resets the indicator.
      if (begin !== undefined && distance >= ENOUGH && event.type === 'touchend') refresh();
      begin = undefined;
      setPulled(0);
    };
    node.addEventListener('touchstart', press, { passive: true });
    // Browsers ignore `preventDefault` in passive listeners, so this one must not be passive.
    node.addEventListener('touchmove', move, { passive: false });
    node.addEventListener('touchend', release);
    node.addEventListener('touchcancel', release);
    return () => {
      node.removeEventListener('touchstart', press);
      node.removeEventListener('touchmove', move);
      node.removeEventListener('touchend', release);
      node.removeEventListener('touchcancel', release);
    };
  }, []);

  const shown = refreshing ? ENOUGH : pulled;
  const isShown = shown > 0;
  const [top, setTop] = useState(0);
  // The wrapper has no box of its own, so the indicator takes its top from the scroll view. A
  // layout effect sets it before the browser paints.
  useLayoutEffect(() => {
    const { lastElementChild } = around.current as unknown as HTMLElement;
    if (isShown && lastElementChild instanceof HTMLElement) setTop(lastElementChild.offsetTop);
  }, [isShown]);

  return (
    // `display: contents` lets the scroll view keep its place, and the indicator lie over fixed headers.
    <View ref={around} aria-busy={refreshing} style={styles.around}>
      {isShown && (
        <View aria-hidden style={[styles.edge, { top }]}>
          <View style={[styles.disc, { transform: [{ translateY: shown }], opacity: shown < ENOUGH ? 0.5 : 1 }]}>
            <ActivityIndicator animating={refreshing} hidesWhenStopped={false} color={tintColor} />
          </View>
        </View>
      )}
      {children}
    </View>
  );
}

const SIZE = 40;
/**
 * The disc starts 40 above the edge, which clips it. Pulled by 80, its bottom is at 80, and the 8
 * extra leave room for the shadow.
 */
const styles = StyleSheet.create({
  around: { display: 'contents' },
  edge: {
    alignItems: 'center',
    height: FULL + 8,
    left: 0,
    overflow: 'hidden',
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
    zIndex: 3,
  },
  disc: {
    alignItems: 'center',
    backgroundColor: '#FFFFFF',
    borderRadius: SIZE / 2,
    boxShadow: '0 2px 6px #00000040',
    height: SIZE,
    justifyContent: 'center',
    position: 'absolute',
    top: -SIZE,
    width: SIZE,
  },
});
