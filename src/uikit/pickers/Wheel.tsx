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
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { useWheelInput, wheelSnap } from './wheelInput';

const ROW = 40;
/** Of a turned row, in rows: what has gone a quarter round is out of sight. */
const RADIUS = 2.75;
/** Rows on each side of the middle that lie on the drum. The others are flat, which only a wheel that flies by shows. */
const MARGIN = 6;
/** Rows that are drawn, or left out, together. */
const GROUP = 50;
/** A wheel that has passed no row for so long stands still. */
const REST = 200;

export interface WheelHandle {
  /** What stands under the mark, also while the wheel still turns. */
  readonly index: number;
}

interface WheelProps {
  ref?: Ref<WheelHandle>;
  /** What is chosen here, for screen readers. */
  label: string;
  items: readonly string[];
  selected: number;
  onSelect: (index: number) => void;
  color?: string;
  testID?: string;
}

export const wheelHeight = (): number => (R.Dimens.isSmallWidth ? 260 : 220);

/** One turning column of a picker. It reports a row when it has come to rest there. */
export function Wheel({ ref, label, items, selected, onSelect, color, testID }: WheelProps) {
  const height = wheelHeight();
  const last = items.length - 1;
  // Phones jump there again whenever this changes.
  const start = useLazyRef(() => ({ x: 0, y: selected * ROW }));
  const offset = useSharedValue(start.y);
  const wheel = useRef<View>(null);
  const scroller = useRef<Animated.ScrollView>(null);
  const [middle, setMiddle] = useState(selected);
  // `aim` is where the wheel turns by itself: what it passes on its way there is nobody's choice.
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

  useEffect(() => {
    if (state.index !== selected) turnTo(selected);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only a new choice turns the wheel
  }, [selected]);
  useEffect(() => {
    // Browsers begin at the top.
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
      role="slider"
      tabIndex={0}
      testID={testID}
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
  /** Absent where it is too far away for the rows to be seen. */
  middle?: number;
}

/** A group of rows. A wheel may have ten thousand, of which only those about the middle are drawn. */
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

/** The further from the middle, the flatter and the fainter. */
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
