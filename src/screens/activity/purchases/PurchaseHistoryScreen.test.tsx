/*
 * Renders the order history against a refused order search and expects a different text for each
 * of two answers: status 7 is a failure, while status 0 without data means no orders.
 */
import { R } from '#/resource/registry';
import { freshPlatform } from '#tests/unit/platform';
import { renderPage } from '#tests/unit/renderPage';

import { PurchaseHistoryScreen } from './PurchaseHistoryScreen';

const platform = freshPlatform('hanako');

test.each([
  ['after a refusal, members read that the fetch has failed', { status: 7 }, 'UNSPECIFIED_ERROR'],
  ['members without orders read that there are none', { status: 0 }, 'empty_purchase_history'],
] as const)('%s', async (_case, body, text) => {
  await platform.refuse('shopping/orders/search', body);
  const page = renderPage(<PurchaseHistoryScreen />);
  // Not exact, because the screen appends a second text to the one for an empty list.
  await page.findByText(R.I18n.t(text), { exact: false });
});
