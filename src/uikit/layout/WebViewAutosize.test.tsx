/*
 * Renders WebViewAutosize into an iframe and checks the height it settles on and the HTML it puts
 * into the frame. Heights arrive as window messages, which the tests send themselves.
 */
import { act, render, waitFor } from '@testing-library/react';

import { WebViewAutosize, type WebViewAutosizeProps } from './WebViewAutosize';

const frame = () => document.querySelector('iframe');
/**
 * The message names the iframe's window as its source, as if the page inside had reported its own
 * height.
 */
const report = (height: number) =>
  act(
    () => void window.dispatchEvent(new MessageEvent('message', { source: frame()?.contentWindow, data: { height } })),
  );

// The larger of the measured and the default height wins, and a default of 0 counts as none: 30
// stays 30 above 16, but becomes 80 when the default is 0 or missing.
test.each([
  [undefined, 30, 80],
  [16, 30, 30],
  [16, 500, 500],
  [0, 30, 80],
  [100, 99.5, 100],
])('with the default height %s a text of %f gets %i', (defaultHeight, measured, newHeight) => {
  const onSizeChanged = jest.fn();
  render(<WebViewAutosize {...{ defaultHeight, onSizeChanged }} animated={false} htmlString="text" />);
  report(measured);
  expect(onSizeChanged).toHaveBeenCalledWith({ newHeight, oldHeight: defaultHeight || 80 });
});

test.each<[string, WebViewAutosizeProps, string]>([
  ['its own text', { htmlString: '<p>own</p>', fontSize: 12 }, '<p>own</p>'],
  ['a page it has read, in its colours', { source: { uri: '/policy' }, textColor: 'navy' }, 'color:navy">policy'],
  ['nothing when the page cannot be read', { source: { uri: '/lost' }, textColor: 'navy' }, 'color:navy"></body>'],
])('it draws %s', async (_name, props, expected) => {
  // Any address but "/policy" fails, which must still end in an empty body. The first case has no
  // colour and so fetches nothing.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    if (address !== '/policy') throw new Error('offline');
    return new Response('policy');
  });
  render(<WebViewAutosize {...props} />);
  await waitFor(() => expect(frame()?.srcdoc).toContain(expected));
});
