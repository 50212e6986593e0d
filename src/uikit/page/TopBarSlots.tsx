import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

export interface TopBarButtonEntry {
  view: () => ReactNode;
  /** Without it the bar's own handler of that side is called. */
  action?: () => void;
  /** What screen readers say. */
  label?: string;
  disabled?: boolean;
}
export type TopBarButton = (() => ReactNode) | TopBarButtonEntry;
/** A place without a button, so that both sides are equally wide. */
type TopBarSlot = TopBarButton | undefined;

/** What stands between the buttons of both sides. */
export interface TopBarTitle {
  title?: string;
  /** Shows `imageTitle`, when there is one, in place of the title. */
  useTitleImage?: boolean;
  imageTitle?: ImageAsset;
  titleStyle?: StyleProp<TextStyle>;
  /** Lets a long title have two lines, in the bar's other look. */
  isLongTitleStyle?: boolean;
}

/** For each of the bar's looks. */
export interface TopBarContentProps extends TopBarTitle {
  left: TopBarSlot[];
  right: TopBarSlot[];
  onLeftButtonClicked: () => void;
  onRightButtonClicked: () => void;
}

/** Width that a touch needs. */
const FINGER = 44;

interface TopBarSlotsProps {
  side: 'left' | 'right';
  slots: readonly TopBarSlot[];
  width: number;
  onClicked: () => void;
}

export const listButtons = (buttons: TopBarButton | readonly TopBarButton[] = []): TopBarSlot[] => [buttons].flat();

/** Both lists as long as the longer one. */
export function padSlots(left: TopBarSlot[], right: TopBarSlot[]): [TopBarSlot[], TopBarSlot[]] {
  const length = Math.max(left.length, right.length);
  const pad = (slots: TopBarSlot[]) => Array.from({ length }, (_, index) => slots[index]);
  return [pad(left), pad(right)];
}

export function TopBarSlots({ side, slots, width, onClicked }: TopBarSlotsProps) {
  return (
    <View style={styles.row}>
      {slots.map((slot, index) => {
        const entry = typeof slot === 'function' ? { view: slot } : slot;
        return (
          <PressArea
            key={index}
            testID={side === 'left' ? R.IDs.leftTopButton : R.IDs.rightTopButton}
            // A button that brings no name of its own stands where members expect the way back.
            label={entry?.label ?? (side === 'left' ? R.I18n.t('back') : undefined)}
            {...(!entry && { 'aria-hidden': true, accessible: false, tabIndex: -1 as const })}
            hitSlop={width < FINGER ? (FINGER - width) / 2 : undefined}
            disabled={entry?.disabled}
            onPress={entry?.action ?? onClicked}
            style={[styles.slot, { width, alignItems: side === 'left' ? 'flex-start' : 'flex-end' }]}
          >
            {entry?.view()}
          </PressArea>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  slot: { height: 48, justifyContent: 'center' },
});
