/*
 * Draws a store in one of two shapes: a framed card with a ribbon for the last visited store, or a
 * compact row for another one. Both report a press on the store through the same callback and pass
 * the remaining navigation props on to the store's buttons. They differ in how touches travel: the
 * card's press area wraps its texts, while the row's press area lies behind them and relies on the
 * layers above to let touches through.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { Ribbon } from '#/uikit/layout/Ribbon';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { StoreButtonsView } from '../buttons/StoreButtonsView';
import type { StoreNavigation } from '../buttons/useStoreActions';

/**
 * The inherited navigation fields are not used here. Both shapes collect them with a rest pattern
 * and hand them to the buttons.
 */
interface StoreItemViewProps extends StoreNavigation {
  store: StoreRecord;
  /** Position in the list. */
  index: number;
  /** The member was here last, so the store gets a large card. */
  isLastChecking: boolean;
  onPress: (store: StoreRecord) => void;
}

/**
 * Below this width the pictures shrink to leave room for the texts. At 320 the card's picture is
 * 98 wide instead of 130; at exactly 360 it keeps the 130.
 */
const NARROW = 360;

/** A store in the list of the stores tab, with its buttons such as "call" and "book a table". */
export const StoreItemView = memo(function StoreItemView(props: StoreItemViewProps) {
  // `memo` compares the props one by one by identity, so a redraw is skipped only while the caller
  // passes the same store object and the same callbacks.
  return props.isLastChecking ? <HeadStore {...props} /> : <SmallStore {...props} />;
});

/**
 * A missing or empty url gives no source at all instead of a source with an empty `uri`. The
 * placeholder is passed along in either case.
 */
function StorePicture({ url, style }: { url: string | undefined; style: StyleProp<ViewStyle> }) {
  return (
    <LogoHolder
      source={url ? { uri: url } : undefined}
      thumbnail={R.Images.ic_placeholder}
      resizeMode="cover"
      style={[styles.picture, style]}
    />
  );
}

/** Margin above the first store. The banner already has a margin. */
const topMargin = () => (R.Images.bg_stores_header ? 0 : 8);

/**
 * The buttons stand beside the press area, not inside it, so a press on a button does not count as
 * a press on the store. The ribbon takes the colour of the border, and the card's hidden overflow
 * cuts it off at the rounded corners.
 */
function HeadStore({ store, onPress, ...navigation }: StoreItemViewProps) {
  const { Colors, Dimens, Fonts, Layout } = R;
  const detail = [styles.detail, { color: Colors.storeAddressText }];
  return (
    <View style={[styles.card, { borderColor: Colors.storeHeadBorder, marginTop: topMargin() }]}>
      <PressArea testID={R.IDs.storeLastCheckin} pressedColor={Colors.storeItemSelect} onPress={() => onPress(store)}>
        <View style={styles.titleLine}>
          <StorePicture url={store.logoUrl} style={styles.logo} />
          <AppText
            numberOfLines={2}
            style={[styles.name, { color: Colors.storeNameText, fontFamily: Fonts.bold }]}
            text={store.namePublic}
          />
        </View>
        <View style={styles.infoLine}>
          <StorePicture url={store.bannerUrl} style={{ height: 98, width: Dimens.MAX_WIDTH < NARROW ? 98 : 130 }} />
          <View style={styles.texts}>
            <AppText numberOfLines={2} style={detail} text={store.address} />
            <AppText numberOfLines={4} style={detail} text={store.businessHours} />
          </View>
        </View>
      </PressArea>
      <StoreButtonsView
        {...navigation}
        storeData={store}
        storeContactButtons={Layout.storeContactButtons}
        last
        showText
      />
      <Ribbon text={R.I18n.t('current_store')} color={Colors.storeHeadBorder} />
    </View>
  );
}

/**
 * The press area comes first and fills the row, so the picture and the texts are drawn over it.
 * They ignore touches, which then reach the press area; the column ignores touches on itself but
 * leaves its buttons pressable. A new child that covers the row needs the same care, or it blocks
 * the press. The label already holds the name and the address, so the texts are hidden from screen
 * readers and not read twice. A missing address is filtered out and leaves no trailing space.
 */
