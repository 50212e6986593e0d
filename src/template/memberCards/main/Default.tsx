/*
 * Draws the main page as a column with the avatar on top and one entry per category below it. A
 * category for which the member holds a card becomes a CardPanel with its use rows, another
 * becomes a CategoryTile that reports its press through Actions. What is shown comes from Values
 * at render time, and without a logged-in user the column stays empty. Other layouts borrow the
 * avatar through Default.Avatar.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import type { SubscriptionCategory } from '#/core/api/types/shopping';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import type { SubscriptionRecord } from '#/store/slices/subscription';
import { PressArea } from '#/uikit/buttons/PressArea';
import { BorderPanel } from '#/uikit/layout/BorderPanel';
import { AvatarView } from '#/uikit/pictures/AvatarView';
import { AppText } from '#/uikit/text/AppText';

import { SubscriptionMain, type SubscriptionMainSlots } from '../../SubscriptionMain';
import { TileVeil } from '../TileVeil';
import { validity } from '../validity';
import { UseRow } from './UseRow';

/**
 * The two objects are taken once at load, but their members are read at render or press. A handler
 * assigned later is therefore found, as long as the objects themselves stay the same.
 */
const { Values, Actions } = SubscriptionMain;

/**
 * A function, so that the dimensions are read at render and not at load. A MAX_WIDTH of 360 with a
 * margin of 16 gives 328.
 */
const contentWidth = () => R.Dimens.MAX_WIDTH - 2 * R.Dimens.MARGIN_LARGE;

function CardPanel({ card, category }: { card: SubscriptionRecord; category: SubscriptionCategory }) {
  const { Colors, Fonts } = R;
  const { product } = card;
  const relations = product?.relations ?? [];
  // With relations, the rows are their products, and a relation without a product adds no row. A
  // card without relations gets a single row for its own product. That row has no title key, which
  // is why the title is tested with 'in' below and UseRow then receives undefined.
  const rows = relations.length ? relations.flatMap((relation) => relation.product ?? []) : [{ id: product?.id ?? '' }];
  const small = { color: Colors.memberCardDefault, fontFamily: Fonts.memberContentText };
  return (
    <BorderPanel
      useSVG
      width={contentWidth()}
      borderColor={Colors.memberCardBorder}
      borderStyle={R.Enums.BORDER_STYLE.Polygon}
      backgroundColor={Colors.memberCardActiveBg}
      style={styles.panel}
    >
      <View style={[styles.card, { width: contentWidth() }]}>
        <Picture
          source={category.mediaURL}
          tintColor={Colors.memberIconDarkLight}
          style={[styles.icon, styles.pinned]}
        />
        <AppText
          role="heading"
          aria-level={2}
          style={[styles.title, { color: Colors.memberCardDefault, fontFamily: Fonts.memberTitleText }]}
          text={product?.title}
        />
        {product?.subtitle ? <AppText style={[styles.line, small]} text={product.subtitle} /> : null}
        <AppText style={[styles.line, small, { color: Colors.memberCardValidDate }]} text={validity(card, ' ～ ')} />
        {rows.map(({ id, ...related }) => (
          <UseRow key={id} card={card} productId={id} title={'title' in related ? related.title : undefined} />
        ))}
      </View>
    </BorderPanel>
  );
}

/**
 * While loading, a veil lies over the tiles, and isPressed marks the one whose category was
 * selected. The name stays centred in its row with or without an icon: the icon's 32 plus a margin
 * of 8 equals the 40 kept free on the right, and without an icon the left margin itself is 40.
 */
function CategoryTile({ category, index }: { category: SubscriptionCategory; index: number }) {
  const { Colors, Fonts } = R;
  const { loading, selectedCategoryId } = Values.state;
  const { mediaURL, name, description } = category;
  return (
    <View style={[styles.tile, { width: contentWidth() }]}>
      <PressArea
        testID={R.getString(R.IDs.memberCardCategoryItem, index)}
        onPress={() => Actions.categoryOnPress?.(category)}
        style={[styles.tileFace, { backgroundColor: Colors.memberCardDisableBg }]}
      >
        <View style={[styles.tileHead, { width: contentWidth() - 40 }]}>
          {mediaURL ? <Picture source={mediaURL} tintColor={Colors.memberCardInfomation} style={styles.icon} /> : null}
          <AppText
            numberOfLines={2}
            style={[
              styles.tileName,
              { color: Colors.memberCardDefault, fontFamily: Fonts.memberTitleText, marginLeft: mediaURL ? 8 : 40 },
            ]}
            text={name}
          />
        </View>
        {description ? (
          <AppText
            numberOfLines={2}
            style={[styles.tileText, { color: Colors.memberCardInfomation, fontFamily: Fonts.memberContentText }]}
            text={description}
          />
        ) : null}
      </PressArea>
      {loading && <TileVeil isPressed={category.id === selectedCategoryId} />}
    </View>
  );
}

function Avatar() {
  if (!Values.props.user?.isLoggedIn) return null;
  return <AvatarView height={120} width={contentWidth()} avatarOnPress={() => Actions.avatarOnPress?.()} />;
}

/** The member's cards by category. A category without one leads to its cards on sale. */
export const Default = {
  Avatar: () => <Avatar />,
  ContentView() {
    const { user, subscription } = Values.props;
    const { listCategory = [], listSubscription = [] } = subscription ?? {};
    // Serves both as the space between entries and as the padding above and below the column.
    const gap = R.Dimens.isLongDevice ? 32 : 16;
    return (
      <ScrollView
        style={[styles.page, { backgroundColor: R.Colors.memberCardBackground }]}
        contentContainerStyle={[styles.column, { gap, paddingVertical: gap }]}
      >
        <Avatar />
        {user?.isLoggedIn &&
          listCategory.map((category, index) => {
            // Just the first category of a product counts, and the first matching card in
            // listSubscription takes the place. A card without a product or categories matches no
            // category.
            const card = listSubscription.find(({ product }) => product?.categories?.[0]?.id === category.id);
            return card ? (
              <CardPanel key={category.id} card={card} category={category} />
            ) : (
              <CategoryTile key={category.id} category={category} index={index} />
            );
          })}
      </ScrollView>
    );
  },
} satisfies SubscriptionMainSlots;

/**
 * The pinned icon is out of the flow, so the title centres on the full width of the panel. Its
 * side margin of 44 clears the icon, which ends at 8 + 32 = 40.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { alignItems: 'center' },
  panel: { alignItems: 'center', paddingTop: 8 },
  card: { alignItems: 'center', paddingVertical: 9 },
  icon: { height: 32, width: 32 },
  pinned: { left: 8, position: 'absolute', top: 0 },
  title: { fontSize: 16, marginHorizontal: 44, textAlign: 'center', textDecorationLine: 'underline' },
  line: { fontSize: 12, marginHorizontal: 16, marginTop: 8, textAlign: 'center' },
  tile: { height: 120 },
  tileFace: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  tileHead: { alignItems: 'center', flexDirection: 'row' },
  tileName: { flex: 1, fontSize: 16, marginRight: 40, textAlign: 'center' },
  tileText: { fontSize: 12, marginHorizontal: 44, marginTop: 10, textAlign: 'center' },
});
