import type { MoveFocus } from './focus.types';

export const moveFocus: MoveFocus = (view) => {
  const before = document.activeElement;
  (view as unknown as HTMLElement).focus({ preventScroll: true });
  return () => {
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
  };
};
