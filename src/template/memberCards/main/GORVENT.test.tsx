/*
 * Renders the card slot of GORVENT with stubbed actions and follows one card from redeeming to
 * being in use.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { R } from '#/resource/registry';
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';

import { SubscriptionMain } from '../../SubscriptionMain';
import { GORVENT } from './GORVENT';

const product: ProductRecord = { id: 'lunch', title: 'ランチ定期券', promotions: [] };

test('while a card is in use, its button says so, and a press does not use it again', async () => {
  const uses: SubscriptionRecord[] = [];
  const popups: string[] = [];
  Object.assign(SubscriptionMain.Actions, {
    useSubscription: (used: SubscriptionRecord) => Promise.resolve(uses.push(used)),
    checkRemainSecond: (begin: number) => (begin > 0 ? 300 : 0),
    showUsingPopup: (_card: SubscriptionRecord, productId: string) => popups.push(productId),
  });
  const view = (card: SubscriptionRecord) => <>{GORVENT.SubscriptionView(card, product)}</>;
  // The awaited act lets the promise behind a press settle, so the next step finds the button
  // ready again.
  const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));

  // The first press stores the used card in uses[0]. Drawn again with that record, the stub
  // reports 300 for its begin, and the second press has to reach the popup.
  const { rerender } = render(view({ id: 'card', product }));
  await press(R.I18n.t('action_redeem'));
  rerender(view(uses[0]!));
  await press(R.I18n.t('memberCardInUsingButtonText'));
  expect([uses.length, popups]).toEqual([1, ['lunch']]);
});
