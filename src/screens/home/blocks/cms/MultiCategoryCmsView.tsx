/*
 * Shows the contents that belong to one chosen segment, below optional buttons that lead to tabs
 * and a bar for choosing the segment. Only the id of the choice is kept as state; each render
 * derives the index, the segment and its contents from it, and the contents are then grouped into
 * rows of cards. The page's scroll position goes to usePinned, which returns a layout handler for
 * the whole block and a style for the bar. If the segment has no contents, the caller's empty view
 * appears instead of the cards.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { positionOf } from '#/core/navigation/tabs';
import { parseUrl } from '#/core/utils/links';
import type { CampaignTopButton } from '#/resource/buttons';
import type { SegmentItemType, TabKey } from '#/resource/enums';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { HStack } from '#/uikit/layout/HStack';
import { ScrollSegment } from '#/uikit/segments/ScrollSegment';
import type { SegmentTab } from '#/uikit/segments/segmentTab';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import type { HomeCmsItem } from '../../homeCms.types';
import { useFlexible } from '../layout/useFlexible';
import { CMSCard } from './CMSCard';
import { usePinned } from './pinned';
import { rowsByPriority } from './rowsByPriority';

interface MultiCategoryCmsViewProps {
  data?: readonly HomeCmsItem[];
  /** Categories or retailers to choose among. */
  segmentData?: readonly SegmentTab[];
  onItemTap?: (item: HomeCmsItem) => void;
  /**
   * Called only when the chosen segment has no contents; without it that space stays blank.
   */
  emptyView?: () => ReactNode;
  switchTab?: (position: number) => void;
  segmentStyle?: StyleProp<ViewStyle>;
  itemSegmentType?: SegmentItemType;
  type?: string;
  selectedSegementStyle?: StyleProp<ViewStyle>;
  wrapStyle?: StyleProp<ViewStyle>;
  /** For a card. Its `aspectRatio` applies to the whole row. */
  itemStyle?: StyleProp<ViewStyle>;
  /** How far the home has been scrolled. */
  currentY?: Animated.Value;
}

/** The contents of the chosen segment. */
function contentsOf(data: readonly HomeCmsItem[], segment: SegmentTab | undefined): readonly HomeCmsItem[] {
  const { cmsType, useSegmentForCMS } = R.Constants;
  if (cmsType === R.Enums.CMS_TYPE.MULTI_RETAILER) {
    // With segments in use, a content shows only under the retailer whose id it carries, and none
    // show while there is no segment. Otherwise all contents show together.
    return useSegmentForCMS ? data.filter(({ retailerId }) => segment && retailerId === segment.id) : data;
  }
  // Other content types give an empty list and so lead to the empty view, as does a missing
  // segment.
  if (cmsType !== R.Enums.CMS_TYPE.MULTI_CATEGORY || !segment) return [];
  // A content can show under several segments: one with the categories 3 and 5 appears under both.
  return data.filter(({ categories }) => categories?.some(({ id }) => id === segment.id));
}

/** A test id with the name of the page in the app that the card opens. Undefined if it opens another page. */
function cardTestID({ url, useWebPage }: HomeCmsItem): string | undefined {
  if (useWebPage || !url || isPlatformPage(url)) return undefined;
  const { hostname } = parseUrl(url);
  // The first key that the host begins with wins. If one key is the beginning of another, their
  // order in the enum decides.
  const path = Object.keys(R.Enums.DEEP_LINK_PATH).find((name) => hostname.startsWith(name));
  return path && path !== R.Enums.DEEP_LINK_PATH.cms_content ? R.getString(R.IDs.bottomButton, path) : undefined;
}

/**
 * What follows this prefix in a button's action names the tab: "goToTabHome" leaves "Home", which
 * becomes the key "HOME".
 */
const GO_TO_TAB = 'goToTab';

function TopButton({
  button,
  switchTab,
}: { button: CampaignTopButton } & Pick<MultiCategoryCmsViewProps, 'switchTab'>) {
  const { label, action, icon, iconSize = 20, iconColor = 'white', backgroundColor = 'black' } = button;
  const press = () => {
    // A button with another action, or with none, does nothing when pressed.
    if (!action?.startsWith(GO_TO_TAB)) return;
    const position = positionOf(action.slice(GO_TO_TAB.length).toUpperCase() as TabKey);
    // Compared with undefined because position 0 is a valid tab. A tab without a position is
    // ignored.
    if (position !== undefined) switchTab?.(position);
  };
  return (
    <PressArea onPress={press} style={[styles.button, { backgroundColor }]}>
      <Icon name={icon ?? ''} size={iconSize} color={iconColor} />
      <AppText style={[styles.label, { fontFamily: R.Fonts.bold }]} text={R.I18n.t(label)} />
    </PressArea>
  );
}

