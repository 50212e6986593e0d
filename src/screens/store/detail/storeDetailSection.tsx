/*
 * Shows the store page in the gallery under its three layouts, once with a rich record and once
 * with hardly any data. Detail wraps the page in a small Redux store of its own and passes
 * handlers that do nothing, so the states need neither a server nor a signed-in member.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import type { PlatformStore } from '#/core/api/types/store';
import { T } from '#/template/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { StorePage } from './StorePage';

/**
 * Fills the texts, pictures and contact fields, so that the blocks of a layout have something to
 * show. The two banners differ, as equal addresses would merge into one slide.
 */
const shinjuku: PlatformStore = {
  id: 'shinjuku',
  namePublic: '焼肉 ペロリン 新宿東口店',
  address: '東京都新宿区新宿3-22-11 ペロリンビル5F',
  nearestStation: 'JR新宿駅 東口 徒歩3分',
  businessHours: '平日 17:00〜24:00（L.O. 23:30）',
  businessHoliday: '年末年始',
  headline: '平日限定 生ビール1杯サービス',
  introduction: '厳選した和牛を一枚ずつ手切りでお出しします。個室もございますので、ご家族でのお祝いにもどうぞ。',
  logoUrl: '/_media/brand-yakiniku.png',
  bannerUrl: '/_media/store-1.jpg',
  banner1Url: '/_media/store-2.jpg',
  phone: '03-0129-1000',
  reservationUrl: 'https://reserve.example',
  mapX: '35.69203',
  mapY: '139.70251',
};
/**
 * Only an id and the plain name, which brings out the fallbacks: name in place of namePublic,
 * placeholder pictures and no fact rows.
 */
const bare: PlatformStore = { id: 'bare', name: '名前だけの店舗' };
const nothing = () => undefined;
/**
 * The cast to never lets this stub stand in for the full navigation type. Its getState returns
 * undefined, so a page that reads navigation state here has to cope with that.
 */
const nowhere = { navigate: nothing, getState: nothing, dispatch: nothing } as never;

interface DetailProps {
  store: PlatformStore;
  layout: keyof typeof T.StoreDetail.Layout;
  /**
   * Three cases: left out, the page gets no favorite at all; false or true, it gets one with that
   * isKept.
   */
  isFavorite?: boolean;
}

function Detail({ store, layout, isFavorite }: DetailProps) {
  // The initializer creates the store once per Detail, so it survives new renders. Its reducer
  // returns a fixed kind of state whatever the action, so dispatching changes no content. A
  // selector that needs another slice requires it to be added here.
  const [state] = useState(() =>
    legacy_createStore(() => ({ user: { bookingURL: '', accounts: [] }, store: { stores: [] } })),
  );
  const favorite = { isBusy: false, onAdd: async () => undefined, onRemove: nothing };
  return (
    <Provider store={state}>
      <View style={{ height: 844 }}>
        <StorePage
          store={store}
          layout={T.StoreDetail.Layout[layout]}
          rootNavigation={nowhere}
          showsMap
          onMapPress={nothing}
          favorite={isFavorite === undefined ? undefined : { ...favorite, isKept: isFavorite }}
        />
      </View>
    </Provider>
  );
}

export const storeDetailSection: GallerySection = {
  name: 'StoreDetail',
  // The last three states repeat the layouts with the bare record, so a new layout should be added
  // to that list as well as to the states above.
  Section: () => (
    <>
      <State name="default" wide>
        <Detail store={shinjuku} layout="Default" isFavorite={false} />
      </State>
      <State name="favourite" wide>
        <Detail store={shinjuku} layout="Default" isFavorite />
      </State>
      <State name="banners" wide>
        <Detail store={shinjuku} layout="KELLVO" />
      </State>
      <State name="poster" wide>
        <Detail store={shinjuku} layout="GORVENT" />
      </State>
      {(['Default', 'KELLVO', 'GORVENT'] as const).map((layout) => (
        <State key={layout} name={`${layout} with a name alone`} wide>
          <Detail store={bare} layout={layout} />
        </State>
      ))}
    </>
  ),
};
