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

/** What the container reads of its indicator, and gives it. */
export interface PullIndicatorProps {
  refreshing: boolean;
  onRefresh?: () => void;
  /** 1 when the header is fully open, more when it is pulled further. */
  progress?: SharedValue<number>;
  /** How far the header is open at rest. */
  progressViewOffset?: number;
}

interface RefreshableViewProps extends ViewProps {
  /** The indicator in the header, such as a `SimpleRefreshControl`; without it nothing can be pulled. */
  refreshControl?: ReactElement<PullIndicatorProps>;
  /** Height of the header, and the pull that opens it fully. */
  maximumScrollDistance?: number;
  /** So much of that distance starts a refresh. */
  scrollDistanceThreshold?: number;
  children?: ReactNode;
}

/** Further than a finger trembles while it presses. */
const PULLING = 10;
/** How long a header stays that nobody holds open, so that the member sees it was understood. */
const CONFIRMED = 100;

/** Still content, over which a header can be pulled down to ask for fresh data. For what scrolls there is `RefreshControl`. */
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
        // The gesture's own translation begins only where it was recognised.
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
    // Fingers that move up scroll whatever lies around.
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
