/*
 * Draws the list of subscription products in two arrangements that share their tiles. Default puts
 * a heading over the tiles of each section, while DROVANE runs the sections together. Both get
 * their tiles from tilesOf, which hands a tile its section, so that a press can report the item
 * together with the section it came from.
 */
import { Fragment } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { SubscriptionCategory } from '#/core/api/types/shopping';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import type { ProductRecord } from '#/store/slices/subscription';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { type CardSection, SubscriptionList, type SubscriptionListSlots } from '../SubscriptionList';
import { PictureGround } from './PictureGround';
import { asTile, PromotionTable } from './PromotionTable';

const tile = { ...asTile, footerPadding: 8 };

function Header({ section: { mediaURL, name } }: { section: SubscriptionCategory }) {
  return (
    <View style={[styles.header, { padding: R.Dimens.PADDING_LARGE }]}>
      {mediaURL ? <Picture source={mediaURL} tintColor={R.Colors.memberIconDarkLight} style={styles.icon} /> : null}
      <AppText
        role="heading"
        aria-level={2}
        numberOfLines={2}
        style={[styles.name, { color: R.Colors.memberCardSectionTitle, fontFamily: R.Fonts.memberTitleText }]}
        text={name}
      />
    </View>
  );
}

/**
 * The index counts within the section, so the test ID starts again from 0 at the next section.
 * onProductPress is looked up at the press; without a handler the press does nothing.
 */
function Tile({ item, index, section }: { item: ProductRecord; index: number; section: SubscriptionCategory }) {
  return (
    <PressArea
      testID={R.getString(R.IDs.memberCardSubscriptionListItem, index)}
      onPress={() => SubscriptionList.Actions.onProductPress?.(item, section)}
      style={{ marginHorizontal: R.Dimens.PADDING_LARGE }}
    >
      <PromotionTable item={item} color={R.Colors.memberCardDefault} options={tile} />
    </PressArea>
  );
}

/**
 * The index in the key keeps apart a product that one section lists twice: the id a at places 0
 * and 2 gives a0 and a2.
 */
const tilesOf = (section: CardSection) =>
  section.data.map((item, index) => <Tile key={`${item.id}${index}`} item={item} index={index} section={section} />);

const Default: SubscriptionListSlots = {
  ContentView: (sections) => (
    <ScrollView style={styles.list}>
      {sections.map((section) => (
        <Fragment key={section.id}>
          <Header section={section} />
          {tilesOf(section)}
        </Fragment>
      ))}
    </ScrollView>
  ),
};

/** All cards in one list without headings, on the chain's own picture. */
const DROVANE: SubscriptionListSlots = {
  Background: () => <PictureGround />,
  // flatMap joins the tiles into one array in section order; a section with empty data adds
  // nothing.
  ContentView: (sections) => (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={{ paddingTop: R.Dimens.MARGIN_LARGE }}
    >
      {sections.flatMap(tilesOf)}
    </ScrollView>
  ),
};

export const listLayouts = { Default, DROVANE };

const styles = StyleSheet.create({
  list: { flex: 1 },
  header: { alignItems: 'center', flexDirection: 'row' },
  icon: { height: 32, width: 32 },
  name: { flex: 1, fontSize: 16, marginLeft: 8 },
});
