import type { IsFocusLost, IsTyping, MoveFocus, NotePressed } from './focus.types';

/** Not `document.activeElement`: a control that was just covered no longer has the focus. */
let focused: HTMLElement | undefined;
document.addEventListener('focusin', ({ target }) => {
  if (target instanceof HTMLElement) focused = target;
});

export const notePressed: NotePressed = () => undefined;

export const moveFocus: MoveFocus = (view) => {
  const before = focused;
  const element = view as unknown as HTMLElement;
  if (element.tabIndex < 0) {
    // Not a control, but a place to begin.
    element.tabIndex = -1;
    element.style.outline = 'none';
  }
  element.focus({ preventScroll: true });
  return () => {
    if (!before?.isConnected) return;
    focused = before;
    before.focus({ preventScroll: true });
  };
};

export const isFocusLost: IsFocusLost = () => focused?.isConnected === false;

export const isTyping: IsTyping = () => document.activeElement?.matches('input, textarea') === true;
