/*
 * Shows the controls of member cards in the gallery, each in the states that matter for its looks.
 * They read from a small Redux store with fixed data, so no fetch is needed, and their callbacks
 * do nothing. The card at the till is drawn in both styles by switching a layout flag just before
 * each one.
 */
import { useState } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { SubscriptionBrandCard } from './BrandPages';
import { categories, drink, inUse, lunch } from './galleryCards';
import { SubscriptionCard, SubscriptionPurchasedCard } from './PlanCards';
import { UsingCard } from './UsingPopup';

const nothing = () => undefined;
const use = { cardId: 'held', productId: 'salad', seconds: 272 };
/**
 * Every countdown entry gets the product id that `use` names, so that the beginning of the use can
 * be found for that product. The id comes after the spread and replaces the entry's own.
 */
const shown = { ...inUse, countDownList: inUse.countDownList?.map((entry) => ({ ...entry, productId: 'salad' })) };

/** `UsingCard` reads this flag while it is drawn. */
function Using({ isWrellum }: { isWrellum: boolean }) {
  // Must run before `UsingCard` renders, as the flag is shared by the whole app. React finishes
  // one `Using` with its children before it starts the next, so each card sees its own value.
  R.update([{ path: 'Layout.useWrellumStyleInCountDown', value: isWrellum }]);
  return <UsingCard use={use} onFinish={nothing} />;
}

/**
 * The name labels the gallery entry; the other fields are spread into the card as props.
 */
const planStates = [
  { name: 'plan', isUsed: false, isDisabled: false },
  { name: 'plan that was used', isUsed: true, isDisabled: true },
  { name: 'plan without uses left', isUsed: false, isDisabled: true },
];

function Section() {
  // The initialiser makes the store once and keeps it across renders. Its reducer ignores actions
  // and returns the same data each time.
  const [store] = useState(() =>
    legacy_createStore(() => ({
      user: {
        person: { data: [{ displayStyle: 'NAME', value: '山田 花子' }] },
        accounts: [{ customer: { logicalId: 10029384 } }],
      },
      subscription: { listCategory: categories, listProduct: [lunch, drink], listSubscription: [shown] },
      notification: {},
    })),
  );
  return (
    <Provider store={store}>
      <State name="shown at the till, with its product" wide>
        <Using isWrellum />
      </State>
      <State name="shown at the till" wide>
        <Using isWrellum={false} />
      </State>
      {planStates.map(({ name, ...state }) => (
        <State key={name} name={name} wide>
          <SubscriptionPurchasedCard {...state} card={inUse} onPress={nothing} onSubscriptionPress={nothing} />
        </State>
      ))}
      <State name="way to further plans" wide>
        <SubscriptionCard
          title={R.I18n.t('subscription_card_title')}
          subtitle={R.I18n.t('subscription_card_subtitle')}
          onPress={nothing}
        />
      </State>
      {categories.map((category, index) => (
        <State key={category.id} name={category.mediaURL ? 'brand' : 'brand without a picture'} wide>
          <SubscriptionBrandCard category={category} index={index} onPress={nothing} />
        </State>
      ))}
    </Provider>
  );
}

export const cardControlsSection: GallerySection = { name: 'MemberCardControls', Section };
