/*
 * Prepares the parts of a store's page as functions and leaves it to the edition's layout which of
 * them appear and where. Each render builds the blocks, copies them with the current values into
 * the shared T.StoreDetail, and then calls the layout's ContentView. The order matters, since the
 * layout would otherwise meet the blocks and values of an earlier render.
 */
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

import { StoreButtonsView } from '../buttons/StoreButtonsView';
import type { StoreNavigation } from '../buttons/useStoreActions';
import {
  Headline,
  Introduction,
  StoreBanner,
  StoreInfo,
  StoreMap,
  StorePoster,
  StoreSlider,
  StoreTitle,
} from './blocks';
import { DetailButtons } from './DetailButtons';

interface StorePageProps extends StoreNavigation {
  rootNavigation: MainNavigation;
  store: PlatformStore;
  /** Off until the page has slid in. */
  showsMap: boolean;
  onMapPress: () => void;
  /** Set if the page was opened to choose a favourite store. */
  favorite?: { isKept: boolean; isBusy: boolean; onAdd: () => Promise<void>; onRemove: () => void };
  /** Set if the page can be pulled down. */
  refresh?: { refreshing: boolean; onRefresh: () => void };
  /** Replaces the edition's layout. */
  layout?: Partial<StoreDetailSlots>;
}

/**
 * The first entry decides for the whole list, so an empty list counts as a flat one.
 */
const hasRows = (buttons: StoreButtonFeature[] | StoreButtonFeature[][]): buttons is StoreButtonFeature[][] =>
  Array.isArray(buttons[0]);

/** Adds the booking button for a member who has a booking page. */
function posterButtons(hasBooking: boolean) {
  const { storeContactButtons: own } = R.Layout;
  // Flattening lets one test cover both shapes, so a configured 'reserve' is not added twice.
  if (!hasBooking || own.flat().includes('reserve')) return own;
  // Copies the list, because `own` belongs to the shared configuration. ['phone'] becomes
  // ['phone', 'reserve'], while [['phone', 'email']] becomes [['phone', 'email'], ['reserve']],
  // with the new button in a row of its own.
  return hasRows(own) ? [...own, ['reserve' as const]] : [...own, 'reserve' as const];
}

/** Everything that the app knows of a store, in the edition's layout. */
export function StorePage(props: StorePageProps) {
  const { store, showsMap, onMapPress, favorite, refresh, layout = T.StoreDetail.Template.Layout } = props;
  const { rootNavigation, navigation } = props;
  const hasBooking = useAppSelector(({ user }) => Boolean(user.bookingURL));
  const buttons = {
    storeData: store,
    rootNavigation,
    navigation,
    last: true,
    fullWidth: true,
    showText: true,
  };

  // A block is built only when it is called. That also lets viewDefault refer to `blocks`, which
  // is complete by then.
  const blocks: StoreDetailComponents = {
    refreshControl: () => refresh && <RefreshControl {...refresh} />,
    btnBottomButon: () => <DetailButtons store={store} rootNavigation={rootNavigation} />,
    // The heart reacts only for a store that is already kept, and then asks for its removal.
    // Adding has its own button in viewDefault.
    viewHeader: () => (
      <StoreTitle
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
    // Uses the configured kinds as they are; only the poster adds a booking button.
    btnFeature: () => <StoreButtonsView {...buttons} storeContactButtons={R.Layout.storeContactButtons} />,
    viewInfo: () => <StoreInfo store={store} />,
    // Two things can leave the map out: the page is still sliding in, or locationOf finds no place
    // for the store.
    viewMap() {
      const place = locationOf(store);
      return showsMap && place ? <StoreMap store={store} place={place} onPress={onMapPress} /> : undefined;
    },
    // A ready arrangement built from the other blocks. The button for adding a favourite exists
    // only here, and it gets its `done` call after onAdd has resolved.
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
      // The number of entries also sets the text size: ['phone'] alone gives 16, and with an added
      // 'reserve' there are two entries, which gives 12.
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
  // Changes the registry's object in place, so code that already holds it sees the new blocks.
  // Entries that `blocks` does not name are kept.
  Object.assign(T.StoreDetail.Components, blocks);
  // `props` and `state` are replaced as a whole. Without favourite controls or refresh their flags
  // are false, and loadingMap is the reverse of showsMap.
  Object.assign(T.StoreDetail.Values, {
    // The page around the layout already ends above the phone's bar.
    props: { data: store, navigation, screenProps: { rootNavigation, padding: false } },
    state: { showPopUp: favorite?.isBusy ?? false, refreshing: refresh?.refreshing ?? false, loadingMap: !showsMap },
  });
  // Called as a plain function, not rendered as a component, so any hooks inside it would count as
  // hooks of StorePage. A layout without ContentView yields undefined.
  return layout?.ContentView?.();
}

const styles = StyleSheet.create({
  column: { padding: 8 },
  add: { marginBottom: 8 },
  buttons: { alignSelf: 'stretch' },
  poster: { alignItems: 'center' },
});