function Cards({ items, itemStyle, onItemTap }: { items: readonly HomeCmsItem[] } & MultiCategoryCmsViewProps) {
  // Works because the parent memoizes the items too, so a new choice or new data regroups them but
  // other renders do not.
  const rows = useMemo(() => rowsByPriority(items), [items]);
  // The ratio shapes the whole row: at 5 / 3 a row 300 wide is 180 high, however many cards share
  // it.
  const { aspectRatio = 5 / 3, ...style } = StyleSheet.flatten(itemStyle) ?? {};
  // Flattened styles may hold a radius that is not a number. For the picture, 0 is kept, while
  // "50%", a negative number or a missing value becomes 8.
  const { borderRadius } = style;
  const { ic_campaign_placeholder, ic_campaign_origin } = R.IconName;
  return rows.map((row) => (
    <HStack key={row[0]?.id} space={16} style={{ aspectRatio, marginTop: R.Constants.useSegmentForCMS ? 16 : 0 }}>
      {row.map((item) => (
        <CMSCard
          key={item.id}
          cms={item}
          testID={cardTestID(item)}
          style={[styles.card, { backgroundColor: R.Colors.sectionBackground }, style]}
          borderRadius={typeof borderRadius === 'number' && borderRadius >= 0 ? borderRadius : 8}
          onPress={onItemTap}
          iconPlaceholder={ic_campaign_placeholder ?? ic_campaign_origin}
        />
      ))}
    </HStack>
  ));
}

/** Contents by category or retailer. The bar where members choose one stays visible while the home scrolls. */
export function MultiCategoryCmsView(props: MultiCategoryCmsViewProps) {
  const { data = [], segmentData = [], emptyView, switchTab, type = 'center_focus', currentY } = props;
  // An id rather than an index, so that the choice stays with its segment when the segments are
  // reordered. It is undefined until the first press.
  const [selectedId, setSelectedId] = useState<SegmentTab['id']>();
  // findIndex gives -1 before the first choice and when the chosen segment has disappeared; both
  // become 0, the first segment. With no segments at all the index is still 0, and the segment
  // below is undefined.
  const selectedIndex = Math.max(
    0,
    segmentData.findIndex(({ id }) => id === selectedId),
  );
  const segment = segmentData[selectedIndex];
  const items = useMemo(() => contentsOf(data, segment), [data, segment]);
  // The handler belongs on the outermost view and the style on the bar inside it, because the
  // offset is that of the block within its parent.
  const { onLayout, pinned } = usePinned(currentY);
  const topButtons = R.Enums.CMS_SCREEN_TOP_BUTTONS;
  const { homeBackground, cmsListContentBackground } = R.Colors;
  // The bar is drawn only if there is more than one segment to choose from, but a single segment
  // still filters the contents.
  return (
    <View onLayout={onLayout} style={useFlexible([styles.block, props.wrapStyle])}>
      {topButtons.length > 0 && (
        <HStack space={16} style={[styles.buttons, { backgroundColor: homeBackground }]}>
          {topButtons.map((button) => (
            <TopButton key={button.label} button={button} switchTab={switchTab} />
          ))}
        </HStack>
      )}
      {R.Constants.useSegmentForCMS && segmentData.length > 1 && (
        <Animated.View style={[styles.bar, pinned]}>
          <ScrollSegment
            data={segmentData}
            placeholder={R.Images.ic_placeholder}
            selectedIndex={selectedIndex}
            onItemPress={(index) => setSelectedId(segmentData[index]?.id)}
            containerStyle={props.segmentStyle}
            itemSegmentType={props.itemSegmentType}
            selectedSegementStyle={props.selectedSegementStyle}
            type={type}
            isShowLogoBrand={R.Layout.usingLogoForCMSSegmentItem}
          />
        </Animated.View>
      )}
      <View style={[styles.content, { backgroundColor: homeBackground }]}>
        {items.length > 0 ? (
          <View style={[styles.cards, { backgroundColor: cmsListContentBackground }]}>
            <Cards {...props} items={items} />
          </View>
        ) : (
          emptyView?.()
        )}
      </View>
    </View>
  );
}

/**
 * The content comes after the bar and would be drawn over it when the bar moves down, hence the
 * high zIndex. The height of 76 for the buttons is their own 44 plus a padding of 16 above and
 * below.
 */
const styles = StyleSheet.create({
  block: { backgroundColor: '#fff', flex: 1 },
  buttons: { height: 76, padding: 16 },
  button: { alignItems: 'center', borderRadius: 2, flexDirection: 'row', height: 44, justifyContent: 'center' },
  label: { color: 'white', fontSize: 14, letterSpacing: 0.21, marginLeft: 8 },
  bar: { zIndex: 999 },
  content: { flex: 1 },
  cards: { flex: 1, paddingBottom: 16, paddingHorizontal: 16 },
  card: {
    borderRadius: 8,
    elevation: 4,
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.15,
    shadowRadius: 2,
  },
});
