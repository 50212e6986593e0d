import { memo, useEffect } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { moveTo } from '#/uikit/motion/motion';

import { PressArea } from './PressArea';

interface FloatingPinButtonProps {
  /** One of `R.Enums.TAB_POSITION`. */
  currentTab?: number;
  /** State of the store map's sheet: 0 is collapsed, 1 is expanded. */
  searchStoresMapContentMode?: number;
  /** Whether the PIN card is open. */
  showPin: boolean;
  onPinButtonPressed: () => void;
}

const SIZE = 56;
const MARGIN = 8;
/** How far the button rises to stand above the collapsed sheet. */
const LIFT = 130;
const MOTION = { duration: 350, easing: Easing.inOut(Easing.ease) };
const SAMPLES = Array.from({ length: 21 }, (_, index) => index / 20);

/** What a page leaves free at its lower edge, so that the button does not cover its last line. */
export const floatingPinRoom = (): number => (R.Constants.useFloatingPinButton ? SIZE + 2 * MARGIN : 0);

/** Floats above the tabs. It flies to the middle of the screen while the PIN card opens there. */
export const FloatingPinButton = memo(function FloatingPinButton(props: FloatingPinButtonProps) {
  const { currentTab, searchStoresMapContentMode: mode = 0, showPin, onPinButtonPressed } = props;
  const isOnMap = currentTab !== undefined && currentTab === R.Enums.TAB_POSITION.SEARCH_STORES_MAP;
  const lift = useLazyRef(() => new Animated.Value(0));
  const flight = useLazyRef(() => new Animated.Value(0));

  useEffect(() => {
    moveTo(flight, showPin ? 1 : 0, MOTION).start();
  }, [showPin, flight]);
  useEffect(() => {
    if (!isOnMap || mode === 1) moveTo(lift, 0, MOTION).start();
    else if (mode === 0) moveTo(lift, -LIFT, MOTION).start();
  }, [isOnMap, mode, lift]);

  const bottom = R.Dimens.TabbarHeight + MARGIN;
  const aside = -R.Dimens.MAX_WIDTH / 2 + SIZE / 2 + MARGIN;
  const up = -R.Dimens.MAX_HEIGHT / 2 + bottom + SIZE / 2 + (isOnMap && mode < 2 ? LIFT : 0);
  // The button flies mostly sideways at first, then mostly upwards.
  const path = (offsetAt: (t: number) => number) =>
    flight.interpolate({ inputRange: SAMPLES, outputRange: SAMPLES.map((t) => Math.round(offsetAt(t))) });
  const place = {
    bottom,
    backgroundColor: R.Colors.primary,
    opacity: flight.interpolate({ inputRange: [0, 1], outputRange: [1, 0] }),
    transform: [
      {
        translateY: Animated.add(
          lift,
          path((t) => t * t * up),
        ),
      },
      { translateX: path((t) => (2 * t - t * t) * aside) },
      { scale: flight.interpolate({ inputRange: [0, 1], outputRange: [1, 1.5] }) },
    ],
  };
  return (
    <Animated.View aria-hidden={showPin} style={[styles.disc, place, showPin && styles.flown]}>
      <PressArea label={R.I18n.t('get_pin')} disabled={showPin} onPress={onPinButtonPressed} style={styles.button}>
        <Picture source={R.Images.ic_pin} resizeMode="contain" style={styles.icon} />
      </PressArea>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  disc: {
    borderRadius: SIZE / 2,
    boxShadow: '0 4px 4.65px #0000004D',
    height: SIZE,
    position: 'absolute',
    right: MARGIN,
    width: SIZE,
  },
  flown: { pointerEvents: 'none' },
  button: { alignItems: 'center', height: SIZE, justifyContent: 'center' },
  icon: { height: SIZE, width: SIZE },
});
