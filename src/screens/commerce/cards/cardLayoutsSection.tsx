import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';
import { SubscriptionDetail } from '#/template/SubscriptionDetail';
import { SubscriptionList } from '#/template/SubscriptionList';
import { nothingPressed, SubscriptionMain } from '#/template/SubscriptionMain';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
// The layouts.
import '#/template/memberCards/layouts';

const categories = [
  { id: 'pass', name: '定額パス', description: 'お得に通えるメンバーカード', mediaURL: '/_media/category-pass.png' },
  { id: 'drink', name: 'ドリンクパス', description: '毎日1杯が無料になるカード' },
];
const lunch: ProductRecord = {
  id: 'lunch',
  title: 'ランチ定期券',
  subtitle: '平日のランチが毎回300円引き',
  description: '1か月に20回まで、全店舗のランチでご利用いただけます。'.repeat(4),
  price: 1980,
  categories: [{ id: 'pass' }],
  background: '/_media/card-1.jpg',
  backgroundActive: '/_media/card-2.jpg',
  useImage: '/_media/card-3.jpg',
  color: '#FFFFFF',
  backgroundColor: '#BF0200',
  textColor: '#FFFFFF',
  relations: [],
  promotions: [
    { id: 'large', tag: 'PROMOTION-L', value: '何度でも300円引き', sub: '7回で元が取れる' },
    { id: 'small', tag: 'PROMOTION-S', sub: '全店舗で使えます' },
  ],
};
const drink: ProductRecord = {
  ...lunch,
  id: 'drink',
  title: '毎日一杯パス',
  categories: [{ id: 'drink' }],
  color: undefined,
  backgroundColor: '#3A2A22',
  textColor: '#FFFFFF',
};
const counted = (product: { id: string; title?: string }, remainingUsesOnDuration: number) => ({
  relation: { product },
  posModeInfo: { remainingUsesOnDuration },
});
const held: SubscriptionRecord = {
  id: 'held',
  product: lunch,
  validFrom: '2026-12-07T00:00:00',
  validTo: '2027-01-06T23:59:59',
  relatedProductsPosModeInfo: [counted(lunch, 20), counted({ id: 'salad', title: 'サラダ無料オプション' }, 0)],
  countDownList: [],
};
const inUse: SubscriptionRecord = { ...held, countDownList: [{ productId: 'lunch', beginCountDownTime: 1 }] };

/** Each layout reads the tables while it is drawn, so each writes its own right before. */
function Main({ name, card }: { name: keyof typeof SubscriptionMain.Layout; card?: SubscriptionRecord }) {
  const { Values, Actions, Layout } = SubscriptionMain;
  Values.props = {
    user: { isLoggedIn: true },
    subscription: { listCategory: categories, listProduct: [lunch, drink], listSubscription: card ? [card] : [] },
  };
  Values.state = nothingPressed;
  Object.assign(Actions, { checkRemainSecond: (begin: number) => (begin ? 272 : 0) });
  return (
    <>
      {Layout[name].Background?.()}
      {Layout[name].ContentView?.()}
    </>
  );
}

function Detail({ name, mode }: { name: keyof typeof SubscriptionDetail.Layout; mode?: string }) {
  const { Values, Layout } = SubscriptionDetail;
  Values.props = { data: lunch, route: { params: { section: categories[0] } }, screenProps: { mode } };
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
  const sections = categories.map((category, index) => ({ ...category, data: [[lunch], [drink]][index] ?? [] }));
  return (
    <>
      {Background?.()}
      {ContentView?.(sections)}
    </>
  );
}

const pages: [name: string, Page: ComponentType][] = [
  ...(['Default', 'GORVENT', 'LURVO', 'MARLUNE'] as const).flatMap((name): typeof pages => [
    [`${name}, held`, () => <Main name={name} card={held} />],
    [`${name}, in use`, () => <Main name={name} card={inUse} />],
    [`${name}, none held`, () => <Main name={name} />],
  ]),
  ['detail Default', () => <Detail name="Default" />],
  ['detail Default, to be used', () => <Detail name="Default" mode="use" />],
  ['detail DROVANE', () => <Detail name="DROVANE" />],
  ['detail GORVENT', () => <Detail name="GORVENT" />],
  ['list Default', () => <List name="Default" />],
  ['list DROVANE', () => <List name="DROVANE" />],
];

function Section() {
  const [store] = useState(() =>
    legacy_createStore(() => ({
      user: {
        person: { data: [{ displayStyle: 'NAME', value: '山田 花子' }] },
        accounts: [{ customer: { logicalId: 10029384 } }],
      },
      subscription: { listCategory: categories },
    })),
  );
  return (
    <Provider store={store}>
      {pages.map(([name, Page]) => (
        <State key={name} name={name} wide>
          <View style={styles.page}>
            <Page />
          </View>
        </State>
      ))}
    </Provider>
  );
}

export const cardLayoutsSection: GallerySection = { name: 'MemberCards', Section };

const styles = StyleSheet.create({ page: { height: 600, overflow: 'hidden' } });
