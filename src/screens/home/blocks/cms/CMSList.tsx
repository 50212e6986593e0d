/*
 * Shows a list of contents as rows of picture cards or as lines with titles. The outer component
 * first removes what the current visitor may not open, then hands the rest to one of two inner
 * lists, or shows the empty view if nothing remains. Card rows come from rowsByPriority, while the
 * title list keeps the given order. Memoized arrays pass from step to step, so that grouping runs
 * again only when the contents or the filter change.
 */
import { Fragment, useDeferredValue, useMemo } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { isForMembers } from '#/action/cms/memberAddress';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import { usePictureAddress } from '#/platform/pictureAddress';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { HStack } from '#/uikit/layout/HStack';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import type { HomeCmsItem } from '../../homeCms.types';
import { useFlexible } from '../layout/useFlexible';
import { CMSCard } from './CMSCard';
import { CMSEmpty } from './CMSEmpty';
import { rowsByPriority } from './rowsByPriority';

interface CMSItemsProps {
  cms?: readonly HomeCmsItem[];
  openCMS?: (item: HomeCmsItem) => void;
  /** For a card. Its `aspectRatio` applies to the whole row. */
  itemStyle?: StyleProp<ViewStyle>;
  /** Size of the pictures in text rows. */
  iconSize?: number;
}

interface CMSListProps extends CMSItemsProps {
  /** Hides from visitors what only members can open. */
  enableFilter?: boolean;
  /**
   * The odd second type accepts any string while editors still suggest 'card'. Every value other
   * than 'card' gives the list of titles.
   */
  variant?: 'card' | (string & {});
  style?: StyleProp<ViewStyle>;
}

/**
 * One shared array, because a new default on each render would defeat the memos that depend on it.
 */
const none: readonly HomeCmsItem[] = [];
/** More rows of cards than a phone shows at once. */
const FIRST_ROWS = 4;

function CMSCardList({ cms = none, openCMS, itemStyle }: CMSItemsProps) {
  // The memo also matters for the deferred value below: a new array on each render would ask for
  // another deferred render each time. With six rows, the first render draws four and the deferred
  // one all six.
  const rows = useMemo(() => rowsByPriority(cms), [cms]);
  // The rows below the screen wait until the home is visible.
  const drawn = useDeferredValue(rows, rows.slice(0, FIRST_ROWS));
  // The ratio is taken out of the card style because it shapes the row: at 16 / 9 a row 328 wide
  // is 184.5 high, whether it holds one card or several. The radius stays in the card style and is
  // also passed on by itself, since CMSCard rounds its picture by that property alone.
  const { aspectRatio = 16 / 9, ...card } = StyleSheet.flatten(itemStyle) ?? {};
  const { borderRadius = 8 } = card;
  return (
    <View style={styles.rows}>
      {drawn.map((row) => (
        <HStack key={row[0]?.id} space={16} style={{ aspectRatio }}>
          {row.map((item) => (
            <CMSCard key={item.id} cms={item} style={card} borderRadius={Number(borderRadius)} onPress={openCMS} />
          ))}
        </HStack>
      ))}
    </View>
  );
}

/**
 * One line with a small picture, a title cut to a single line and an arrow. It is a component of
 * its own because the picture hook has to run once per item.
 */
function CMSRow({ item, iconSize = 28, openCMS }: { item: HomeCmsItem } & Omit<CMSItemsProps, 'cms'>) {
  const { Colors, IconName } = R;
  const [picture, onError] = usePictureAddress(item.mediaURL);
  return (
    <PressArea disabled={!openCMS} onPress={() => openCMS?.(item)} style={styles.row}>
      {picture ? (
        <Picture source={picture} onError={onError} style={{ height: iconSize, width: iconSize } as ImageStyle} />
      ) : (
        <Icon name={IconName.ic_cms_row_default} size={28} color={Colors.homeViewBannerLogoHolder} />
      )}
      <AppText numberOfLines={1} style={[styles.title, { fontFamily: R.Fonts.bold }]} text={item.title} />
      <Icon name={IconName.ic_next_to} size={20} color={Colors.homeViewButtonArrowIcon} />
    </PressArea>
  );
}

function CMSRowList({ cms = none, ...others }: CMSItemsProps) {
  const line = (
    <View style={{ backgroundColor: R.Colors.homeViewButtonSeperateLine, height: StyleSheet.hairlineWidth }} />
  );
  // The first item also gets a line above it, so three items are framed by four lines.
  return cms.map((item, index) => (
    <Fragment key={item.id}>
      {index === 0 && line}
      <CMSRow item={item} {...others} />
      {line}
    </Fragment>
  ));
}

/** Contents in rows of cards, or as a list of titles. */
export function CMSList({ cms = none, enableFilter = true, variant = 'card', style, ...others }: CMSListProps) {
  const isVisitor = useAppSelector(({ user }) => !user.isLoggedIn);
  const isFiltered = enableFilter && isVisitor;
  // Without a filter the same array is passed on, which keeps the memo in the card list valid.
  const shown = useMemo(() => (isFiltered ? cms.filter(({ url }) => !isForMembers(url)) : cms), [cms, isFiltered]);
  const backgroundColor = R.Colors.cmsListContentBackground ?? R.Colors.background;
  const List = variant === 'card' ? CMSCardList : CMSRowList;
  // The check comes after the filter, so a visitor sees the empty view even when there are
  // contents, if all of them are for members.
  return (
    <View style={useFlexible([styles.list, { backgroundColor }, style])}>
      {shown.length > 0 ? <List cms={shown} {...others} /> : <CMSEmpty style={{ backgroundColor }} />}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { gap: 16, padding: 16 },
  row: { alignItems: 'center', flexDirection: 'row', paddingHorizontal: 16, paddingVertical: 12 },
  title: { flex: 1, fontSize: 20, lineHeight: 29, marginLeft: 16 },
});
