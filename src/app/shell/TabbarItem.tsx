/*
 * Draws one item of the tab bar: an animation or a glyph, a title unless only icons are shown, and
 * a badge when there is news. The focused prop selects the colors and drives the animation through
 * an effect. A press is only reported to the parent by route name; the focus changes when the
 * parent passes a new prop. Theme, size and badge are worked out at each render from the props and
 * from R.
 */
import { memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { AnimationView } from '#/platform/animation';
import type { AnimationHandle } from '#/platform/animation.types';
import { tabRole } from '#/platform/tabRole';
import type { CouponBadgeType } from '#/resource/enums';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Badge } from '#/uikit/layout/Badge';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { type BadgePath, newsTexts, useHasNews } from './main/badges';

export interface TabItemTheme {
  textColor?: string;
  textColorSelected?: string;
  iconColor?: string;
  iconColorSelected?: string;
  badgeColor?: string;
  badgeColorSelected?: string;
  textFontSize?: number;
  textMarginTop?: number;
}

export interface TabAppearance {
  /**
   * An animation or the name of a glyph. The animation's first frame shows the unselected tab, its last the selected.
   */
  icon?: object | string;
  /**
   * Also the label for screen readers, where the route name takes its place if it is empty.
   */
  title?: string;
  isBadgeVisible?: boolean;
  badgePath?: BadgePath;
  /**
   * The type NONE hides the badge even when there is news and isBadgeVisible is set.
   */
  badgeType?: CouponBadgeType;
  onlyIcon?: boolean;
  iconSize?: number;
  theme?: TabItemTheme;
}

interface TabbarItemProps extends TabAppearance {
  /** Route name. */
  name: string;
  focused: boolean;
  isLastItem: boolean;
  height: number;
  /**
   * Called for a press on the focused tab as well, so the parent can react to a second press.
   */
  onPress: (name: string) => void;
}

/** Icons of this size are closer to the title. */
const CLOSE_SIZE = 36;

/**
 * A function and not a constant, so that the values are read from R at render time and not when
 * the module is imported.
 */
function defaultTheme(): Required<TabItemTheme> {
  const { Colors, Dimens } = R;
  return {
    textColor: Colors.tabbarText,
    textColorSelected: Colors.tabbarSelectedText,
    iconColor: Colors.tabbarIcon,
    iconColorSelected: Colors.tabbarSelectedIcon,
    badgeColor: Colors.tabbarBagdeBg,
    badgeColorSelected: Colors.tabbarSelectedBagdeBg,
    textFontSize: Dimens.navFontSize,
    textMarginTop: Dimens.navTextMarginTop,
  };
}

function iconSizeOf(name: string, iconSize: number | undefined, onlyIcon: boolean, isAnimation: boolean): number {
  const sizes: { [route: string]: number | undefined } = R.Enums.TAB_ICON_SIZE;
  const usual = () => {
    if (!onlyIcon) return R.Dimens.TabbarIconSize;
    return isAnimation ? R.Dimens.StandardTabBar : 44;
  };
  // The route's entry in TAB_ICON_SIZE wins over the tab's own iconSize, and a size of 0 counts as
  // not set. Without an entry, iconSize 36 gives 36, which equals CLOSE_SIZE and so pulls an
  // animation up by 2 and the title by 6. With neither and onlyIcon set, a glyph gets 44 and an
  // animation the height of the bar.
  return sizes[name] || iconSize || usual();
}

/** The badge's path in the state. Undefined if the badge is hidden. */
function useBadge({ isBadgeVisible, badgePath, badgeType }: TabAppearance): BadgePath | undefined {
  // The hook runs before the visibility checks, since it must be called at every render, also for
  // a hidden badge.
  const hasNews = useHasNews(badgePath);
  return isBadgeVisible && hasNews && badgeType !== R.Enums.COUPON_BADGE_TYPE.NONE ? badgePath : undefined;
}

/** The tabs' navigator draws itself at every navigation. This only draws again when the item has changed. */
export const TabbarItem = memo(function TabbarItem(props: TabbarItemProps) {
  const { name, icon, title, focused, isLastItem, height, onPress } = props;
  const animation = useRef<AnimationHandle>(null);
  const badge = useBadge(props);
  // The tab's theme is spread last, so it can replace single values while missing keys keep the
  // default.
  const theme = { ...defaultTheme(), ...props.theme };
  const onlyIcon = props.onlyIcon || R.Layout.tabbarOnlyShowIcon;
  const isAnimation = typeof icon === 'object';
  const size = iconSizeOf(name, props.iconSize, onlyIcon, isAnimation);

  // Runs at mount too, so the tab that is selected first plays its animation once. With a glyph
  // the ref stays null and the optional calls do nothing.
  useEffect(() => {
    if (focused) animation.current?.play();
    else animation.current?.reset();
  }, [focused]);

  const press = () => {
    // Pressing the focused tab does not change focused, so the effect above stays quiet and the
    // replay has to start here. For another tab the effect plays the animation once the focus
    // arrives.
    if (focused) {
      animation.current?.reset();
      animation.current?.play();
    }
    onPress(name);
  };
  const hasDivider = R.Layout.tabbarDivider === 'vertical' && !isLastItem;
  return (
    <PressArea
      role={tabRole}
      aria-selected={focused}
      label={title || name}
      aria-valuetext={badge && R.I18n.t(newsTexts[badge])}
      testID={`tabbaritem-${name}`}
      style={styles.item}
      onPress={press}
    >
      <View
        style={[
          styles.column,
          { height },
          hasDivider && { borderRightColor: R.Colors.tabbarVerticalDivider, borderRightWidth: 1 },
        ]}
      >
        {isAnimation && (
          <AnimationView
            ref={animation}
            source={icon}
            duration={1000}
            softwareRendering
            onEnd={(cancelled) => {
              // A run that is cut off after the tab has lost its focus goes back to the first
              // frame, which shows the unselected state. While the tab is focused a cancel is
              // ignored, so the reset in press cannot lead to a second reset that would stop the
              // replay.
              if (cancelled && !focused) animation.current?.reset();
            }}
            style={{
              width: size,
              height: size,
              marginTop: size === CLOSE_SIZE ? -2 : 0,
              backgroundColor: R.Constants.enableTabbarItemBackground ? R.Colors.tabbar : 'transparent',
            }}
          />
        )}
        {typeof icon === 'string' && (
          <Icon name={icon} size={size} color={focused ? theme.iconColorSelected : theme.iconColor} />
        )}
        {!onlyIcon && (
          <AppText
            numberOfLines={1}
            maxFontSizeMultiplier={1.2}
            style={[
              styles.title,
              {
                color: focused ? theme.textColorSelected : theme.textColor,
                fontFamily: R.Fonts.tabbar,
                fontSize: theme.textFontSize,
                marginTop: size === CLOSE_SIZE ? -6 : theme.textMarginTop,
              },
            ]}
            text={title}
          />
        )}
        {badge && <Badge focused={focused} color={theme.badgeColor} colorSelected={theme.badgeColorSelected} />}
      </View>
    </PressArea>
  );
});

const styles = StyleSheet.create({
  item: { flex: 1 },
  column: { alignItems: 'center', justifyContent: 'center' },
  title: { textAlign: 'center' },
});
