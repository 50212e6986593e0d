/*
 * Shows the layouts of the member card pages in the gallery, by edition and by state. The layouts
 * read shared tables instead of props, so `Main` and `Detail` fill `Values` right before they call
 * a layout, while `List` passes its sections as an argument. `pages` pairs each label with a small
 * component that picks the layout and its data. `Section` draws them all in frames of one size,
 * under a store with the user and the categories.
 */
import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import { R } from '#/resource/registry';
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';
import { asTile, PromotionTable } from '#/template/memberCards/PromotionTable';
import { SubscriptionDetail } from '#/template/SubscriptionDetail';
import { SubscriptionList } from '#/template/SubscriptionList';
import { nothingPressed, SubscriptionMain, type SubscriptionMainState } from '#/template/SubscriptionMain';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
// Fills the tables of layouts.
import '#/template/memberCards/layouts';

import { categories, drink, held, inUse, lunch } from './galleryCards';

interface MainProps {
  name: keyof typeof SubscriptionMain.Layout;
  card?: SubscriptionRecord;
  state?: Partial<SubscriptionMainState>;
}

/** All layouts read the same tables while they are drawn, so each one gets its data right before. */
function Main({ name, card, state }: MainProps) {
  // These objects belong to the module and are shared by all entries. `Background` and
  // `ContentView` are called as plain functions, so they run at once, while the tables still hold
  // this entry's data. Drawn as elements, they would run only after this function has returned.
  const { Values, Actions, Layout } = SubscriptionMain;
  Values.props = {
    user: { isLoggedIn: true },
    subscription: { listCategory: categories, listProduct: [lunch, drink], listSubscription: card ? [card] : [] },
  };
  // `nothingPressed` supplies the whole state and the entry overrides single fields, so an entry
  // names only what differs.
  Values.state = { ...nothingPressed, ...state };
  // Replaces the clock with a fixed answer: any beginning other than 0 has 272 seconds left, which
  // is 4 minutes and 32 seconds. The pictures therefore look the same whenever they are drawn.
  Object.assign(Actions, { checkRemainSecond: (begin: number) => (begin ? 272 : 0) });
  return (
    <>
      {Layout[name].Background?.()}
      {Layout[name].ContentView?.()}
    </>
  );
}

interface DetailProps {
  name: keyof typeof SubscriptionDetail.Layout;
  mode?: string;
  data?: ProductRecord;
}

/**
 * Works like `Main`, with the tables of the detail page. Without `mode` the page appears as it
 * does before a purchase or a use is asked for; the entry "to be used" passes `use`, the same mode
 * that the list of held cards passes.
 */
function Detail({ name, mode, data = lunch }: DetailProps) {
  const { Values, Layout } = SubscriptionDetail;
  Values.props = { data, route: { params: { section: categories[0] } }, screenProps: { mode } };
  Values.state = { color: '#1A1A1A' };
  return (
    <>
      {Layout[name].Background?.()}
      {Layout[name].ContentView?.()}
    </>
  );
}

function List({ name }: { name: keyof typeof SubscriptionList.Layout }) {
  const { Background, ContentView } = SubscriptionList.Layout[name];
  // Pairs categories with products by position: the first gets the lunch card, the second the
  // drink, and any further one an empty list.
  const sections = categories.map((category, index) => ({ ...category, data: [[lunch], [drink]][index] ?? [] }));
  return (
    <>
      {Background?.()}
      {ContentView?.(sections)}
    </>
  );
}

/**
 * The Japanese word is both the id and the start of the text, so the words must differ from each
 * other. The first row has the id ランチ and the text ランチが100円引き.
 */
const rows = ['ランチ', 'ドリンク', 'デザート', 'お子さま'].map((value) => ({
  id: value,
  tag: 'PROMOTION-L',
  value: `${value}が100円引き`,
}));

/**
 * The four names with three states each give twelve entries, followed by single cases. The list
 * stands outside `Section` so that the arrow components keep their identity; created during a
 * render, they would be mounted anew each time. The labels serve as keys and must be unique.
 */
const pages: [name: string, Page: ComponentType][] = [
  ...(['Default', 'GORVENT', 'LURVO', 'MARLUNE'] as const).flatMap((name): typeof pages => [
    [`${name}, held`, () => <Main name={name} card={held} />],
    [`${name}, in use`, () => <Main name={name} card={inUse} state={{ isUsed: true }} />],
    [`${name}, none held`, () => <Main name={name} />],
  ]),
  [
    'Default, a category was pressed',
    () => <Main name="Default" state={{ loading: true, selectedCategoryId: 'pass' }} />,
  ],
  ['GORVENT, in use, may be used again', () => <Main name="GORVENT" card={inUse} />],
  ['GORVENT, a card was pressed', () => <Main name="GORVENT" state={{ loading: true, selectedProductId: 'lunch' }} />],
  ['detail Default', () => <Detail name="Default" />],
  ['detail Default, to be used', () => <Detail name="Default" mode="use" />],
  ['detail Default, many promotions', () => <Detail name="Default" data={{ ...lunch, promotions: rows }} />],
  ['detail DROVANE', () => <Detail name="DROVANE" />],
  ['detail GORVENT', () => <Detail name="GORVENT" />],
  ['list Default', () => <List name="Default" />],
  ['list DROVANE', () => <List name="DROVANE" />],
];

/**
 * Has neither a price nor promotions, to show the tile with as little content as possible.
 */
const bare: ProductRecord = { id: 'bare', title: '無料パス', promotions: [] };

function Section() {
  // The initialiser runs once, before any entry is drawn, so the constant is already set when the
  // layouts read it.
  const [store] = useState(() => {
    // Only then do the layouts show that a card is used up.
    R.update([{ path: 'Constants.enableSubscriptionQuantity', value: true }]);
    // Products and held cards are left out here, because `Main` and `Detail` put them into the
    // tables instead.
    return legacy_createStore(() => ({
      user: {
        person: { data: [{ displayStyle: 'NAME', value: '山田 花子' }] },
        accounts: [{ customer: { logicalId: 10029384 } }],
      },
      subscription: { listCategory: categories },
    }));
  });
  return (
    <Provider store={store}>
      {pages.map(([name, Page]) => (
        <State key={name} name={name} wide>
          <View style={[styles.page, { width: R.Dimens.MAX_WIDTH }]}>
            <Page />
          </View>
        </State>
      ))}
      <State name="tile, held already" wide>
        <PromotionTable item={drink} disabled options={asTile} />
      </State>
      <State name="tile of a free card without promotions" wide>
        <PromotionTable item={bare} options={asTile} />
      </State>
    </Provider>
  );
}

export const cardLayoutsSection: GallerySection = { name: 'MemberCards', Section };

/**
 * The fixed height with hidden overflow cuts long layouts off at 600, so one entry cannot run into
 * the next.
 */
const styles = StyleSheet.create({ page: { alignSelf: 'center', height: 600, overflow: 'hidden' } });
