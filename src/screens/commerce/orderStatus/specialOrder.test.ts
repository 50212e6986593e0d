/*
 * Checks which headline and label `statusTexts` picks for pairs of shipping type and status.
 */
import { R } from '#/resource/registry';

import { statusTexts } from './specialOrder';

// The columns are shipping type, status, end of the headline key, and label. An arrival in the
// store completes a pickup, but leaves a delivery in progress.
it.each([
  ['PICK_UP', 'DELIVERED', 'pickup', '渋谷店'],
  ['PICK_UP', 'ARRIVED_IN_STORE', 'pickup', '渋谷店'],
  ['PICK_UP', 'ACCEPTED', 'pickup_processing', '渋谷店'],
  ['DELIVERY', 'DELIVERED', 'delivery', R.I18n.t('rarozi_rava_status_delivered')],
  ['DELIVERY', 'ARRIVED_IN_STORE', 'delivery_processing', R.I18n.t('rarozi_rava_status_delivered')],
  ['PICK_UP', 'CANCELED', 'notorder', undefined],
  ['DELIVERY', 'CANCELED', 'notorder', undefined],
  [undefined, undefined, 'notorder', undefined],
])('an order by %s that is %s', (shippingType, status, headline, label) => {
  const texts = statusTexts({ shippingType, status, storeName: '渋谷店' });
  expect(texts).toMatchObject({ headline: `setting_menu_rarozi_rava_status_${headline}` });
  expect(texts.label).toBe(label);
});