function SmallStore({ store, index, onPress, ...navigation }: StoreItemViewProps) {
  const { Colors, Dimens, Fonts, Layout } = R;
  return (
    <View style={[styles.row, index === 0 && { marginTop: topMargin() }]}>
      <PressArea
        testID={R.getString(R.IDs.storeItemView, index)}
        label={[store.namePublic, store.address].filter(Boolean).join(' ')}
        pressedColor={Colors.storeItemSelect}
        onPress={() => onPress(store)}
        style={StyleSheet.absoluteFill}
      />
      <StorePicture
        url={store.bannerUrl}
        style={[styles.passive, { height: 109, width: Dimens.MAX_WIDTH < NARROW ? 106 : 138 }]}
      />
      <View style={styles.column}>
        <View aria-hidden style={[styles.passive, styles.info]}>
          <View style={styles.nameLine}>
            <AppText
              numberOfLines={2}
              style={[styles.name, { color: Colors.storeNameText, fontFamily: Fonts.bold }]}
              text={store.namePublic}
            />
            <StorePicture url={store.logoUrl} style={styles.logo} />
          </View>
          <BottomLine store={store} />
        </View>
        <StoreButtonsView
          {...navigation}
          storeData={store}
          storeContactButtons={Layout.storeContactButtons}
          containerStyle={styles.buttons}
        />
      </View>
    </View>
  );
}

/**
 * Shows one kind of detail, chosen in a fixed order: the business hours if the edition wants them,
 * then the delivery note, then the address. With the hours switched on, a store that delivers gets
 * no delivery note.
 */
function BottomLine({ store }: { store: StoreRecord }) {
  const { Colors, Constants, Fonts, Layout } = R;
  const detail = [styles.detail, { color: Colors.storeAddressText }];
  if (Layout.showWorkingTimeInStoreItems)
    return <AppText numberOfLines={2} style={detail} text={store.businessHours} />;
  // The delivery note needs both a url on the store and the edition's switch. A store with a
  // delivery url still shows its address while the switch is off.
  if (!store.deliveryUrl || !Constants.showDeliveryStores) {
    return <AppText numberOfLines={1} style={detail} text={store.address} />;
  }
  const color = Colors.storeDeliveryText;
  return (
    <View style={styles.delivery}>
      <Icon name={R.IconName.ic_delivery_truck} size={20} color={color} />
      <AppText
        numberOfLines={1}
        style={[styles.detail, { color, fontFamily: Fonts.bold }]}
        text={R.I18n.t('store_delivery')}
      />
    </View>
  );
}

/**
 * The row's minimum height of 117 is the picture's 109 plus the bottom padding of 8. In the card,
 * the border of 1 and the padding of 7 together keep the content 8 from the edge.
 */
const styles = StyleSheet.create({
  picture: { borderRadius: 2 },
  logo: { height: 32, width: 32 },
  name: { flexShrink: 1, fontSize: 16, lineHeight: 22 },
  detail: { flexShrink: 1, fontSize: 12, lineHeight: 17 },
  card: { borderRadius: 4, borderWidth: 1, margin: 8, overflow: 'hidden', padding: 7 },
  // Leaves room for the ribbon in the corner.
  titleLine: { alignItems: 'center', flexDirection: 'row', gap: 8, paddingRight: 52 },
  infoLine: { flexDirection: 'row', gap: 8, marginTop: 8 },
  texts: { flex: 1, justifyContent: 'space-between' },
  row: { flexDirection: 'row', minHeight: 117, paddingBottom: 8, paddingHorizontal: 8 },
  // Lets touches through to the press area of the whole row.
  passive: { pointerEvents: 'none' },
  column: { flex: 1, pointerEvents: 'box-none' },
  info: { flex: 1, justifyContent: 'space-between', marginLeft: 8, paddingBottom: 4 },
  nameLine: { flexDirection: 'row', gap: 4, justifyContent: 'space-between' },
  buttons: { justifyContent: 'flex-end', marginTop: 0 },
  delivery: { alignItems: 'center', flexDirection: 'row', gap: 4 },
});
