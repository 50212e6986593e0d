import { StyleSheet, View } from 'react-native';

import type { MainNavigation } from '#/app/gate/shell';
import type { PlatformStore } from '#/core/api/types/store';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { locationOf } from '#/core/utils/place';
import { RefreshControl } from '#/platform/refreshControl';
import type { StoreButtonFeature } from '#/resource/enums';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import type { StoreDetailComponents, StoreDetailSlots } from '#/template/StoreDetail';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';

import {
  Headline,
  Introduction,
  StoreBanner,
  StoreHeader,
  StoreInfo,
  StoreMap,
  StorePoster,
  StoreSlider,
} from './blocks';
import { DetailButtons } from './DetailButtons';
import { StoreButtonsView } from './StoreButtonsView';
import type { StoreNavigation } from './useStoreActions';

interface StorePageProps extends StoreNavigation {
  rootNavigation: MainNavigation;
  store: PlatformStore;
  /** Off while the page is still on its way in. */
  showsMap: boolean;
  onMapPress: () => void;
  /** Given where the member looks for favourites. */
  favorite?: { isKept: boolean; isBusy: boolean; onAdd: () => Promise<void>; onRemove: () => void };
  /** Given where the page can be pulled down. */
  refresh?: { refreshing: boolean; onRefresh: () => void };
  /** Keeps the phone's lower edge free. */
  padding?: boolean;
  /** In place of the edition's own arrangement. */
  layout?: Partial<StoreDetailSlots>;
}

const hasRows = (buttons: StoreButtonFeature[] | StoreButtonFeature[][]): buttons is StoreButtonFeature[][] =>
  Array.isArray(buttons[0]);

/** With the booking page that is open to this member. */
function posterButtons(hasBooking: boolean) {
  const { storeContactButtons: own } = R.Layout;
  if (!hasBooking || own.flat().includes('reserve')) return own;
  return hasRows(own) ? [...own, ['reserve' as const]] : [...own, 'reserve' as const];
}

/** All that is known of a store, arranged as the edition has it. */
export function StorePage(props: StorePageProps) {
  const { store, showsMap, onMapPress, favorite, refresh, padding, layout = T.StoreDetail.Template.Layout } = props;
  const { rootNavigation, navigation, ninjaCallback } = props;
  const hasBooking = useAppSelector(({ user }) => Boolean(user.bookingURL));
  const buttons = {
    storeData: store,
    rootNavigation,
    navigation,
    ninjaCallback,
    last: true,
    fullWidth: true,
    showText: true,
  };

  const blocks: StoreDetailComponents = {
    refreshControl: () => refresh && <RefreshControl {...refresh} />,
    btnBottomButon: () => <DetailButtons store={store} rootNavigation={rootNavigation} />,
    viewHeader: () => (
      <StoreHeader
        store={store}
        onHeartPress={favorite?.isKept ? favorite.onRemove : undefined}
        isHeartDisabled={favorite?.isBusy}
      />
    ),
    imgBanner: () => <StoreBanner store={store} />,
    sliderBanner: () => <StoreSlider store={store} />,
    txtHeadLine: () => (store.headline ? <Headline text={store.headline} /> : undefined),
    txtIntroduction: (style, textStyle) =>
      store.introduction ? <Introduction text={store.introduction} style={style} textStyle={textStyle} /> : undefined,
    btnFeature: () => <StoreButtonsView {...buttons} storeContactButtons={R.Layout.storeContactButtons} />,
    viewInfo: () => <StoreInfo store={store} />,
    viewMap() {
      const place = locationOf(store);
      return showsMap && place ? <StoreMap store={store} place={place} onPress={onMapPress} /> : undefined;
    },
    viewDefault: () => (
      <View style={styles.column}>
        {favorite && !favorite.isKept && (
          <ColoredButton
            title={R.I18n.t('add_to_favorite_stores_list')}
            titleColor="white"
            backgroundColor={R.Colors.favoriteColor}
            usingIndicator
            waitingComplete
            style={styles.add}
            onClicked={(done) => void favorite.onAdd().then(() => done())}
          />
        )}
        {blocks.viewHeader()}
        {blocks.imgBanner()}
        {blocks.txtIntroduction()}
        {blocks.btnFeature()}
        {blocks.viewInfo()}
        {blocks.viewMap()}
      </View>
    ),
    viewScalableInfoView() {
      const kinds = posterButtons(hasBooking);
      return (
        <View style={[styles.column, styles.poster]}>
          <StorePoster store={store} />
          <StoreButtonsView
            {...buttons}
            storeContactButtons={kinds}
            paddingButtonStyle={{ single: 64, multiple: R.Dimens.storeDetailBottomButtonsPadding }}
            textFontSize={kinds.length > 1 ? 12 : 16}
            containerStyle={styles.buttons}
          />
        </View>
      );
    },
  };
  Object.assign(T.StoreDetail.Components, blocks);
  Object.assign(T.StoreDetail.Values, {
    props: { screenProps: { padding } },
    state: { showPopUp: favorite?.isBusy ?? false, refreshing: refresh?.refreshing ?? false, loadingMap: !showsMap },
  });
  return layout?.ContentView?.();
}

const styles = StyleSheet.create({
  column: { padding: 8 },
  add: { marginBottom: 8 },
  buttons: { alignSelf: 'stretch' },
  poster: { alignItems: 'center' },
});
