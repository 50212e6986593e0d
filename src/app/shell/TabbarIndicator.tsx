import { useEffect, useRef } from 'react';
import { Animated, Easing, PixelRatio, View, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { R } from '#/resource/registry';
import { moveTo } from '#/uikit/motion/motion';

interface IndicatorProps {
  /** The slot that it stands in. */
  activeIndex: number;
  numberOfTabItems: number;
}

/** Height of an item, and of the part of the bar that indicators are seen in. */
export const tabbarItemHeight = () => R.Dimens.StandardTabBar - (R.Dimens.isSmallHeight ? 4 : 0);

/** Whole pixels, so that an indicator covers its slot exactly. */
const slotWidth = (slots: number) => PixelRatio.roundToNearestPixel(R.Dimens.MAX_WIDTH / slots);

/** Shape and place of an indicator within a slot; nothing when the edition wants none. */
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
      // The bar cuts its lower part off.
      const radius = width / 2;
      return { width, height: width, left: 0, top: 0, borderTopLeftRadius: radius, borderTopRightRadius: radius };
    }
  }
}

/** Marks the place of a slot; the indicator covers the mark of the selected one. */
export function TabbarIndicatorInactive({ activeIndex, numberOfTabItems }: IndicatorProps) {
  const width = slotWidth(numberOfTabItems);
  const shape = shapeIndicator(width);
  const backgroundColor = R.Colors.tabIndicatorBackground;
  if (!shape || backgroundColor === 'transparent') return null;
  const translateX = placeOf(activeIndex, numberOfTabItems);
  return <View style={[shape, { backgroundColor, position: 'absolute', transform: [{ translateX }] }]} />;
}

function placeOf(index: number, slots: number): number {
  return slots > 1 ? (index * (R.Dimens.MAX_WIDTH - slotWidth(slots))) / (slots - 1) : 0;
}

const SLIDE = { duration: 350, easing: Easing.out(Easing.back(1.2)) };
const DROP = { duration: 75, easing: Easing.inOut(Easing.exp) };

/** Stands under the selected slot, and moves there along the bar or from below. */
export function TabbarIndicator({ activeIndex, numberOfTabItems }: IndicatorProps) {
  const target = placeOf(activeIndex, numberOfTabItems);
  const place = useLazyRef(() => new Animated.Value(target));
  const drop = useLazyRef(() => new Animated.Value(0));
  const isFirst = useRef(true);
  const isVertical = R.Layout.tabbarAnimationIndicator === 'vertical';

  useEffect(() => {
    const wasFirst = isFirst.current;
    isFirst.current = false;
    if (isVertical) {
      const motion = Animated.sequence([
        moveTo(drop, R.Dimens.TabbarHeight, DROP),
        moveTo(place, target, { duration: 0 }),
        moveTo(drop, 0, DROP),
      ]);
      motion.start();
      return () => motion.stop();
    }
    if (wasFirst) return undefined;
    const motion = moveTo(place, target, SLIDE);
    motion.start();
    return () => motion.stop();
  }, [drop, isVertical, place, target]);

  const shape = shapeIndicator(slotWidth(numberOfTabItems));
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
