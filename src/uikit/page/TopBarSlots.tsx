import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

export interface TopBarButtonEntry {
  view: () => ReactNode;
  /** By default the bar's handler for this side is called. */
  action?: () => void;
  /** What screen readers say. */
  label?: string;
  disabled?: boolean;
}
export type TopBarButton = (() => ReactNode) | TopBarButtonEntry;
/** Undefined is a place without a button, so that both sides have the same width. */
type TopBarSlot = TopBarButton | undefined;

/** What the bar shows between the buttons of both sides. */
export interface TopBarTitle {
  title?: string;
  /** Shows `imageTitle`, if there is one, in place of the title. */
  useTitleImage?: boolean;
  imageTitle?: ImageAsset;
  titleStyle?: StyleProp<TextStyle>;
  /** Gives a long title two lines. Only for the gorvent look. */
  isLongTitleStyle?: boolean;
}

/** Props of the bar's content, in each of its looks. */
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

/** Makes both lists as long as the longer one. */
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
            // A left button without a label of its own is the back button.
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
