import { pressBack } from './phoneControls.web';

const CHOICE = '[role="tab"], [role="radio"]';
const GROUP = '[role="tablist"], [role="radiogroup"], [role="dialog"]';

const steps: { [key: string]: number } = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

/** In browsers, React Native presses controls other than buttons only with Enter. */
function press(control: HTMLElement): void {
  for (const type of ['keydown', 'keyup']) {
    control.dispatchEvent(new KeyboardEvent(type, { key: 'Enter', bubbles: true }));
  }
}

/** Moves to the next choice. This also selects a radio button, but not a tab, because some tabs open their own page. */
function moveOn(choice: HTMLElement, step: number): void {
  const group = choice.closest(GROUP);
  if (!group) return;
  const all = [...group.querySelectorAll<HTMLElement>(CHOICE)].filter((each) => each === choice || each.tabIndex === 0);
  const next = all[(all.indexOf(choice) + step + all.length) % all.length]!;
  next.focus();
  if (group.role === 'radiogroup' && next !== choice) press(next);
}

/** Works like the phone's back button. As on phones, it first closes the keyboard. */
function escape(): void {
  const { activeElement } = document;
  if (activeElement?.matches('input, textarea')) (activeElement as HTMLElement).blur();
  else pressBack();
}

/** Handles the keys that people expect to work in a browser, and that React Native does not support. */
export function listenToKeys(): void {
  document.addEventListener('keydown', (event) => {
    const { key, target, repeat } = event;
    if (event.defaultPrevented || event.isComposing || event.ctrlKey || event.metaKey || event.altKey) return;
    if (key === 'Escape') {
      escape();
      return;
    }
    if (!(target instanceof HTMLElement)) return;
    const step = steps[key];
    if (step && target.matches(CHOICE)) moveOn(target, step);
    else if (key === ' ' && target.matches(`${CHOICE}, [role="switch"]`)) {
      if (!repeat) press(target);
    } else return;
    // Otherwise the page scrolls.
    event.preventDefault();
  });
}
