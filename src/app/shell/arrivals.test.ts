/*
 * Checks that arrivals are held until a shell is mounted, reach the innermost shell once, and that
 * the launch link is skipped after a plain start. The links platform is mocked on both sides, the
 * first link and the later ones, and the shells record what they follow. The module keeps its
 * waiting arrival and its shells between calls, so the steps of the first test depend on their
 * order.
 */
import { links } from '#/platform/links';

import { type Arrival, arrive, followLinks, receiveArrivals, waitingLink } from './arrivals';

jest.mock('#/core/utils/whenIdle', () => ({ whenIdle: async () => undefined }));
jest.mock('#/app/gate/plainStart', () => ({ isPlainStart: jest.fn(async () => false) }));

/**
 * setImmediate fires after the pending promise callbacks, so deliveries that hang on resolved
 * promises are done by then.
 */
const settled = () => new Promise(setImmediate);

test('links and notifications wait for a shell, and only the innermost follows them, once', async () => {
  let deliver: (url: string) => void = () => undefined;
  jest.spyOn(links, 'initial').mockResolvedValue('pelorin://point');
  jest.spyOn(links, 'subscribe').mockImplementation((listener) => {
    // Keeps the listener of followLinks, so that the test can hand in links at moments of its own
    // choice.
    deliver = listener;
    return () => undefined;
  });
  const followed: string[] = [];
  const shell = (name: string) =>
    receiveArrivals((arrival: Arrival) => followed.push(`${name} ${arrival.kind === 'link' ? arrival.url : 'tap'}`));

  followLinks('Pelorin');
  expect(await waitingLink()).toBe('pelorin://point');
  // Opened while the splash is visible.
  deliver('pelorin://coupon');
  // A sign-in provider's link.
  deliver('fb123://authorize');
  // The coupon link has replaced the point link, and the foreign one changed nothing.
  expect(await waitingLink()).toBe('pelorin://coupon');

  const leaveOuter = shell('outer');
  const leaveInner = shell('inner');
  await settled();
  // splice(0) returns the entries and empties the list, so the next expectation sees only what
  // came after.
  expect(followed.splice(0)).toEqual(['inner pelorin://coupon']);
  leaveInner();
  arrive({ kind: 'notification', notif: { id: '1', body: '' } });
  expect(followed.splice(0)).toEqual(['outer tap']);

  // Android has closed the window, and another link opens a new one.
  leaveOuter();
  jest.spyOn(links, 'initial').mockResolvedValue('pelorin://stores');
  followLinks('Pelorin');
  expect(await waitingLink()).toBe('pelorin://stores');
  shell('next');
  await settled();
  expect(followed).toEqual(['next pelorin://stores']);
});

test('the restart of a broken app does not follow the same link again', async () => {
  // Gives the second test a fresh copy of the module state. The links and isPlainStart have to be
  // required again afterwards, because the new arrivals module uses the new copies and not the
  // ones mocked above.
  jest.resetModules();
  const phone: typeof import('#/platform/links') = require('#/platform/links');
  jest.spyOn(phone.links, 'initial').mockResolvedValue('pelorin://qrtransaction?qrKey=K');
  jest.mocked(require('#/app/gate/plainStart').isPlainStart).mockResolvedValue(true);
  const restarted: typeof import('./arrivals') = require('./arrivals');
  restarted.followLinks('Pelorin');
  expect(await restarted.waitingLink()).toBeUndefined();
});
