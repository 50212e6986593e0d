/*
 * Draws the parts a store's page is put together from: title, banners, introduction, facts, map
 * and poster. They take the store record or a plain text as props and fetch nothing, and what a
 * press does is left to the caller's handlers. Gaps in the record are met here, with a placeholder
 * picture, a second name or a row left out. Only the map holds state, the region it started with.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import type { PlatformStore } from '#/core/api/types/store';
import type { Location } from '#/core/utils/place';
import { MapView } from '#/platform/map';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { SliderCarousel } from '#/uikit/carousel/SliderCarousel';
import { Covered } from '#/uikit/layout/Covered';
import { IconTextRow } from '#/uikit/layout/IconTextRow';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { ScalableImage } from '#/uikit/layout/ScalableImage';
import { ScalableView } from '#/uikit/layout/ScalableView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface StoreProps {
  store: PlatformStore;
}

/** Height of banners and of the map. */
const STRIP = 193;
/** Padding at both sides of the page. */
const EDGE = 8;
/**
 * Degrees of latitude between the top and bottom edge of the map, about 245 m on the ground. The
 * east-west span is derived from it in StoreMap.
 */
const LATITUDE_DELTA = 0.0022;

interface StoreTitleProps extends StoreProps {
  /** If absent, there is no heart. */
  onHeartPress?: () => void;
  /**
   * Has an effect only together with onHeartPress, since without that no heart is drawn.
   */
  isHeartDisabled?: boolean;
}

/**
 * The heart has one icon, colour and label whatever the state of the store, so the caller decides
 * by passing onHeartPress whether it belongs here. An empty namePublic falls back to name, because
 * || skips empty strings as well as undefined.
 */
export function StoreTitle({ store, onHeartPress, isHeartDisabled }: StoreTitleProps) {
  const { logoUrl, namePublic, name } = store;
  return (
    <View style={styles.header}>
      <LogoHolder
        source={{ uri: logoUrl }}
        thumbnail={R.Images.ic_placeholder}
        resizeMode="contain"
        style={styles.logo}
      />
      <AppText
        role="heading"
        aria-level={2}
        style={[styles.name, { color: R.Colors.storeNameText, fontFamily: R.Fonts.bold }]}
        text={namePublic || name}
      />
      {onHeartPress && (
        <PressArea
          label={`${R.I18n.t('favorite_store_button')} ${R.I18n.t('agree_unfavorite')}`}
          disabled={isHeartDisabled}
          onPress={onHeartPress}
          style={styles.heart}
        >
          <Icon name={R.IconName.ic_favorite} size={28} color={R.Colors.favoriteColor} />
        </PressArea>
      )}
    </View>
  );
}

/**
 * A missing bannerUrl is not caught here: LogoHolder then gets an undefined uri along with the
 * placeholder.
 */
export const StoreBanner = ({ store: { bannerUrl } }: StoreProps) => (
  <LogoHolder source={{ uri: bannerUrl }} thumbnail={R.Images.ic_placeholder} resizeMode="cover" style={styles.strip} />
);

/** All banners of the store, as wide as the screen. */
export function StoreSlider({ store: { bannerUrl, banner1Url, banner2Url, logoUrl } }: StoreProps) {
  // The filter drops absent and empty addresses, and the Set drops repeats while keeping the first
  // order: banners a, a, b give the slides a, b. With no address left, the carousel gets an empty
  // list and the logo or placeholder as its emptyView.
  const uris = new Set([bannerUrl, banner1Url, banner2Url].filter(Boolean));
  return (
    <View style={[styles.slider, { backgroundColor: R.Colors.light_grey, width: R.Dimens.MAX_WIDTH }]}>
      <SliderCarousel
        data={[...uris].map((uri) => ({ type: 'image', uri }))}
        width={R.Dimens.MAX_WIDTH}
        height={STRIP}
        useUnderline={false}
        emptyView={
          <Picture source={logoUrl || R.Images.ic_placeholder} resizeMode="contain" style={styles.emptySlide} />
        }
      />
    </View>
  );
}

interface IntroductionProps {
  text: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/**
 * The caller's style and textStyle come last in their arrays, so they win over the defaults here.
 */
export const Introduction = ({ text, style, textStyle }: IntroductionProps) => (
  <View style={[styles.introduction, { borderColor: R.Colors.storeDescriptionBox }, style]}>
    <AppText style={[styles.introductionText, { color: R.Colors.storeDescriptionText }, textStyle]} text={text} />
  </View>
);

export const Headline = ({ text }: { text: string }) => (
  <AppText style={[styles.headline, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }]} text={text} />
);

/**
 * Returns a bare array without a wrapping view, so the parent lays out the rows. The order of the
 * table is the order on the page.
 */
