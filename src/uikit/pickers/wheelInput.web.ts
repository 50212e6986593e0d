import { useEffect, useRef } from 'react';
import type { ViewStyle } from 'react-native';

import type { WheelControl, WheelInput, WheelSnap } from './wheelInput.types';

const SNAPPING = 'y mandatory';

export const wheelSnap: WheelSnap = {
  scroller: { scrollSnapType: SNAPPING } as ViewStyle,
  row: { scrollSnapAlign: 'center' } as ViewStyle,
};

const PAGE = 5;
/** Letters that follow each other within this time search for a row together. */
const TYPING_PAUSE = 1000;
/** How long a wheel that was flung with the mouse keeps its speed. */
const GLIDE = 250;

/** The row to which a key leads from the chosen one. */
const steps: { [key: string]: (control: WheelControl) => number } = {
  ArrowUp: ({ selected }) => selected - 1,
  ArrowLeft: ({ selected }) => selected - 1,
  ArrowDown: ({ selected }) => selected + 1,
  ArrowRight: ({ selected }) => selected + 1,
  PageUp: ({ selected }) => selected - PAGE,
  PageDown: ({ selected }) => selected + PAGE,
  Home: () => 0,
  End: ({ items }) => items.length - 1,
};

/** Arrow keys turn the wheel by one row. Typed letters and digits lead to the row that starts with them. */
function listenToKeys(node: HTMLElement, control: () => WheelControl): () => void {
  let typed = '';
  let typedAt = 0;
  const onKey = (event: KeyboardEvent) => {
    if (event.ctrlKey || event.metaKey || event.altKey) return;
    const { items, choose } = control();
    const step = steps[event.key];
    if (step) choose(step(control()));
    else if (/^\S$/.test(event.key)) {
      typed = event.timeStamp - typedAt < TYPING_PAUSE ? typed + event.key : event.key;
      typedAt = event.timeStamp;
      const found = items.findIndex((item) => item.replace(/^0/, '').toLowerCase().startsWith(typed.toLowerCase()));
      if (found >= 0) choose(found);
    } else return;
    event.preventDefault();
  };
  node.addEventListener('keydown', onKey);
  return () => node.removeEventListener('keydown', onKey);
}

/** Browsers scroll with a finger by themselves, but not with a dragging mouse. */
function listenToMouse(scroller: HTMLElement, control: () => WheelControl): () => void {
  let stop: (() => void) | undefined;
  let isTurning = false;
  const onDown = (down: PointerEvent) => {
    isTurning = false;
    if (down.pointerType !== 'mouse' || down.button !== 0) return;
    const start = scroller.scrollTop;
    let last = { y: down.clientY, at: down.timeStamp };
    let speed = 0;
    const onMove = (move: PointerEvent) => {
      if (!isTurning && Math.abs(move.clientY - down.clientY) < 4) return;
      if (!isTurning) {
        isTurning = true;
        scroller.style.scrollSnapType = 'none';
        control().hold(true);
      }
      const time = move.timeStamp - last.at;
      if (time > 0) speed = 0.6 * speed + (0.4 * (last.y - move.clientY)) / time;
      last = { y: move.clientY, at: move.timeStamp };
      scroller.scrollTop = start + down.clientY - move.clientY;
    };
    const onUp = (up: PointerEvent) => {
      stop?.();
      if (!isTurning) return;
      const glide = up.timeStamp - last.at < 50 ? speed * GLIDE : 0;
      const { step, items, hold, choose } = control();
      const index = Math.round((scroller.scrollTop + glide) / step);
      const target = Math.max(0, Math.min(items.length - 1, index)) * step;
      // Snapping would stop the wheel at the nearest row, on its way to the chosen one.
      const snapAgain = () => {
        if (Math.abs(scroller.scrollTop - target) < 1) scroller.style.scrollSnapType = SNAPPING;
        else scroller.addEventListener('scrollend', snapAgain, { once: true });
      };
      hold(false);
      choose(index);
      snapAgain();
    };
    stop = () => {
      removeEventListener('pointermove', onMove);
      removeEventListener('pointerup', onUp);
      stop = undefined;
    };
    addEventListener('pointermove', onMove);
    addEventListener('pointerup', onUp);
  };
  // The end of a drag with the mouse also counts as a click on the row below it.
  const onClick = (click: MouseEvent) => isTurning && click.stopPropagation();
  scroller.addEventListener('pointerdown', onDown);
  scroller.addEventListener('click', onClick, true);
  return () => {
    stop?.();
    scroller.removeEventListener('pointerdown', onDown);
    scroller.removeEventListener('click', onClick, true);
  };
}

function listenToHands(scroller: HTMLElement, control: () => WheelControl): () => void {
  const listeners = Object.entries({
    touchstart: () => control().hold(true),
    touchend: () => control().hold(false),
    touchcancel: () => control().hold(false),
    // The mouse wheel takes over a wheel that turns by itself.
    wheel: () => control().hold(false),
  });
  listeners.forEach(([name, listener]) => scroller.addEventListener(name, listener, { passive: true }));
  return () => listeners.forEach(([name, listener]) => scroller.removeEventListener(name, listener));
}

export const useWheelInput: WheelInput = (wheel, getScroller, control) => {
  const latest = useRef(control);
  latest.current = control;
  useEffect(() => {
    const scroller = getScroller() as HTMLElement;
    const current = () => latest.current;
    const ends = [
      listenToKeys(wheel.current as unknown as HTMLElement, current),
      listenToMouse(scroller, current),
      listenToHands(scroller, current),
    ];
    return () => ends.forEach((end) => end());
    // eslint-disable-next-line react-hooks/exhaustive-deps -- both views live as long as the wheel
  }, []);
};
