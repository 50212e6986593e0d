import { useState } from 'react';
import { ActivityIndicator, type ColorValue, StyleSheet, View } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedReaction, useAnimatedStyle } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { os } from '#/platform/os';

import type { PullIndicatorProps } from './RefreshableView';

interface SimpleRefreshControlProps extends PullIndicatorProps {
  color?: ColorValue;
}

/** The disc in the header of a `RefreshableView`. It gets its full colour when the header is fully open. */
export function SimpleRefreshControl({ refreshing, progress, color = 'black' }: SimpleRefreshControlProps) {
  const look = useAnimatedStyle(() => ({
    opacity: interpolate(progress?.value ?? 0, [0.99, 1], [0.2, 1], Extrapolation.CLAMP),
  }));
  const [isOpen, setOpen] = useState(false);
  useAnimatedReaction(
    () => (progress?.value ?? 0) > 0,
    (open, before) => {
      if (open !== (before ?? false)) scheduleOnRN(setOpen, open);
    },
  );
  return (
    <View aria-hidden style={styles.disc}>
      <Animated.View style={look}>
        <ActivityIndicator
          color={color}
          // On Android, an indicator that stands still shows only a dot. A closed one would keep the phone drawing.
          animating={refreshing || (isOpen && os.branch === 'android')}
          hidesWhenStopped={false}
        />
      </Animated.View>
    </View>
  );
}

const SIZE = 44;
const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    backgroundColor: '#FFFFFF',
    borderRadius: SIZE / 2,
    boxShadow: '0 2px 6px #00000040',
    height: SIZE,
    justifyContent: 'center',
    width: SIZE,
  },
});
