/*
 * Checks what `Analytics` hands to the analytics platform, whose functions are replaced by spies.
 */
import { analytics } from '#/platform/analytics';

import { Analytics } from './Analytics';

test('routes that share a screen name are one view', () => {
  const view = jest.spyOn(analytics, 'logScreenView').mockResolvedValue();
  // RANKING and Nowhere both become Other, so the second is dropped; the last Login counts again
  // because other screens came between.
  for (const name of ['Login', 'Login', 'RANKING', 'Nowhere', 'DetailInbox', 'Login'])
    Analytics.trackingRoute({ name });
  expect(view.mock.calls.flat()).toEqual(['Login', 'Other', 'Inbox_Detail', 'Login']);
});

test('credentials in a URL are masked', () => {
  const event = jest.spyOn(analytics, 'logEvent').mockRejectedValue(new Error('offline'));
  Analytics.logEvent('open_online_shop', { url: 'https://shop.example/?pin=1234&a=b' });
  expect(event).toHaveBeenCalledWith('open_online_shop', { url: 'https://shop.example/?pin=***&a=b' });
});
