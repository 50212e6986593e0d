/*
 * Draws the larger pieces of the card: the rank's picture, the progress ring and the stamps. The
 * first two are components that read the card through `useCard`. `stampCard` is a plain function
 * that gets its data as arguments and must not call hooks; it returns the view together with
 * `showPaging`, so a layout knows about the paging before it places the view.
 */
import type { ReactNode } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import type { StampsBlock } from '#/template/pointBlocks';
import { T } from '#/template/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { StampsView } from '#/uikit/stamps/StampsView';

import { type ShownAccount, useCard } from './cardContext';
import { ReanimatedCircularProgress } from './ReanimatedCircularProgress';
import { stampGridOf, stampIconOf } from './stampGrid';
import { useCardActions } from './useCardActions';

/**
 * `defaultImage` stands in when the user is logged out or the account has no picture of its rank;
 * without it the general default is used.
 */
interface TierIconProps {
  account: ShownAccount;
  style?: StyleProp<ImageStyle>;
  defaultImage?: number;
  resizeMode?: 'contain' | 'cover' | 'stretch';
}

/** The picture of the rank. In some editions, a press explains the retailer's ranks. */
export function TierIcon({ account, style, defaultImage, resizeMode = 'contain' }: TierIconProps) {
  const { user } = useCard().props;
  const { openRankDetail } = useCardActions();
  // The picture fills this box absolutely and gives it no size, so the size must come from
  // `PointViewIconSize` or `style`. The caller's `style` is last and wins.
  const place = [styles.tierIcon, R.Dimens.PointViewIconSize, style] as StyleProp<ViewStyle>;
  const picture = (
    <Picture
      source={(user.isLoggedIn && account.tierIcon) || defaultImage || R.Images.ic_tier_default}
      resizeMode={resizeMode}
      style={StyleSheet.absoluteFill}
    />
  );
  // Both branches use the same `place`, so turning the press on or off does not move the picture.
  if (!R.Constants.enableTouchableOnRankIcon) return <View style={place}>{picture}</View>;
  return (
    <PressArea label={R.I18n.t('rank_detail')} onPress={openRankDetail} style={place}>
      {picture}
    </PressArea>
  );
}

/**
 * `size` is both the height and the width. `sweepAngle` and `rotation` are handed to the ring as
 * they are.
 */
interface ProgressPanelProps {
  centre?: ReactNode;
  sweepAngle?: number;
  rotation?: number;
  size?: number;
}

/** A ring that shows the progress to the next rank, with `centre` in its middle. */
export function ProgressPanel({ centre, sweepAngle, rotation, size = R.Dimens.CircleSize }: ProgressPanelProps) {
  // Without a value the ring is drawn with a `fill` of 0.
  const { progressValue = 0, tierMediaInfo } = useCard().state;
  // The two flags differ: `hidePointProgressBar` leaves the ring out and draws the content
  // directly, while `HideProgressBar` keeps the ring and makes its colours transparent.
  const { hidePointProgressBar, HideProgressBar } = T.Point.Template;
  const { progressBackground, progressPointBarTint, progressPointBar } = R.Colors;
  const square = { height: size, width: size };
  // `CardBackground` has drawn the rank's own disc there.
  const backgroundColor = tierMediaInfo?.BG_CIRCULAR_PROGRESS ? undefined : progressBackground;
  // Shared by both branches. It covers the same square from the top left corner, so `centre` stays
  // in place with or without the ring.
  const content = <View style={[styles.insideRing, square]}>{centre}</View>;
  // The disc comes first so that it lies beneath the ring. Half the size as radius makes it round:
  // 100 for a size of 200.
  return (
    <View style={[styles.centred, square]}>
      <View style={[styles.disc, square, { backgroundColor, borderRadius: size / 2 }]} />
      {hidePointProgressBar ? (
        content
      ) : (
        <ReanimatedCircularProgress
          size={size}
          width={R.Dimens.widthCircularProgress}
          arcSweepAngle={sweepAngle}
          rotation={rotation}
          fill={progressValue}
          tintColor={HideProgressBar ? 'transparent' : progressPointBarTint}
          backgroundColor={HideProgressBar ? 'transparent' : progressPointBar}
        >
          {() => content}
        </ReanimatedCircularProgress>
      )}
    </View>
  );
}

interface StampCardProps {
  account: ShownAccount;
  isRegistered: boolean;
  style?: StyleProp<ViewStyle>;
  pagingStyle?: StyleProp<ViewStyle>;
  onPagingWidth?: (width: number) => void;
}

/** Undefined for an edition without stamps. */
export function stampCard({ account, isRegistered, style, ...paging }: StampCardProps): StampsBlock | undefined {
  const layout = R.Layout.stampLayout;
  if (!layout) return undefined;
  // `showPaging` is taken out of the grid because its final value also depends on the account's
  // content.
  const { showPaging: hasPages, ...grid } = stampGridOf(layout, account, isRegistered);
  // A card that has neither stamps nor pictures of the rank has only one page.
  const showPaging = hasPages && Boolean(account.stampList?.length || account.tierMediaInfo);
  const { itemPadding, borderWidth, containerSize, mode } = layout;
  // The key holds the account's id, so another account gets a fresh `StampsView` instead of the
  // state of the last one. The values from `layout` are spread after `grid` and win where names
  // meet.
  return {
    showPaging,
    view: (
      <View style={style}>
        <StampsView
          key={`stampView_${account.accountId ?? ''}`}
          {...grid}
          {...{ itemPadding, borderWidth, containerSize, mode, showPaging }}
          onlyRenderDefault={!isRegistered}
          stampData={account.stampList}
          tierMediaInfo={account.tierMediaInfo}
          stampIconUrl={stampIconOf(account.retailer)}
          pagingStyle={paging.pagingStyle}
          setPagingWidthCallback={paging.onPagingWidth}
        />
      </View>
    ),
  };
}

/**
 * `disc` and `insideRing` are absolute so that they overlap the ring instead of pushing it down.
 */
const styles = StyleSheet.create({
  tierIcon: { marginTop: 4 },
  centred: { alignItems: 'center' },
  disc: { position: 'absolute' },
  insideRing: { alignItems: 'center', justifyContent: 'center', left: 0, position: 'absolute', top: 0 },
});
