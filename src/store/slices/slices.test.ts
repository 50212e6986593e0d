/*
 * Tests several slices by calling their reducers directly, with no store around them. A test sends
 * an action to a state, or to undefined for the initial one, and compares the state that comes
 * back. Some compare with `toBe`, because returning the same object is part of what the slice
 * promises. Small helpers in each group build the actions, so that a case lists only the data that
 * matters to it.
 */
import type { MediaEntry } from '#/core/api/types/media';
import type { SubscriptionContract } from '#/core/api/types/shopping';
import type { CmsExternal } from '#/database/records/cmsExternal';

import type { ActionData } from '../actionData';
import { cms } from './cms';
import { gallery } from './gallery';
import { photoGallery } from './photoGallery';
import { pin } from './pin';
import { store } from './store';
import { subscription } from './subscription';

describe('a PIN', () => {
  // All cases below start from this PIN. They can share it because the reducer returns a new
  // object instead of changing the old one.
  const live = pin(undefined, {
    type: 'PIN_GENERATED',
    data: { currentPIN: '12', maxLifeCycle: 60, expiredTime: 9e12 },
  });

  test('without times lasts 30 seconds and counts as expired', () => {
    // NaN is falsy, so `expiredTime || lifetime` falls through to the default lifetime of 30, just
    // as it would for a missing time.
    const state = pin(undefined, { type: 'PIN_GENERATED', data: { currentPIN: '12', expiredTime: NaN } });
    expect(state).toMatchObject({ maxLifeCycle: 30, createdTime: 0, expiredTime: 30 });
  });

  // Each row has the name, the data of the check and the PIN expected afterwards. With empty data,
  // neither flag is set, so the reducer hands back the state as it was. Either flag alone is
  // enough to drop the PIN.
  test.each([
    ['that nobody has used yet stays', {}, '12'],
    ['that a store has used is gone', { isChecked: true, storeId: 's' }, undefined],
    ['that the platform does not know is gone', { isUnknownPin: true }, undefined],
  ])('%s', (_case, data: ActionData['PIN_CHECKED'], currentPIN) => {
    const state = pin(live, { type: 'PIN_CHECKED', data });
    expect([state.currentPIN, state.isChecked, state.storeId]).toEqual([
      currentPIN,
      Boolean(data.isChecked),
      data.storeId,
    ]);
  });
});

describe('pictures', () => {
  // The query at the end of the URL is there on purpose: the file names expected further down must
  // not contain it.
  const medium = (mediaId: string, displayType?: string): MediaEntry => ({
    mediaId,
    mediaURL: `https://media.example/${mediaId}/picture.png?size=2`,
    displayType,
  });
  const save = (state: ReturnType<typeof gallery> | undefined, data: ActionData['SAVE_RETAILER_MEDIA']) =>
    gallery(state, { type: 'SAVE_RETAILER_MEDIA', data });
  // Two saves in a row, starting from the initial state. The second brings other kinds of picture
  // for the same retailer and must leave the background alone, so the list reads "old frame
  // point".
  const held = [
    { medias: [medium('old', 'NATIVE_APP_BACKGROUND')], retailerId: 'r' },
    {
      medias: [medium('frame', 'CAMERA_FRAME'), medium('point', 'POINT_VIEW_CONDITION_IMAGE')],
      retailerId: 'r',
    },
  ].reduce<ReturnType<typeof gallery> | undefined>(save, undefined)!;

  // The last column has the ids that remain, in list order. An absent `medias` removes everything
  // the retailer had, while an empty one with a `displayType` removes that kind only. Pictures
  // without a retailer replace those of the same kind whichever retailer they came from, so
  // "point" goes although it belongs to "r".
  test.each<[string, ActionData['SAVE_RETAILER_MEDIA'], string]>([
    [
      'a new background replaces that of its retailer',
      { medias: [medium('a', 'NATIVE_APP_BACKGROUND')], retailerId: 'r' },
      'frame point a',
    ],
    ['not that of another', { medias: [medium('a', 'NATIVE_APP_BACKGROUND')], retailerId: 'q' }, 'old frame point a'],
    [
      'of the platform replace point pictures of all',
      { medias: [{ ...medium('a'), mediaType: 'KIDSCLUB_BENEFIT' }] },
      'old frame a',
    ],
    ['that a retailer has no more are gone', { retailerId: 'r' }, ''],
    ['of one kind go without the others', { medias: [], retailerId: 'r', displayType: 'CAMERA_FRAME' }, 'old point'],
  ])('%s', (_case, data, ids) => {
    expect(
      save(held, data)
        .listMedia.map(({ id }) => id)
        .join(' '),
    ).toBe(ids);
  });

  test('have unique file names', () => {
    const { listMedia } = save(undefined, { medias: [medium('1'), medium('2'), medium('../3')] });
    // All three URLs end in the same picture name, so the media id in front keeps the files apart.
    // The slash in the id "../3" is escaped, so that it does not start another folder.
    const names = ['media/1-picture.png', 'media/2-picture.png', 'media/..%2F3-picture.png'];
    expect(listMedia.map(({ fileName }) => fileName)).toEqual(names);
  });
});

