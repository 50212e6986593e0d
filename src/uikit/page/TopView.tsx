/*
 * Draws the bar at the top of a screen and collapses it to the status bar strip on request. The
 * props pass through `TopView`, which evens out both button lists, fills in missing handlers and
 * hands the result to the content of the configured look. Height takes a separate path: an effect
 * moves one animated value to the current target, and the outer view uses it only if
 * `needAnimated` is set.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Picture } from '#/platform/picture';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { moveTo } from '#/uikit/motion/motion';
import { AppText } from '#/uikit/text/AppText';

import { GorventTopView } from './GorventTopView';
import { PageTitle } from './PageTitle';
import {
  listButtons,
  padSlots,
  type TopBarButton,
  type TopBarContentProps,
  TopBarSlots,
  type TopBarTitle,
} from './TopBarSlots';
import { useInsets, useStatusBarHeight } from './useInsets';

export interface TopViewProps extends TopBarTitle {
  backgroundColor?: string;
  /** Colour of the back button that `Page` adds. */
  iconColor?: string;
  leftButton?: TopBarButton | readonly TopBarButton[];
  /** For the left buttons without an action of their own. */
  onLeftButtonClicked?: () => void;
  rightButton?: TopBarButton | readonly TopBarButton[];
  onRightButtonClicked?: () => void;
  /** Adds a line in this colour along the bottom edge. */
  underlineColor?: string;
  style?: StyleProp<ViewStyle>;
  zIndex?: number;
  /** Reduces the bar to the strip under the status bar. */
  hideContent?: boolean;
  /**
   * Lets the height glide for 300 ms when `hideContent` changes. Otherwise it jumps.
   */
  needAnimated?: boolean;
}

const nothing = () => undefined;

/** Heights of the whole bar, and of the strip under the status bar. */
function useHeights(): { full: number; collapsed: number } {
  const { top } = useInsets();
  // With a top inset of 47, the bar is at least 47 + 44 = 91 high, so a deep notch cannot squeeze
  // the buttons.
  return {
    full: Math.max(R.Dimens.TopBarHeight, top + 44),
    collapsed: useStatusBarHeight(),
  };
}

/** The top bar of a screen: a title, and buttons at both ends. */
export function TopView(props: TopViewProps) {
  const { backgroundColor, underlineColor, style, zIndex, hideContent = false, needAnimated = false } = props;
  const { full, collapsed } = useHeights();
  // Starts at full height even if the bar mounts collapsed, so an animated bar then shrinks into
  // place.
  const height = useLazyRef(() => new Animated.Value(full));
  const target = hideContent ? collapsed : full;

  // As an effect event, this reads the latest `needAnimated` without making the effect run when
  // only that prop changes. The value is also set without animation, so that a later animation
  // starts from the right height.
  const changeHeight = useEffectEvent(() => {
    if (needAnimated) moveTo(height, target, { duration: 300, changesSize: true }).start();
    else height.setValue(target);
  });
  useEffect(() => {
    changeHeight();
    // Stops a running movement before the next one starts or the bar unmounts. The value stays
    // where it was, so a reversal continues from there.
    return () => height.stopAnimation();
  }, [height, target]);

  const [left, right] = padSlots(listButtons(props.leftButton), listButtons(props.rightButton));
  // The padded lists and handlers must come after the spread, or an undefined handler in the props
  // would replace the default.
  const content = {
    ...props,
    left,
    right,
    onLeftButtonClicked: props.onLeftButtonClicked ?? nothing,
    onRightButtonClicked: props.onRightButtonClicked ?? nothing,
  };
  const Content = R.Layout.topView === 'gorvent' ? GorventTopView : DefaultContent;
  // While animated, the inner row keeps its full height and the outer view cuts it off. Otherwise
  // the row itself takes the target height.
  return (
    <Animated.View
      style={[
        zIndex !== undefined && { zIndex },
        R.Layout.hasShadowForTopView && [styles.shadow, { backgroundColor }],
        needAnimated && [styles.moving, { height }],
      ]}
    >
      <View
        style={[styles.row, { height: needAnimated ? full : target, paddingTop: collapsed, backgroundColor }, style]}
      >
        {!hideContent && <Content {...content} />}
      </View>
      {underlineColor !== undefined && !hideContent && (
        <View style={[styles.underline, { height: R.Dimens.UnderlineHeight, backgroundColor: underlineColor }]} />
      )}
    </Animated.View>
  );
}

/**
 * The title takes the width that the slots leave. Three buttons on one side reserve 3 × 48 = 144
 * on both, which keeps it centred. A picture needs both `useTitleImage` and `imageTitle`, and
 * screen readers still get `title` from `PageTitle`.
 */
function DefaultContent(props: TopBarContentProps) {
  const { title, useTitleImage, imageTitle, titleStyle, left, right } = props;
  return (
    <>
      <TopBarSlots side="left" slots={left} width={48} onClicked={props.onLeftButtonClicked} />
      <PageTitle title={title} style={styles.title}>
        {useTitleImage && imageTitle ? (
          <Picture source={imageTitle} resizeMode="contain" style={[styles.logo, R.Layout.logoInTopViewStyle]} />
        ) : (
          <AppText
            testID={R.IDs.titleTopBar}
            numberOfLines={1}
            maxFontSizeMultiplier={1.3}
            style={[
              {
                fontFamily: R.Fonts.titleTopbar,
                fontSize: R.Dimens.topTitleFontSize,
                color: R.Colors.navBarTitle,
              },
              titleStyle,
            ]}
            text={title}
          />
        )}
      </PageTitle>
      <TopBarSlots side="right" slots={right} width={48} onClicked={props.onRightButtonClicked} />
    </>
  );
}

/**
 * The underline is placed absolutely, so it lies over the bottom edge and adds no height.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
  },
  moving: { overflow: 'hidden' },
  title: { alignItems: 'center', alignSelf: 'stretch', flex: 1, justifyContent: 'center' },
  logo: { height: '100%', width: '100%' },
  underline: { bottom: 0, left: 0, position: 'absolute', right: 0 },
  shadow: {
    elevation: 6,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.15,
    shadowRadius: 4,
    zIndex: 999,
  },
});
