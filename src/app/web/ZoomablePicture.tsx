/*
 * Shows one picture of a row, which the member can drag, pinch and double-tap. `placeAtRest` gives
 * the scale and offset that it starts from and goes back to once another picture is current. The
 * gestures write to the shared values `x`, `y` and `scale`, which the animated style reads. A drag
 * first uses up the room inside the picture and passes what is left to `strip`; on release the
 * host learns through `onSettle` which way to go.
 */
import { useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { Picture } from '#/platform/picture';

interface Size {
  width: number;
  height: number;
}

interface ZoomablePictureProps {
  url: string;
  label?: string;
  /** In pixels. */
  size: Size;
  /** Of the place that the picture is shown in. */
  frame: Size;
  isCurrent: boolean;
  /** Where the row of pictures stands; a pull beyond the picture's edge moves it. */
  strip: SharedValue<number>;
  /** The member has let go of the row, so many pictures further: -1, 0 or 1. */
  onSettle: (steps: number) => void;
}

const LARGEST = 4;
const TAPPED = 2;
const QUICK = 500;

/** How a picture lies at rest: one much taller than its place fills the width instead, and begins at its top. */
function placeAtRest({ width, height }: Size, frame: Size) {
  const fit = Math.min(frame.width / width, frame.height / height);
  const shown = { width: width * fit, height: height * fit };
  const isTall = height / width > frame.height / frame.width && width > frame.width;
  const scale = isTall ? frame.width / shown.width : 1;
  // The picture is centred in its frame, so half of what sticks out is hidden above it, and moving
  // it down by that much shows its top. A 1000 x 4000 picture in a 400 x 800 frame is shown at 200
  // x 800, scaled by 2 to 400 x 1600, and rests at y = 400.
  const hidden = Math.max(0, shown.height * scale - frame.height) / 2;
  return { shown, scale, y: height > 2 * width ? hidden : 0 };
}

export function ZoomablePicture(props: ZoomablePictureProps) {
  const { url, label, isCurrent, strip, onSettle } = props;
  const { width, height } = props.frame;
  const rest = placeAtRest(props.size, props.frame);
  const { shown } = rest;
  const [isLoading, setLoading] = useState(true);
  const scale = useSharedValue(rest.scale);
  const x = useSharedValue(0);
  const y = useSharedValue(rest.y);
  /** Where everything stood when the fingers came down. */
  const from = useSharedValue({ x: 0, y: 0, scale: 1, strip: 0 });

  // A picture that was swiped away loses its zoom here, so it is at rest when the member comes
  // back to it.
  useEffect(() => {
    if (isCurrent) return;
    scale.value = rest.scale;
    x.value = 0;
    y.value = rest.y;
  }, [isCurrent, rest.scale, rest.y, scale, x, y]);

  const gesture = useMemo(() => {
    const keep = () => {
      'worklet';
      return { x: x.value, y: y.value, scale: scale.value, strip: strip.value };
    };
    const within = (value: number, length: number, place: number) => {
      'worklet';
      // Half of what sticks out: a picture 400 wide at scale 2 in a place of 400 may move 200
      // either way. One that fits has a limit of 0 and stays in the middle.
      const limit = Math.max(0, length * scale.value - place) / 2;
      return Math.min(limit, Math.max(-limit, value));
    };
    const pan = Gesture.Pan()
      .onStart(() => {
        from.value = keep();
      })
      .onUpdate(({ translationX, translationY }) => {
        const wanted = from.value.x + translationX;
        x.value = within(wanted, shown.width, width);
        y.value = within(from.value.y + translationY, shown.height, height);
        // What the picture cannot take moves the row: from x = 150 with a limit of 200, a drag of
        // 80 leaves x at 200 and moves the strip by 30.
        strip.value = from.value.strip + wanted - x.value;
      })
      .onEnd(({ velocityX }) => {
        const pulled = strip.value - from.value.strip;
        const isFar = Math.abs(pulled) > width / 3 || (pulled !== 0 && Math.abs(velocityX) > QUICK);
        // A pull to the left is negative but asks for the next picture, hence the minus sign.
        // Gesture callbacks run on the UI thread, so the host's function has to be scheduled on
        // the React Native one.
        scheduleOnRN(onSettle, isFar ? -Math.sign(pulled) : 0);
      });
    const pinch = Gesture.Pinch()
      .onStart(() => {
        from.value = keep();
      })
      .onUpdate((event) => {
        scale.value = Math.min(LARGEST, Math.max(1, from.value.scale * event.scale));
        // Zooming out leaves less room to move, so the offsets are limited again. `scale` must be
        // set first, because `within` reads it.
        x.value = within(x.value, shown.width, width);
        y.value = within(y.value, shown.height, height);
      });
    const doubleTap = Gesture.Tap()
      .numberOfTaps(2)
      .onEnd(() => {
        const isAtRest = scale.value === rest.scale;
        scale.value = withTiming(isAtRest ? rest.scale * TAPPED : rest.scale);
        x.value = withTiming(0);
        y.value = withTiming(isAtRest ? 0 : rest.y);
      });
    return Gesture.Race(doubleTap, Gesture.Simultaneous(pan, pinch));
  }, [from, height, onSettle, rest.scale, rest.y, scale, shown.height, shown.width, strip, width, x, y]);

  const look = useAnimatedStyle(() => ({
    transform: [{ translateX: x.value }, { translateY: y.value }, { scale: scale.value }],
  }));
  return (
    <GestureDetector gesture={gesture}>
      <View style={[styles.frame, { width, height }]}>
        {isLoading && <ActivityIndicator color="white" style={StyleSheet.absoluteFill} />}
        {/* A browser would take hold of the picture itself. */}
        <Animated.View style={[shown, styles.picture, look]}>
          <Picture
            source={url}
            label={label}
            resizeMode="contain"
            onLoad={() => setLoading(false)}
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  picture: { pointerEvents: 'none' },
});