describe('member cards', () => {
  // No handler knows the empty action type, so the default state is the slice's initial one. Pass
  // a state to test what a second fetch keeps.
  const fetched = (
    data: Partial<ActionData['FETCH_PRODUCT_SUBSCRIPTION']>,
    state = subscription(undefined, { type: '' }),
  ) =>
    subscription(state, {
      type: 'FETCH_PRODUCT_SUBSCRIPTION',
      data: { products: [], subscriptions: [], categories: [], ...data },
    });

  test('know when each of their products was last used, and keep the marks of the screens', () => {
    const related = {
      relation: { product: { id: 'related' } },
      posModeInfo: { lastTransactionDate: 'soon' },
    };
    // The time has no zone and is read as Japan time, nine hours ahead of UTC: 09:00 becomes
    // midnight UTC below. The related product's "soon" cannot be read and gives 0.
    const card: SubscriptionContract = {
      id: 'c',
      product: { id: 'main', priority: 3 },
      posModeInfoResponse: { lastTransactionDate: '2024-03-01T09:00:00' },
      relatedProductsPosModeInfo: [related],
    };
    const first = fetched({ subscriptions: [card] });
    // Stands for a mark set by a screen. The fetched card has no `subscriptionStart`, so the
    // second fetch must leave this one in place.
    first.listSubscription = [{ ...first.listSubscription[0]!, subscriptionStart: 'kept' }];
    const [held] = fetched({ subscriptions: [card] }, first).listSubscription;
    expect(held).toMatchObject({
      subscriptionStart: 'kept',
      relatedProductsPosModeInfo: [{ relation: { product: card.product, priority: 3 } }, related],
      countDownList: [
        { productId: 'main', beginCountDownTime: Date.parse('2024-03-01T00:00:00Z') },
        { productId: 'related', beginCountDownTime: 0 },
      ],
    });
    // A card without usage gets an empty list, not undefined.
    expect(fetched({ subscriptions: [{ id: 'c' }] }).listSubscription[0]!.countDownList).toEqual([]);
  });

  // The first letter of each text gives its size, large or small. In the result, "+" joins a value
  // and its `sub`, so "S1+S1" is a small text that stands alone and "L1" a large one without a
  // small text.
  test.each([
    ['L1 S2', 'L1+S2'],
    ['S1', 'S1+S1'],
    ['L1', 'L1'],
    ['L1 L2 S3 S4', 'L1 L2+S3 S4+S4'],
  ])('the promotions %s read %s', (texts, expected) => {
    const data = texts.split(' ').map((value) => ({ tag: `MY-PROMOTION-${value[0]}`, value }));
    const { promotions } = fetched({ products: [{ id: 'p', data }] }).listProduct[0]!;
    expect(promotions.map(({ value, sub }) => [value, sub].filter(Boolean).join('+')).join(' ')).toBe(expected);
  });
});

test('an external link takes over new values, and is deleted with its content', () => {
  const update = (state: ReturnType<typeof cms> | undefined, config: object) =>
    cms(state, { type: 'UPDATE_CMS_EXTERNAL', data: { key: 'HOME', config } });
  const first = update(undefined, {
    cms: { id: '1', title: 'old', media: [{ mediaURL: 'm' }] },
    config: { key: 'HOME' },
  });
  // JSON.parse creates `__proto__` as an ordinary own key, whereas an object literal would set the
  // prototype instead. The merge must take the new title without carrying `polluted` into the
  // stored content or into other objects.
  const evil = JSON.parse('{"cms":{"title":"new","__proto__":{"polluted":true}}}');
  const { externals } = update(first, evil);
  expect(externals.HOME).toMatchObject<Partial<CmsExternal>>({
    cms: { id: '1', title: 'new', media: [{ mediaURL: 'm' }] },
    config: { key: 'HOME' },
  });
  expect('polluted' in {} || 'polluted' in externals.HOME!.cms).toBe(false);
  // The update must build new objects, since the earlier state is still in use.
  expect(first.externals.HOME!.cms.title).toBe('old');
  // A link whose config arrives without `cms` is removed altogether, not left with its old
  // content.
  expect(update(first, { config: { key: 'HOME' } }).externals).toEqual({});
});

test('photos are found by their folder until it is gone', () => {
  const galleries = [{ id: 'own id', media: [], thumbnail: { thumbnailURL: 'cover' } }];
  const filled = photoGallery(undefined, {
    type: 'UPDATE_STAFF_GALLERY',
    data: { staffId: 's', folderId: 'f', galleries },
  });
  const folders = (...ids: string[]) =>
    photoGallery(filled, {
      type: 'UPDATE_STAFF_FOLDERS',
      data: { staffId: 's', folders: ids.map((id) => ({ id })) },
    });
  // The gallery is found under "f", the folder it was fetched for, and not under "own id". Folder
  // "g" has no gallery yet and gets no key at all.
  expect([filled.staffThumbnail.s, folders('f', 'g').galleriesByStaff.s]).toEqual(['cover', { f: galleries[0] }]);
  expect([folders().staffThumbnail.s, folders().galleriesByStaff.s]).toEqual([undefined, {}]);
});

test('a fetch that brings the known stores changes nothing', () => {
  const fetch = (address: string) => ({
    type: 'FETCH_STORE_LIST',
    data: { stores: [{ id: 's', address, brands: [{ id: 'b' }] }], retailers: [{ id: 'r' }], brands: [{ id: 'b' }] },
  });
  // Each call of `fetch` builds new arrays and objects, so `toBe` holds only if the slice compares
  // the values and returns its old state. The brands are compared after the stores have been added
  // to them.
  const known = store(undefined, fetch('渋谷'));
  expect(store(known, fetch('渋谷'))).toBe(known);
  expect(store(known, fetch('新宿')).stores).toMatchObject([{ address: '新宿' }]);
});
