/*
 * Builds the gallery sections that show the home's blocks in each sample state of a member.
 * `sectionOf` turns a table of blocks into a list of layout nodes: first each block without props,
 * then the chosen variants. The section draws this list once per sample name, and each `Member`
 * puts its own store, the point accounts and the logging actions around its blocks. `buildBlock`
 * then makes every node from the whole `homeBlocks` table, so a variant may also nest or wrap
 * blocks from outside its section's own table.
 */
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import type { HomeLayoutNode } from '#/resource/homeLayout';
import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { PointAccountsProvider } from '#/uikit/points/PointAccounts';

import { buildBlock } from '../DynamicComponent';
import { type HomeActions, HomeActionsProvider } from '../homeActionsContext';
import { homeBlocks } from '../homeBlocks';
import type { HomeBlockTable } from './block';
import { buttonBlocks } from './buttonBlocks';
import { cardBlocks } from './cardBlocks';
import { type HomeSample, homeSampleNames, homeSampleStore } from './homeSamples';
import { memberBlocks } from './memberBlocks';

/** Each action only logs its name. */
const actions = new Proxy({} as HomeActions, { get: (_actions, name) => () => console.debug(String(name)) });

/**
 * One sample state and the nodes to draw in it. All members of a section receive the same `nodes`
 * array.
 */
interface MemberProps {
  name: HomeSample;
  nodes: readonly HomeLayoutNode<string>[];
}

/** Describes a node in one line. Lists and objects appear only by name. */
const captionOf = ({ name, props = {} }: HomeLayoutNode<string>): string =>
  [name, ...Object.entries(props).map(([key, value]) => (typeof value === 'object' ? key : `${key}: ${value}`))].join(
    ', ',
  );

/** One member's blocks under each other, as wide as the phone. */
function Member({ name, nodes }: MemberProps) {
  // Each member needs a store of its own that stays the same between renders, or blocks would lose
  // what they keep in it. The login state below is read from it while rendering, without a
  // subscription, so a later change in the store does not by itself rebuild the nodes.
  const store = useLazyRef(() => homeSampleStore(name));
  return (
    <Provider store={store}>
      <PointAccountsProvider>
        <HomeActionsProvider value={actions}>
          <View style={[styles.phone, { width: R.Dimens.MAX_WIDTH }]}>
            {nodes.map((node, index) => (
              <State key={index} name={`${name}: ${captionOf(node)}`}>
                <View style={styles.place}>{buildBlock(homeBlocks, store.getState().user.isLoggedIn, node)}</View>
              </State>
            ))}
          </View>
        </HomeActionsProvider>
      </PointAccountsProvider>
    </Provider>
  );
}

/**
 * Takes the words of the table as bare nodes, so a block added to a table appears here without
 * further work. `Section` is created once per call, outside of rendering, which keeps its identity
 * and the state of its members.
 */
function sectionOf(name: string, table: HomeBlockTable, variants: readonly HomeLayoutNode<string>[]): GallerySection {
  const nodes = [...Object.keys(table).map((word) => ({ name: word })), ...variants];
  const Section = () => homeSampleNames.map((member) => <Member key={member} name={member} nodes={nodes} />);
  return { name, Section };
}

/**
 * The three configurations carry both an icon and an image, so the same data can serve the kinds
 * that draw one or the other.
 */
const exchange = { type: 'point_exchange', title: 'home_point_exchange', icon: 'ic_reward', image: 'ic_pin' };
const history = { type: 'point_history', title: 'point_history', icon: 'ic_history', image: 'ic_tier_default' };
const scan = { type: 'scan_qr', title: 'point_qr_scan_button', icon: 'ic_scan_qr_code', image: 'ic_pin' };
/**
 * Only the middle button requires a login. For visitors this shows how a layout copes with a gap
 * between two buttons.
 */
const buttons = [exchange, { ...history, requireLogin: true }, scan];
/**
 * One single button and one group of two. None has an `action` or `url`, so pressing them in
 * `ButtonsRow` does nothing.
 */
const rowButtons = [
  { text: 'ポイント交換', icon: 'ic_reward' },
  [
    { text: '会員証', image: 'ic_tier_default' },
    { text: 'PIN', image: 'ic_pin' },
  ],
];
/**
 * A short and a long text, to show both in the same list.
 */
const items = [
  { icon: 'ic_reward', text: 'ポイント交換' },
  { icon: 'ic_pin', text: '焼肉ペロリンからのお知らせと、季節のおすすめメニュー' },
];

/** Cuts off what a block draws outside its own area. */
const clipped = (node: HomeLayoutNode, height?: number): HomeLayoutNode => ({
  name: 'view',
  props: { style: { height, overflow: 'hidden' } },
  children: [node],
});

/**
 * The variants follow the bare blocks. For example, `HomeButtons` has 8 words in its table and 14
 * variants, so each member shows 22 states.
 */
export const blockSections: GallerySection[] = [
  sectionOf('HomeMember', memberBlocks, [
    { name: 'customer_info', props: { type: 'horizontal' } },
    { name: 'customer_info', props: { type: 'reverse' } },
    { name: 'rank_point', props: { isShowUsername: true, shadow: 'light', isShowPurchaseCount: true } },
    { name: 'banner_rank_view', props: { type: 'image', shadowType: 'medium' } },
    { name: 'user_point', props: { useLineDevider: true } },
    { name: 'progress_bar_straight', children: [{ name: 'full_rank_status' }] },
    { name: 'kids_club', props: { condition: true } },
  ]),
  sectionOf('HomeButtons', buttonBlocks, [
    { name: 'list_buttons', props: { items } },
    { name: 'horizontal_buttons', props: { buttons } },
    { name: 'buttons', props: { buttons: rowButtons } },
    ...['default', 'space_between', 'two_rows', 'fixed_height'].map((layout) => ({
      name: 'feature_buttons',
      props: { buttons, layout },
    })),
    clipped({ name: 'feature_buttons', props: { buttons, layout: 'two_rows_background' } }),
    { name: 'feature_buttons', props: { buttons: [[exchange, history]] } },
    ...['only_text', 'only_image', 'background'].map((typeButton) => ({
      name: 'feature_buttons',
      props: { buttons, layout: 'space_between', typeButton },
    })),
    {
      name: 'feature_buttons',
      props: { buttons: buttons.map((button) => ({ ...button, image: undefined })), typeButton: 'icon_text_vertical' },
    },
    { name: 'history_button', props: { type: 'pruvik' } },
  ]),
  sectionOf('HomeCards', cardBlocks, [
    clipped({ name: 'subscription_buttons' }, 104),
    { name: 'mivra_point_info_view', props: { reverse: true, seperateSpacing: 'flexible' } },
    { name: 'mivra_buttons_view', props: { earnButtonType: 'scan_qr', layout: 'scale' } },
  ]),
];

/**
 * The minimum height of `place` leaves a strip of 8 visible where a block draws nothing, such as
 * `qr_button` for a member without an account.
 */
const styles = StyleSheet.create({
  // Covers the margin of the gallery's page.
  phone: { marginHorizontal: -8 },
  place: { backgroundColor: '#dcd3c6', marginHorizontal: -12, minHeight: 8 },
});
