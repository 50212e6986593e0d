/*
 * Drives the mounted `Popup` through its public calls and real clicks, on a fake clock. `show`
 * writes a popup's dismissal and the end of its promise into one list, so the tests can compare
 * the order of callbacks as well as their number. `press` clicks an option and lets the microtasks
 * run, while `settle` advances the clock past the fades. Tests that look for texts or dialogs
 * after a fade therefore need `settle` first.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import type { PopupConfig } from '#/core/handles/popup';
import { lifecycle } from '#/platform/lifecycle';

import { Layer, LayerHost } from './Layer';
import { Popup } from './Popup';

beforeEach(() => {
  // The controller ends a popup in a microtask. With a faked `queueMicrotask`, `press` would
  // return before the option's callback had run.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
});
afterEach(() => {
  jest.useRealTimers();
});

const mount = () => render(<Popup />, { wrapper: LayerHost });

/** Shows a popup, and records its callbacks in their order. */
async function show(told: string[], name: string, config: PopupConfig = {}) {
  const tell = (event: string) => () => void told.push(`${name} ${event}`);
  // The promise is not awaited, because it settles only when the popup ends, and the test would
  // hang here. `config` is spread last, so a test can replace `_onDismiss`.
  await act(async () => {
    void Popup.showPopup({ _onDismiss: tell('dismissed'), ...config }).then(tell('ended'));
  });
  return tell;
}
/**
 * 1000 ms is more than the 300 ms fade and the 100 ms in which the content appears after it.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));

test('without a mounted popup a caller goes on at once', async () => {
  await expect(Popup.showPopup({ message: 'A' })).resolves.toBeUndefined();
  expect(Popup.show({ message: 'A' })).toBe(false);
});

test('an option closes the popup before its `onPress` runs, which may open the next popup', async () => {
  const told: string[] = [];
  mount();
  const onPress = () => {
    told.push(`pressed, ${Popup.isOpen() ? 'open' : 'closed'}`);
    void Popup.show({ message: 'second' });
  };
  await show(told, 'first', { message: 'first', options: [{ text: 'yes', onPress }] });
  await press('yes');
  // The press comes first, although the controller settles the promise before it calls `onPress`:
  // a `then` callback needs a further microtask. There is no "first dismissed", because the
  // option's callback takes the place of `_onDismiss`.
  expect(told).toEqual(['pressed, closed', 'first ended']);
  await settle();
  expect(screen.getByText('second')).toBeTruthy();
  expect(screen.queryByText('first')).toBeNull();
});

test('a popup that is replaced ends exactly once', async () => {
  const told: string[] = [];
  mount();
  await show(told, 'first', { options: [{ text: 'work', showloading: true }] });
  await press('work');
  await show(told, 'second', { options: [{ text: 'no' }] });
  await settle();
  // Replacing calls `_onDismiss` directly, and the `then` callback follows in a microtask. The
  // press on "no" below must not end the first popup again, and it works because `show` resets
  // `loading`.
  expect(told).toEqual(['first dismissed', 'first ended']);
  await press('no');
  expect(told).toEqual(['first dismissed', 'first ended', 'second ended']);
});

test('while an option is loading, the popup stays open and ignores all options', async () => {
  const told: string[] = [];
  mount();
  const tell = await show(told, 'first', {
    options: [
      { text: 'no', onPress: () => told.push('no') },
      { text: 'yes', showloading: true, onPress: () => told.push('yes') },
    ],
  });
  await press('yes');
  // The spinner has replaced the text by now, so the button is found by its label.
  await press('yes');
  await press('no');
  expect([told, Popup.isOpen()]).toEqual([['yes'], true]);
  await act(async () => Popup.hide());
  tell('hidden')();
  expect(told).toEqual(['yes', 'first dismissed', 'first ended', 'first hidden']);
});

test.each<[string, PopupConfig, boolean]>([
  ['closes', {}, false],
  ["calls the caller's `onBackPress` instead", { onBackPress: () => undefined }, true],
])('the back button %s', async (_name, config, staysOpen) => {
  let back: () => boolean = () => false;
  // Set before mounting, so that a listener registered during the mount is caught too.
  jest.spyOn(lifecycle, 'onBackButton').mockImplementation((listener) => {
    back = listener;
    return () => undefined;
  });
  mount();
  await show([], 'first', config);
  let isHandled = false;
  await act(async () => {
    isHandled = back();
  });
  expect([isHandled, Popup.isOpen()]).toEqual([true, staysOpen]);
});

test('each message appears after its own body has been measured', async () => {
  const message = { fromId: '', receivedTime: 1, mailContent: '<p>text</p>' };
  const measure = async () => {
    // The height counts as coming from the frame only if `source` is the window of that frame.
    const source = document.querySelector('iframe')?.contentWindow;
    await act(async () => void window.dispatchEvent(new MessageEvent('message', { source, data: { height: 300 } })));
  };
  mount();
  // The second round replaces a card that is already measured. It fails if the new message takes
  // over that state instead of starting unseen.
  for (const subject of ['first', 'second']) {
    await show([], subject, { type: 'web', message: { ...message, subject } });
    expect(screen.queryByText(subject)).toBeNull();
    await measure();
    expect(screen.getByText(subject)).toBeTruthy();
  }
});

test('a popup waits for the card that the member shows at the till, and lies over any other layer', async () => {
  mount();
  const card = (visible: boolean) => (
    <Layer visible={visible} label="card" holdsPopups>
      <p>4711</p>
    </Layer>
  );
  const { rerender } = render(card(true));
  render(
    <Layer visible label="panel">
      <p>panel</p>
    </Layer>,
  );
  await show([], 'first', { title: 'first' });
  // Longer than the whole opening, so a popup that did not wait would be visible by now.
  await settle();
  expect(screen.queryByText('first')).toBeNull();
  rerender(card(false));
  await settle();
  expect(screen.getAllByRole('dialog').map((dialog) => dialog.getAttribute('aria-label'))).toEqual(['first']);
  expect(screen.getByText('panel').closest('[aria-hidden="true"]')).toBeTruthy();
});
