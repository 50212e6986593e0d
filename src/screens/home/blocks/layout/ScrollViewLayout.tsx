/*
 * Draws the home as layers: a background, the scrolling content, the fixed blocks below it and the
 * views that overlap everything. The children arrive already built, and arrange picks out two
 * kinds by their keys: the rank card, which leaves the scroll view, and the segmented list, which
 * has to know the scroll position. That position travels in one animated value, so scrolling needs
 * no new render here. Nodes from the other props are built in this component.
 */
import { cloneElement, isValidElement, type ReactElement, type ReactNode, useMemo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import type { HomeLayoutNode } from '#/resource/homeLayout';
import { R } from '#/resource/registry';
import { floatingPinRoom } from '#/uikit/buttons/FloatingPinButton';
import { nativeDriver } from '#/uikit/motion/nativeDriver';

import { useBuilder } from '../../DynamicComponent';
import { homeSegments } from '../../homeContents';
import { InsideScroll } from './boxes';
import { MemberCardBackground } from './MemberCardBackground';

interface ScrollViewLayoutProps {
  backgroundType?: 'default' | 'background_color' | 'subscription' | (string & {});
  /**
   * Has an effect only if backgroundType is default.
   */
  bgSource?: PictureSource;
  /** These do not scroll. They stay below the scroll view. */
  stickyBottomViews?: readonly HomeLayoutNode[];
  floatingBottomViews?: readonly HomeLayoutNode[];
  /**
   * Built last, outside the scroll view, so they lie on top of the other layers.
   */
  overlapViews?: readonly HomeLayoutNode[];
  children?: ReactNode;
}

type Block = ReactElement<{ segmentData?: readonly unknown[]; currentY?: Animated.Value }>;
/**
 * Looks for the block's name inside the React key. The keys must therefore contain these names, or
 * the block is treated like the others.
 */
const isBlock = (child: ReactNode, name: string): child is Block =>
  isValidElement(child) && Boolean(child.key?.includes(name));

/** Separates the children that need special treatment from the rest. */
function arrange(children: ReactNode, isLoggedIn: boolean) {
  const all = [children].flat() as ReactNode[];
  // Rank cards leave the content for visitors too, who then see none. If there are several,
  // members see the last one.
  return {
    content: all.filter((child) => !isBlock(child, 'rank_point')),
    /** Does not scroll, but stays visible below the content. */
    rankCard: isLoggedIn ? all.findLast((child) => isBlock(child, 'rank_point')) : undefined,
    segments: all.find((child) => isBlock(child, 'cms_list_segment')),
  };
}

/**
 * An unknown type draws nothing, so the background colour of the outer view remains.
 */
function Background({ type, source }: { type: string; source: PictureSource | undefined }) {
  if (type === 'subscription') return <MemberCardBackground />;
  if (type === 'background_color') {
    return <View style={[StyleSheet.absoluteFill, { backgroundColor: R.Colors.mainHomeContentBackground }]} />;
  }
  return type === 'default' && source ? <Picture source={source} style={StyleSheet.absoluteFill} /> : null;
}

/** The root of most homes: a scroll view on top of a background. */
export function ScrollViewLayout(props: ScrollViewLayoutProps) {
  const { backgroundType = 'default', bgSource = R.Images.bg_home_view, children } = props;
  const { stickyBottomViews = [], floatingBottomViews = [], overlapViews = [] } = props;
  const { build, refreshControl } = useBuilder();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const segmentCount = useAppSelector((state) => homeSegments(state).length);
  const { content, rankCard, segments } = useMemo(() => arrange(children, isLoggedIn), [children, isLoggedIn]);
  // Created once, so the list and the scroll handler share the same value for as long as the
  // layout is mounted.
  const currentY = useLazyRef(() => new Animated.Value(0));
  // Writes the vertical offset straight into currentY.
  const follow = useMemo(
    () => Animated.event([{ nativeEvent: { contentOffset: { y: currentY } } }], { useNativeDriver: nativeDriver }),
    [currentY],
  );
  const { homeViewBackground, homeViewMultiSegmentCMSBackground = homeViewBackground } = R.Colors;
  // If the block brings its own segmentData, that is counted instead of the segments in the store.
  const hasOneSegment = segments !== undefined && (segments.props.segmentData?.length ?? segmentCount) === 1;
  const backgroundColor = hasOneSegment ? homeViewMultiSegmentCMSBackground : homeViewBackground;
  const footers = [...stickyBottomViews, ...floatingBottomViews].map(build);
  // A node may build to nothing, so the results are checked and not the number of nodes.
  const hasFooter = rankCard !== undefined || footers.some(Boolean);
  // Keeps room for the floating button, for members only. With a footer, the room is below the
  // footer, on the outer view. Without one it goes to the end of the scrolled content, which can
  // then pass behind the button and still be scrolled clear of it.
  const pinRoom = { paddingBottom: isLoggedIn ? floatingPinRoom() : 0 };
  // The scroll handler is attached only if there is a segmented list, and only that block is
  // cloned to receive currentY.
  return (
    <View style={[styles.fill, { backgroundColor }, hasFooter && pinRoom]}>
      <Background type={backgroundType} source={bgSource} />
      <Animated.ScrollView
        refreshControl={refreshControl}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={segments && follow}
        style={styles.fill}
        contentContainerStyle={[styles.content, !hasFooter && pinRoom]}
      >
        <InsideScroll>
          {content.map((child) => (isBlock(child, 'cms_list_segment') ? cloneElement(child, { currentY }) : child))}
        </InsideScroll>
      </Animated.ScrollView>
      {rankCard}
      <View>{footers}</View>
      {overlapViews.map(build)}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // At least as high as the scroll view, so that blocks can share the free space.
  content: { flexGrow: 1 },
});
