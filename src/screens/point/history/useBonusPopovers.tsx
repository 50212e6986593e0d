/*
 * Keeps the list of popovers and returns a layer that draws them, a function that toggles one and
 * a function that hides all. The state says which are mounted; the map of handles, filled by their
 * refs, tells `toggle` whether a row already has one. Hiding goes through the handle, and the
 * entry leaves the state only when the popover calls `onHide`.
 */
import { type ReactNode, useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import type { GiftButtonRect } from '#/uikit/points/PointHistoryItemView';
import { PointHistoryPopover } from '#/uikit/points/PointHistoryPopover';
import type { HistoryRecord } from '#/uikit/points/pointHistoryRecord';
import type { PopoverHandle } from '#/uikit/popups/Popover';

import { amountStyles } from './amountStyles';

interface Popover {
  index: number;
  data: HistoryRecord;
  anchorPoint: { x: number; y: number };
}

interface BonusPopovers {
  view: ReactNode;
  /** Opens or closes the popover of a row. */
  toggle: (row: Pick<Popover, 'index' | 'data'>, button: GiftButtonRect) => void;
  hideAll: () => void;
}

/** The popovers below the gift buttons. They say which points were a bonus. */
export function useBonusPopovers(): BonusPopovers {
  const [popovers, setPopovers] = useState<readonly Popover[]>([]);
  // In a ref, so that the map stays the same through all renders. `toggle` and `hideAll` depend on
  // it alone and thus keep their identity.
  const handles = useRef(new Map<number, PopoverHandle>()).current;

  const hideAll = useCallback(() => handles.forEach((popover) => popover.hide()), [handles]);
  const toggle = useCallback<BonusPopovers['toggle']>(
    ({ index, data }, { pageX, pageY, width, height }) => {
      const open = handles.get(index);
      if (open) {
        open.hide();
        return;
      }
      // The middle of the button, 10 above its lower edge. A button of 20 by 20 at (300, 200)
      // gives the anchor (310, 210).
      const anchorPoint = { x: pageX + width / 2, y: pageY + height - 10 };
      // The filter takes out an older entry of the same row, because the index is the React key
      // and the key of the handle.
      setPopovers((others) => [{ index, data, anchorPoint }, ...others.filter((other) => other.index !== index)]);
    },
    [handles],
  );

  const { pointStyle, unitStyle } = amountStyles();
  const view = (
    <View style={styles.layer}>
      {popovers.map(({ index, data, anchorPoint }) => (
        <PointHistoryPopover
          key={index}
          ref={(handle) => {
            // The ref function is new on each render, so React calls the old one with null and
            // then the new one with the handle. The map is complete again after each commit.
            if (handle) handles.set(index, handle);
            else handles.delete(index);
          }}
          enableAutoDismiss
          index={index}
          data={data}
          anchorPoint={anchorPoint}
          backgroundColor={R.Colors.popoverBackground}
          textColor={R.Colors.pointHistoryItemTitleText}
          customAmountStyle={pointStyle}
          customCurrencyStyle={unitStyle}
          onHide={() => setPopovers((open) => open.filter((popover) => popover.index !== index))}
        />
      ))}
    </View>
  );
  return { view, toggle, hideAll };
}

/**
 * `box-none` lets touches through to the list below, while the popovers themselves still receive
 * them.
 */
const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
