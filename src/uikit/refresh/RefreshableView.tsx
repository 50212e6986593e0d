import { cloneElement, type ReactElement, type ReactNode, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  cancelAnimation,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { pullOffset } from './pull';

/** The props that `RefreshableView` reads from its indicator, and those that it passes to it. */
export interface PullIndicatorProps {
  refreshing: boolean;
  onRefresh?: () => void;
  /** 1 when the header is fully open, more when it is pulled further. */
  progress?: SharedValue<number>;
  /** How far the header is open while nobody pulls it. */
  progressViewOffset?: number;
}

interface RefreshableViewProps extends ViewProps {
  /** The indicator in the header, such as a `SimpleRefreshControl`. Without it, the view cannot be pulled. */
  refreshControl?: ReactElement<PullIndicatorProps>;
  /** Height of the header. A pull of this distance opens it fully. */
  maximumScrollDistance?: number;
  /** The part of that distance that starts a refresh, from 0 to 1. */
  scrollDistanceThreshold?: number;
  children?: ReactNode;
}

/** A finger moves less than this during a mere press. */
const PULLING = 10;
/** How long the header stays open if `refreshing` is not set. It shows the member that the pull worked. */
const CONFIRMED = 100;

/** Content that does not scroll, with a header to pull down for fresh data. Scroll views use `RefreshControl`. */
export function RefreshableView(props: RefreshableViewProps) {
  const { refreshControl, maximumScrollDistance: full = 150, scrollDistanceThreshold = 1, children, ...others } = props;
  const enough = full * scrollDistanceThreshold;
  const refreshing = refreshControl?.props.refreshing ?? false;
  const isEnabled = refreshControl !== undefined && !refreshing;
  const pulled = useSharedValue(0);
  const from = useSharedValue(0);
  const touched = useSharedValue(0);
  const progress = useDerivedValue(() => pulled.value / full);

  const latest = useRef(refreshControl?.props);
  useEffect(() => {
    latest.current = refreshControl?.props;
  });
  useEffect(() => {
    cancelAnimation(pulled);
    pulled.value = withTiming(refreshing ? full : 0);
  }, [refreshing, full, pulled]);

  const pan = useMemo(() => {
    const refresh = () => {
      if (!latest.current?.refreshing) latest.current?.onRefresh?.();
    };
    return (
      Gesture.Pan()
        .enabled(isEnabled)
        .activeOffsetY(PULLING)
        .failOffsetX([-PULLING, PULLING])
        // Not the gesture's `translationY`: that only starts where the gesture was recognised.
        .onBegin(({ absoluteY }) => {
          touched.value = absoluteY;
        })
        .onStart(() => {
          cancelAnimation(pulled);
          from.value = pulled.value;
        })
        .onUpdate(({ absoluteY }) => {
          pulled.value = pullOffset(from.value + absoluteY - touched.value, full);
        })
        .onEnd((_event, isReleased) => {
          const refreshes = isReleased && pulled.value >= enough;
          pulled.value = refreshes
            ? withSequence(withTiming(full), withDelay(CONFIRMED, withTiming(0)))
            : withTiming(0);
          if (refreshes) scheduleOnRN(refresh);
        })
    );
  }, [isEnabled, enough, full, from, pulled, touched]);

  const place = useAnimatedStyle(() => ({ transform: [{ translateY: pulled.value - full }] }));
  if (!refreshControl) return <View {...others}>{children}</View>;
  return (
    // A finger that moves up scrolls the views around.
    <GestureDetector gesture={pan} touchAction="pan-down">
      <View aria-busy={refreshing} {...others}>
        {children}
        <View style={styles.window}>
          <Animated.View style={[styles.header, { height: full }, place]}>
            {cloneElement(refreshControl, { progress, progressViewOffset: refreshing ? full : 0 })}
          </Animated.View>
        </View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none', zIndex: 1000 },
  header: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
});
