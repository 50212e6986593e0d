/*
 * Renders one tab and works out its style from its type, its selection and the edition's
 * `R.Layout`. Text tabs and logo tabs each have a style function and a content component, and
 * `PressArea` joins the two. The selection comes from the parent: a press only reports the index.
 * `memo` skips tabs whose props are unchanged, which needs a stable `onItemPress` from the bar.
 */
import { memo } from 'react';
import { type LayoutChangeEvent, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import { tabRole } from '#/platform/tabRole';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { labelOf, logoOf, type SegmentBarProps, type SegmentTab } from './segmentTab';

export interface ScrollSegmentItemProps extends Omit<SegmentBarProps, 'data' | 'selectedIndex'> {
  item: SegmentTab;
  /** Position in the bar. `onItemPress` gets it. */
  index: number;
  /** Number of different tabs in the bar. */
  count: number;
  selected: boolean;
  /** A visible copy of another tab. Screen readers and keyboards skip it. */
  isRepeated?: boolean;
  /**
   * `CenteredSegment` passes this for the middle copy only, because it measures the tabs there.
   */
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** One tab of a scrolling bar: a text or a logo. */
export const ScrollSegmentItem = memo(function ScrollSegmentItem(props: ScrollSegmentItemProps) {
  // `index` counts on through repeated copies, so the spoken fallback label takes it modulo
  // `count`. Index 7 of 3 tabs gives 7 % 3 + 1, read as "2 / 3".
  const { item, index, count, selected, itemSegmentType = 'DEFAULT', isRepeated, onItemPress, onLayout } = props;
  const isText = itemSegmentType === 'DEFAULT';
  const style = isText ? textTabStyle(selected) : logoTabStyle(itemSegmentType, index, selected);
  return (
    <PressArea
      role={tabRole}
      aria-selected={selected}
      label={labelOf(item).trim() || `${(index % count) + 1} / ${count}`}
      tabIndex={isRepeated ? -1 : 0}
      hitSlop={isText ? 2 : undefined}
      testID={R.getString(R.IDs.scrollSegmentItem, index)}
      onPress={() => onItemPress(index)}
      onLayout={onLayout}
      // In one style, because only then do browsers prefer the border width of one edge to that of all edges.
      style={StyleSheet.flatten([style, selected && props.selectedSegementStyle])}
    >
      {isText ? <TextContent {...props} /> : <LogoContent {...props} />}
    </PressArea>
  );
});

function textTabStyle(selected: boolean): ViewStyle {
  const { cmsSegmentItemStyle, hideSegmentBorderWhenSelected } = R.Layout;
  const { cmsSegmentItemBackground, cmsSegmentItemBackgroundSelected } = R.Colors;
  // The order matters. The edition's style overrides the defaults above it, and the border width
  // comes last so that it has the final word. An edition width of 0 falls back to 2, so only
  // `hideSegmentBorderWhenSelected` removes the border.
  return {
    ...roundTab,
    paddingHorizontal: 8,
    height: 42,
    minWidth: 64,
    backgroundColor: selected ? cmsSegmentItemBackgroundSelected : cmsSegmentItemBackground,
    borderColor: selected ? R.Colors.retailerSegmentActive : R.Colors.retailerSegmentInactive,
    ...cmsSegmentItemStyle,
    borderWidth: hideSegmentBorderWhenSelected ? 0 : cmsSegmentItemStyle?.borderWidth || 2,
  };
}

function logoTabStyle(type: 'IMAGE' | 'IMAGE_ROUND', index: number, selected: boolean): ViewStyle {
  // These three are taken out so that `rest`, which is spread last, cannot bring them back. `flex`
  // in particular would undo the separate grow and shrink values below.
  const { borderColor = '#B3B3B3', borderWidth = 1, flex = 1, ...rest } = R.Layout.cmsSegmentItemStyle ?? {};
  // The tabs share the free width, but none gets narrower than its logo.
  const share: ViewStyle = { flexGrow: flex, flexShrink: 0 };
  if (type === 'IMAGE') {
    // Neighbours share one line: only index 0 draws a left edge. Two tabs with width 1 thus show
    // three vertical lines, not four. The selection does not change this frame, as `LogoContent`
    // marks it with an underline.
    return {
      ...share,
      alignItems: 'center',
      borderColor,
      borderLeftWidth: index === 0 ? borderWidth : 0,
      borderRightWidth: borderWidth,
      borderTopWidth: borderWidth,
      height: 44,
      justifyContent: 'center',
      paddingHorizontal: 16,
      paddingVertical: 6,
      ...rest,
    };
  }
  // The border shows the selection here, so its colour and width do not come from the edition. Its
  // other values still apply through `rest`.
  return {
    ...share,
    ...roundTab,
    borderColor: selected ? R.Colors.retailerSegmentActive : R.Colors.retailerSegmentInactive,
    borderWidth: 2,
    height: 44,
    minWidth: 88,
    padding: 4,
    ...rest,
  };
}

/**
 * Shared by text tabs and round logo tabs. The zero bottom width leaves the tab open below,
 * although both set a `borderWidth` for the other edges.
 */
const roundTab: ViewStyle = {
  alignItems: 'center',
  borderBottomWidth: 0,
  borderTopLeftRadius: 8,
  borderTopRightRadius: 8,
  flexDirection: 'row',
  justifyContent: 'center',
  marginHorizontal: 4,
};

function Logo({ item, placeholder = R.Images.ic_placeholder, small }: ScrollSegmentItemProps & { small?: boolean }) {
  // An empty address is treated like a missing one, so `Picture` gets null and not an empty `uri`.
  const uri = logoOf(item);
  return (
    <Picture
      source={uri ? { uri } : null}
      placeholder={placeholder}
      resizeMode="contain"
      style={small ? styles.smallLogo : styles.logo}
    />
  );
}

function TextContent(props: ScrollSegmentItemProps) {
  // The logo is on by default, so a bar must pass false to get text alone.
  const { item, selected, isShowLogoBrand = true } = props;
  const { retailerSegmentText, retailerSegmentTextSelected } = R.Colors;
  const color = selected ? retailerSegmentTextSelected : retailerSegmentText;
  return (
    <>
      {isShowLogoBrand && <Logo {...props} small />}
      <AppText
        numberOfLines={1}
        style={[styles.text, { color, fontFamily: R.Fonts.segmentItemTitle }]}
        text={labelOf(item)}
      />
    </>
  );
}

function LogoContent(props: ScrollSegmentItemProps) {
  const { item, selected } = props;
  const label = labelOf(item);
  // A logo comes first, and a label stands in when there is none. With neither, `Logo` is still
  // used, because its placeholder gives the tab something to show.
  return (
    <>
      {logoOf(item) || !label.trim() ? (
        <Logo {...props} />
      ) : (
        <AppText numberOfLines={1} style={[styles.text, { fontFamily: R.Fonts.bold }]} text={label} />
      )}
      {selected && <View style={[styles.underline, { backgroundColor: R.Colors.cmsSegmentSelectedUnderline }]} />}
    </>
  );
}

/**
 * The minimum logo width of 88 and the default padding of 16 on each side make an `IMAGE` tab at
 * least 120 wide, before its borders.
 */
const styles = StyleSheet.create({
  smallLogo: { height: 24, marginRight: 8, width: 24 },
  logo: { height: 32, minWidth: 88 },
  text: { fontSize: 12 },
  underline: { bottom: 0, height: 4, left: 0, position: 'absolute', right: 0 },
});