export function StoreInfo({ store }: StoreProps) {
  const { ic_time, ic_dayoff, ic_address, ic_route } = R.IconName;
  // The const assertion keeps each entry an icon and text pair; without it, both members would
  // have the same mixed type. The icon name also serves as the React key, so no two rows may share
  // an icon.
  const rows = [
    [ic_time, store.businessHours],
    [ic_dayoff, store.businessHoliday],
    [ic_address, store.address],
    [ic_route, store.nearestStation],
  ] as const;
  return rows.map(
    ([icon, text]) =>
      text && (
        <IconTextRow
          key={icon}
          iconName={icon}
          iconSize={20}
          iconColor={R.Colors.storeDetailIcon}
          textView={<AppText style={[styles.infoText, { color: R.Colors.storeDetailText }]} text={text} />}
          style={[styles.infoRow, { borderColor: R.Colors.storeDivider }]}
        />
      ),
  );
}

interface StoreMapProps extends StoreProps {
  /**
   * Gives both the centre of the map and the position of the marker. The store itself adds only
   * the marker's id.
   */
  place: Location;
  onPress: () => void;
}

/** A map that does not move. A press opens the store in a map app. */
export function StoreMap({ store, place, onPress }: StoreMapProps) {
  // Worked out once, on the first render: a later change of place moves the marker but not this
  // region. The longitude span follows the shape of the strip, so that a point covers equally many
  // degrees both ways. On a page 375 wide, the strip is 375 - 16 = 359 wide and 193 high, which
  // gives 0.0022 * 359 / 193, about 0.0041.
  const [region] = useState(() => ({
    ...place,
    latitudeDelta: LATITUDE_DELTA,
    longitudeDelta: (LATITUDE_DELTA * (R.Dimens.MAX_WIDTH - 2 * EDGE)) / STRIP,
  }));
  return (
    <PressArea label={R.I18n.t('open_map')} onPress={onPress} style={styles.strip}>
      <Covered isCovered style={StyleSheet.absoluteFill}>
        <MapView
          initialRegion={region}
          movable={false}
          markers={[{ id: store.id, position: place }]}
          style={StyleSheet.absoluteFill}
        />
      </Covered>
    </PressArea>
  );
}

/** A large picture of the store with its texts below. */
export function StorePoster({ store }: StoreProps) {
  const { bannerUrl, headline, introduction, address, businessHoliday, businessHours } = store;
  // The page without its padding, so 359 on a page 375 wide. Picture and placeholder share this
  // width, so the texts below start from the same column in both cases.
  const width = R.Dimens.MAX_WIDTH - 2 * EDGE;
  const color = R.Colors.light_black;
  // Absent facts are dropped first, so the rule above them is drawn only if at least one is left.
  // The comparison with 0 there matters, as a bare length of 0 would be rendered as text outside a
  // text element, which React Native rejects. The index can serve as key because the facts hold no
  // state.
  const facts = [address, businessHoliday, businessHours].filter(Boolean);
  return (
    <>
      {bannerUrl ? (
        <ScalableImage source={bannerUrl} width={width} />
      ) : (
        <ScalableView size={width} style={[styles.noPoster, { backgroundColor: R.Colors.light_grey, width }]}>
          <Picture source={R.Images.ic_placeholder} resizeMode="contain" style={styles.logo} />
        </ScalableView>
      )}
      {headline ? <Headline text={headline} /> : null}
      {introduction ? <AppText style={[styles.posterText, { color }]} text={introduction} /> : null}
      {facts.length > 0 && <View style={[styles.rule, { backgroundColor: R.Colors.storeDivider }]} />}
      {facts.map((text, index) => (
        <AppText key={index} style={[styles.posterText, { color }]} text={text} />
      ))}
    </>
  );
}

/**
 * Built once when the module loads, so it takes nothing from R; colours and fonts are merged in
 * during render. The name has flex 1 to take the room between logo and heart, which makes a long
 * name wrap instead of pushing the heart out.
 */
const styles = StyleSheet.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 64 },
  logo: { height: 64, width: 64 },
  name: { flex: 1, fontSize: 18, lineHeight: 25 },
  heart: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  strip: { height: STRIP, marginTop: 8, overflow: 'hidden', width: '100%' },
  slider: { alignSelf: 'center', height: STRIP, marginTop: 8 },
  emptySlide: { height: 96, width: 96 },
  introduction: { borderWidth: 1, marginTop: 8, padding: 8 },
  introductionText: { fontSize: 14, lineHeight: 21 },
  headline: { fontSize: 24, lineHeight: 32, marginTop: 16, textAlign: 'center' },
  infoRow: { alignItems: 'flex-start', borderBottomWidth: StyleSheet.hairlineWidth, gap: 8, paddingVertical: 10 },
  infoText: { flex: 1, fontSize: 14, lineHeight: 20 },
  noPoster: { alignItems: 'center', justifyContent: 'center' },
  posterText: { fontSize: 14, lineHeight: 21, marginTop: 8, textAlign: 'center' },
  rule: { alignSelf: 'stretch', height: 1, marginTop: 16 },
});
