import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

import { DotRow } from './DotRow';

interface ReanimatedPaginationProps {
  numberOfPage: number;
  activePage: number;
  activeColor: string;
  inactiveColor: string;
}

/** The carousel's dots. The highlight moves over the dots between the old page and the new one. */
export function ReanimatedPagination({ numberOfPage, activePage, ...colors }: ReanimatedPaginationProps) {
  const position = useSharedValue(activePage);
  const previous = useRef(activePage);
  useEffect(() => {
    // From the last page to the first, the highlight jumps instead of moving back over all dots.
    const isNewRound = previous.current === numberOfPage - 1 && activePage === 0;
    previous.current = activePage;
    position.value = isNewRound ? 0 : withTiming(activePage);
  }, [activePage, numberOfPage, position]);
  return (
    <DotRow numberOfPage={numberOfPage} renderDot={(index) => <Dot index={index} position={position} {...colors} />} />
  );
}

interface DotProps extends Pick<ReanimatedPaginationProps, 'activeColor' | 'inactiveColor'> {
  index: number;
  position: SharedValue<number>;
}

function Dot({ index, position, activeColor, inactiveColor }: DotProps) {
  const color = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(Math.abs(position.value - index), [0, 1], [activeColor, inactiveColor]),
  }));
  return <Animated.View style={[styles.dot, color]} />;
}

const styles = StyleSheet.create({
  // The bright ring keeps the dots visible on dark pictures.
  dot: { borderRadius: 4, boxShadow: '0 0 0 1px #ffffffcc', height: 8, width: 8 },
});
