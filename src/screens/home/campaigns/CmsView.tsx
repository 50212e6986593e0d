/*
 * Draws campaign contents as pressable cards, two to a row. The data is cut into pairs, each pair
 * becomes one row of a long list, and each item gets the card shape that the edition's layout
 * names. Sizes flow downwards: the view derives one column width and hands the padding and picture
 * height to the cards. Touches flow upwards, since every card reports its own item to the caller.
 * Without data the list is not mounted and the caller's empty view takes its place.
 */
import { type ReactElement, useCallback, useMemo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { pairsOf } from '#/core/utils/list';
import { Picture } from '#/platform/picture';
import { usePictureAddress } from '#/platform/pictureAddress';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { LongList } from '#/uikit/lists/LongList';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import type { HomeCmsItem } from '../homeCms.types';

interface CmsViewProps {
  data: readonly HomeCmsItem[];
  onItemTap: (item: HomeCmsItem) => void;
  onRefresh: () => void;
  refreshing: boolean;
  emptyView: () => ReactElement;
}

/**
 * The hook returns the picture to draw and an error handler, which the picture must be given so
 * that a failed load gets back to the hook. While there is no picture, an icon stands in the same
 * box, so the card keeps its height.
 */
function CampaignPicture({ url, height, isRounded }: { url?: string; height: number; isRounded?: boolean }) {
  const { campaignBgHolder, campaignLogoHolder } = R.Colors;
  const [picture, onError] = usePictureAddress(url);
  return (
    <View style={[styles.picture, { backgroundColor: campaignBgHolder, height }, isRounded && styles.rounded]}>
      {picture ? (
        <Picture source={picture} onError={onError} style={StyleSheet.absoluteFill} />
      ) : (
        <Icon name={R.IconName.ic_campaign} size={32} color={campaignLogoHolder} />
      )}
    </View>
  );
}

const GridTitle = ({ text }: { text?: string }) => (
  <AppText numberOfLines={2} style={[styles.gridTitle, { color: R.Colors.campaignGridItemTitle }]} text={text} />
);

/**
 * The layout name comes from the edition's resources, not from the item, so all cards of a list
 * share one shape. An unknown name draws nothing, although the press area around it remains.
 */
function Campaign({ item, padding, height }: { item: HomeCmsItem; padding: number; height: number }) {
  const { mediaURL, title } = item;
  switch (R.Layout.campaignGridLayout) {
    case 'list':
      return (
        <View style={[styles.listCard, { paddingHorizontal: padding }]}>
          <CampaignPicture url={mediaURL} height={height} />
          <View style={styles.listRow}>
            <AppText numberOfLines={1} style={[styles.listTitle, { fontFamily: R.Fonts.bold }]} text={title} />
            <Icon name={R.IconName.ic_next} size={16} color={R.Colors.campaignIcon} />
          </View>
        </View>
      );
    case 'grid':
      // Only this shape leaves the picture out when the item has no address; the other two keep
      // the box with its icon.
      return (
        <View style={[styles.gridCard, { borderColor: R.Colors.silver, marginTop: 2 * padding }]}>
          {mediaURL && <CampaignPicture url={mediaURL} height={height} />}
          <GridTitle text={title} />
        </View>
      );
    case 'roundedGrid':
      return (
        <View style={[styles.roundedCard, { paddingHorizontal: padding }]}>
          <CampaignPicture url={mediaURL} height={height} isRounded />
          <GridTitle text={title} />
        </View>
      );
    default:
      return null;
  }
}

/** Contents as cards in two columns. */
export function CmsView({ data, onItemTap, onRefresh, refreshing, emptyView }: CmsViewProps) {
  // The same padding is used beside the row, inside the cards and, doubled, above the list.
  const padding = R.Dimens.isRatioEqualOrSmallerThanNormal ? 4 : 8;
  // Half of what is left between the row's two side paddings. With a MAX_WIDTH of 360 and a
  // padding of 8 this gives 172, and the picture height below becomes 172 - 16 = 156.
  const width = (R.Dimens.MAX_WIDTH - 2 * padding) / 2;
  const pairs = useMemo(() => pairsOf(data), [data]);
  // The width is set on each press area, so a row with a single item keeps that item in the left
  // half instead of stretching it.
  const renderRow = useCallback(
    (pair: readonly HomeCmsItem[]) => (
      <View style={[styles.pair, { paddingHorizontal: padding }]}>
        {pair.map((item) => (
          <PressArea key={item.id} label={item.title} onPress={() => onItemTap(item)} style={{ width }}>
            <Campaign item={item} padding={padding} height={width - 2 * padding} />
          </PressArea>
        ))}
      </View>
    ),
    [onItemTap, padding, width],
  );
  const place: ViewStyle = { backgroundColor: R.Colors.campaignBackground, flex: 1 };
  // This calls the function rather than mounting it as a component. A caller may therefore pass a
  // new inline function on each render without its contents being mounted anew.
  if (data.length === 0) return <View style={place}>{emptyView()}</View>;
  return (
    <View style={[place, { paddingTop: 2 * padding }]}>
      <LongList
        rows={pairs}
        keyOf={([first]) => first?.id ?? ''}
        renderRow={renderRow}
        onRefresh={onRefresh}
        refreshing={refreshing}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row' },
  picture: { alignItems: 'center', justifyContent: 'center', marginBottom: 8, overflow: 'hidden' },
  rounded: { borderRadius: 8 },
  listCard: { backgroundColor: 'white', borderRadius: 10, overflow: 'hidden' },
  listRow: { alignItems: 'center', flexDirection: 'row', height: 24, margin: 16 },
  listTitle: { flex: 1, fontSize: 16 },
  gridCard: { borderWidth: 1 },
  roundedCard: { marginBottom: 16 },
  gridTitle: { fontSize: 10, minHeight: 28, paddingRight: 6 },
});
