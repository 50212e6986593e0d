import { useEffect, useRef } from 'react';
import { Animated, Easing, PixelRatio, View, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { R } from '#/resource/registry';
import { moveTo } from '#/uikit/motion/motion';

interface IndicatorProps {
  /** Index of the tab that it marks. */
  activeIndex: number;
  numberOfTabItems: number;
  barWidth: number;
}

/** Height of a tab's item. Indicators are cut off at this height. */
export const tabbarItemHeight = () => R.Dimens.StandardTabBar - (R.Dimens.isSmallHeight ? 4 : 0);

/** Rounded to whole pixels, so that the indicator covers the tab exactly. */
const slotWidth = ({ numberOfTabItems, barWidth }: IndicatorProps) =>
  PixelRatio.roundToNearestPixel(barWidth / numberOfTabItems);

/** The style of an indicator. Undefined if the edition has none. */
export function shapeIndicator(width: number): ViewStyle | undefined {
  const height = tabbarItemHeight();
  const diameter = height - 4;
  switch (R.Layout.tabbarShapeIndicator) {
    case 'none':
      return undefined;
    case 'circle':
      return { width: diameter, height: diameter, borderRadius: diameter, left: (width - diameter) / 2, top: 2 };
    case 'rectangle':
      return { width, height, left: 0, top: 0 };
    default: {
      // The lower part is cut off.
      const radius = width / 2;
      return { width, height: width, left: 0, top: 0, borderTopLeftRadius: radius, borderTopRightRadius: radius };
    }
  }
}

/** The background of a tab that is not selected. */
export function TabbarIndicatorInactive(props: IndicatorProps) {
  const shape = shapeIndicator(slotWidth(props));
  const backgroundColor = R.Colors.tabIndicatorBackground;
  if (!shape || backgroundColor === 'transparent') return null;
  const translateX = placeOf(props);
  return <View style={[shape, { backgroundColor, position: 'absolute', transform: [{ translateX }] }]} />;
}

function placeOf(props: IndicatorProps): number {
  const { activeIndex, numberOfTabItems: slots, barWidth } = props;
  return slots > 1 ? (activeIndex * (barWidth - slotWidth(props))) / (slots - 1) : 0;
}

const SLIDE = { duration: 350, easing: Easing.out(Easing.back(1.2)) };
const DROP = { duration: 75, easing: Easing.inOut(Easing.exp) };

/** The background of the selected tab. It moves to the next tab sideways, or down and up again. */
export function TabbarIndicator(props: IndicatorProps) {
  const { activeIndex } = props;
  const target = placeOf(props);
  const place = useLazyRef(() => new Animated.Value(target));
  const drop = useLazyRef(() => new Animated.Value(0));
  const shown = useRef<number>(undefined);
  const isVertical = R.Layout.tabbarAnimationIndicator === 'vertical';

  useEffect(() => {
    const before = shown.current;
    shown.current = activeIndex;
    // Only the width of the bar has changed.
    if (before === activeIndex) return place.setValue(target);
    if (isVertical) {
      const motion = Animated.sequence([
        moveTo(drop, R.Dimens.TabbarHeight, DROP),
        moveTo(place, target, { duration: 0 }),
        moveTo(drop, 0, DROP),
      ]);
      motion.start();
      return () => motion.stop();
    }
    if (before === undefined) return undefined;
    const motion = moveTo(place, target, SLIDE);
    motion.start();
    return () => motion.stop();
  }, [activeIndex, drop, isVertical, place, target]);

  const shape = shapeIndicator(slotWidth(props));
  if (!shape) return null;
  return (
    <Animated.View
      testID="tabbar-indicator"
      style={[
        shape,
        {
          backgroundColor: R.Colors.tabIndicator,
          position: 'absolute',
          transform: [{ translateX: place }, { translateY: drop }],
        },
      ]}
    />
  );
}
