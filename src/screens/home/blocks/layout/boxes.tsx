/*
 * Provides the simple containers of the layout tree. They tell the blocks inside them about their
 * surroundings through two contexts: whether they are in a scroll view and whether their parent is
 * a row. Each container calls useFlexible in its own body, so the hook sees the contexts of the
 * surroundings and not the value provided for the children. A container that is not a row sets the
 * row context back to false, so a row affects only its direct blocks.
 */
import { isValidElement, type ReactNode, useContext } from 'react';
import { ScrollView, type ScrollViewProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { HomeLayoutNode } from '#/resource/homeLayout';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { AppText } from '#/uikit/text/AppText';

import { useBuilder } from '../../DynamicComponent';
import { RowContext, ScrollContext, useFlexible } from './useFlexible';

export interface BoxProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Columns and rows hold blocks only. They leave out the tree's texts. */
const blocksOf = (children: ReactNode) =>
  [children].flat().filter((child) => isValidElement(child) && child.type !== AppText);

/**
 * Needed around the content of each scroll view. Without it, a VerticalLayout inside could add a
 * second scroll view of its own.
 */
export const InsideScroll = ({ children }: { children: ReactNode }) => (
  <ScrollContext value={true}>{children}</ScrollContext>
);

/**
 * Passes all other props on to the scroll view and marks its content as scrolling.
 */
export const PlainScrollView = ({ children, ...others }: ScrollViewProps) => (
  <ScrollView {...others}>
    <InsideScroll>{children}</InsideScroll>
  </ScrollView>
);

interface VerticalLayoutProps extends BoxProps {
  /** Adds a pull to refresh, unless the column is already inside a scroll view. */
  useRefreshControl?: boolean;
  /** Nodes that are drawn after the content, so that they can lie on top of it. */
  overlapViews?: readonly HomeLayoutNode[];
}

export function VerticalLayout({ style, useRefreshControl = true, overlapViews, children }: VerticalLayoutProps) {
  const { build, refreshControl } = useBuilder();
  const isInsideScroll = useContext(ScrollContext);
  // The given style comes after fill and can replace its flex.
  const place = useFlexible([styles.fill, style]);
  const column = (
    <View style={place}>
      <RowContext value={false}>
        {blocksOf(children)}
        {overlapViews?.map(build)}
      </RowContext>
    </View>
  );
  // A pull to refresh needs a scroll view. The column adds one only if none surrounds it, if it is
  // wanted and if the builder offers a refresh control.
  if (isInsideScroll || !useRefreshControl || !refreshControl) return column;
  // The content grows to at least the height of the scroll view, so a short column still fills the
  // screen.
  return (
    <ScrollView
      refreshControl={refreshControl}
      showsVerticalScrollIndicator={false}
      style={styles.fill}
      contentContainerStyle={styles.grow}
    >
      <InsideScroll>{column}</InsideScroll>
    </ScrollView>
  );
}

/**
 * Marks its blocks as lying in a row. A column nested in it clears the mark again for its own
 * blocks.
 */
export const HorizontalLayout = ({ style, children }: BoxProps) => (
  <View style={useFlexible([styles.fill, styles.row, style])}>
    <RowContext value={true}>{blocksOf(children)}</RowContext>
  </View>
);

/**
 * Takes the given share of the free space. Unlike the columns and rows above, it keeps texts among
 * its children.
 */
export const ExpandedLayout = ({ flex = 1, style, children }: BoxProps & { flex?: number }) => (
  <View style={useFlexible([{ flex }, style])}>
    <RowContext value={false}>{children}</RowContext>
  </View>
);

/**
 * Centres its children in both directions and keeps texts as well.
 */
export const CenterLayout = ({ style, children }: BoxProps) => (
  <View style={useFlexible([styles.fill, styles.centre, style])}>
    <RowContext value={false}>{children}</RowContext>
  </View>
);

interface LoginConditionProps {
  /** Decides instead of the sign-in state. */
  onShouldDisplay?: (user: RootState['user']) => boolean;
  children?: ReactNode;
}

/**
 * Children that are not shown are unmounted, so they lose their state when the condition changes.
 */
export function LoginCondition({ onShouldDisplay, children }: LoginConditionProps) {
  // The callback runs inside the selector, possibly after each change of the store, so it should
  // only calculate from the user it gets. Its answer replaces isLoggedIn completely.
  const isShown = useAppSelector(({ user }) => (onShouldDisplay ? onShouldDisplay(user) : user.isLoggedIn));
  return isShown ? children : null;
}

/**
 * Takes up 8 + 1 + 8 = 17 on small devices and 33 on others. The style comes last and can change
 * the colour, height and margins.
 */
export function DivideLine({ style }: BoxProps) {
  const marginVertical = R.Dimens.DeviceHeight({ small: 8, default: 16 });
  return <View style={[{ backgroundColor: R.Colors.homeViewContentSeparateLine, height: 1, marginVertical }, style]} />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  grow: { flexGrow: 1 },
  row: { flexDirection: 'row' },
  centre: { alignItems: 'center', justifyContent: 'center' },
});
