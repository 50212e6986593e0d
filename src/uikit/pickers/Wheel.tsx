import { memo, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type AccessibilityActionEvent, Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Timer } from '#/core/timer';
import { hasSupportWheelPickerCurved } from '#/core/utils/device';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { useWheelInput, wheelSnap } from './wheelInput';

const ROW = 40;
/** Radius of the drum, in rows. Rows that are a quarter turn away are out of sight. */
const RADIUS = 2.75;
/** Rows on each side of the middle that lie on the drum. The others are flat, which only shows while it turns fast. */
const MARGIN = 6;
/** Rows that are rendered, or left out, together. */
const GROUP = 50;
/** A wheel that has passed no row for this time stands still. */
const REST = 200;

export interface WheelHandle {
  /** The row under the mark, even while the wheel turns. */
  readonly index: number;
}

interface WheelProps {
  ref?: Ref<WheelHandle>;
  /** Name of the wheel for screen readers. */
  label: string;
  items: readonly string[];
  selected: number;
  onSelect: (index: number) => void;
  color?: string;
}

export const wheelHeight = (): number => (R.Dimens.isSmallWidth ? 260 : 220);

/** One wheel of a picker. It reports a row when it stops there. */
export function Wheel({ ref, label, items, selected, onSelect, color }: WheelProps) {
  const height = wheelHeight();
  const last = items.length - 1;
  // Must stay the same object, because phones jump there again whenever it changes.
  const start = useLazyRef(() => ({ x: 0, y: selected * ROW }));
  const offset = useSharedValue(start.y);
  const wheel = useRef<View>(null);
  const scroller = useRef<Animated.ScrollView>(null);
  const [middle, setMiddle] = useState(selected);
  // `aim` is the row to which the wheel turns by itself. The rows that it passes on the way are not chosen.
  const state = useRef({ index: selected, aim: undefined as number | undefined, isHeld: false }).current;
  useImperativeHandle(ref, () => state, [state]);

  const turnTo = (index: number) => {
    Timer.clearTimeout(state);
    Object.assign(state, { index, aim: index });
    scroller.current?.scrollTo({ y: index * ROW, animated: true });
  };
  const choose = (wanted: number) => {
    const index = Math.max(0, Math.min(last, wanted));
    turnTo(index);
    if (index !== selected) onSelect(index);
  };
  const rest = () => {
    if (!state.isHeld && state.index !== selected && state.index <= last) onSelect(state.index);
  };
  const latest = useRef({ rest, choose });
  useEffect(() => {
    latest.current = { rest, choose };
  });
  const waitForRest = () => Timer.setTimeout(state, 'rest', () => latest.current.rest(), REST);
  const hold = (isHeld: boolean) => {
    Object.assign(state, { isHeld, aim: undefined });
    if (!isHeld) waitForRest();
  };
  const pass = useLazyRef(() => (index: number) => {
    setMiddle(index);
    if (state.aim !== undefined && state.aim !== index) return;
    Object.assign(state, { index, aim: undefined });
    waitForRest();
  });

  const showSelected = useEffectEvent(() => {
    if (state.index !== selected) turnTo(selected);
  });
  useEffect(() => showSelected(), [selected]);
  useEffect(() => {
    // Browsers ignore `contentOffset` and start at the top.
    scroller.current?.scrollTo({ y: state.index * ROW, animated: false });
    return () => Timer.clearTimeout(state);
  }, [state]);

  const onScroll = useAnimatedScrollHandler((event) => {
    offset.value = event.contentOffset.y;
  });
  useAnimatedReaction(
    () => Math.round(offset.value / ROW),
    (index, previous) => {
      if (previous !== null && index !== previous) scheduleOnRN(pass, index);
    },
  );
  useWheelInput(wheel, () => scroller.current?.getScrollableNode(), {
    step: ROW,
    items,
    selected,
    choose,
    hold,
  });

  const chooseRow = useLazyRef(() => (index: number) => latest.current.choose(index));
  const isCurved = hasSupportWheelPickerCurved();
  const act = ({ nativeEvent }: AccessibilityActionEvent) =>
    choose(selected + (nativeEvent.actionName === 'increment' ? 1 : -1));
  return (
    <View
      ref={wheel}
      accessible
      accessibilityRole="adjustable"
      tabIndex={0}
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={last}
      aria-valuenow={selected}
      aria-valuetext={items[selected]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={act}
      style={[styles.wheel, { height }]}
    >
      <Animated.ScrollView
        ref={scroller}
        aria-hidden
        tabIndex={-1}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={1}
        snapToInterval={ROW}
        contentOffset={start}
        onScroll={onScroll}
        onScrollBeginDrag={() => hold(true)}
        onScrollEndDrag={() => hold(false)}
        style={wheelSnap.scroller}
        contentContainerStyle={{ paddingVertical: (height - ROW) / 2 }}
      >
        {Array.from({ length: Math.ceil(items.length / GROUP) }, (_, group) => (
          <Rows
            key={group}
            {...{ items, offset, isCurved, color }}
            first={group * GROUP}
            middle={Math.abs(group - Math.floor(middle / GROUP)) <= 1 ? middle : undefined}
            onPress={chooseRow}
          />
        ))}
      </Animated.ScrollView>
    </View>
  );
}

interface Look {
  offset: SharedValue<number>;
  isCurved: boolean;
  color?: string;
  onPress: (index: number) => void;
}

interface RowsProps extends Look {
  items: readonly string[];
  first: number;
  /** Undefined if the middle row is too far away for these rows to be seen. */
  middle?: number;
}

/** A group of rows. A wheel may have ten thousand rows, and only renders those near the middle. */
const Rows = memo(function Rows({ items, first, middle, ...look }: RowsProps) {
  const rows = items.slice(first, first + GROUP);
  if (middle === undefined) return <View style={[{ height: rows.length * ROW }, wheelSnap.row]} />;
  return rows.map((text, position) => {
    const index = first + position;
    return <Row key={index} {...look} {...{ text, index }} isNear={Math.abs(index - middle) <= MARGIN} />;
  });
});

interface RowProps extends Look {
  text: string;
  index: number;
  isNear: boolean;
}

const Row = memo(function Row({ text, index, offset, isCurved, isNear, color, onPress }: RowProps) {
  const label = <AppText numberOfLines={1} maxFontSizeMultiplier={1.2} style={[styles.text, { color }]} text={text} />;
  return (
    <View style={[styles.row, wheelSnap.row]}>
      {isNear ? (
        <OnDrum index={index} offset={offset} isCurved={isCurved}>
          <Pressable accessible={false} tabIndex={-1} onPress={() => onPress(index)} style={styles.row}>
            {label}
          </Pressable>
        </OnDrum>
      ) : (
        label
      )}
    </View>
  );
});

type OnDrumProps = Pick<RowProps, 'index' | 'offset' | 'isCurved'> & { children: ReactNode };

/** Draws a row flatter and fainter, the further it is from the middle. */
function OnDrum({ index, offset, isCurved, children }: OnDrumProps) {
  const style = useAnimatedStyle(() => {
    const away = index - offset.value / ROW;
    if (!isCurved) return { opacity: Math.max(0.2, 1 - Math.abs(away) * 0.3) };
    const angle = Math.max(-Math.PI / 2, Math.min(Math.PI / 2, away / RADIUS));
    const depth = Math.cos(angle);
    return {
      opacity: depth ** 1.5,
      transform: [
        { translateY: (RADIUS * Math.sin(angle) - away) * ROW },
        { scaleX: 0.85 + 0.15 * depth },
        { scaleY: depth },
      ],
    };
  });
  return <Animated.View style={style}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  wheel: { flex: 1, overflow: 'hidden' },
  row: { alignItems: 'center', height: ROW, justifyContent: 'center' },
  text: { fontSize: 20 },
});
