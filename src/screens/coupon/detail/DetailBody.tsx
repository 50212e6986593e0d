/*
 * Lays out the scrolling part of a coupon's page: the picture, the titles, then a series of
 * captioned sections. `Block` draws the divider and caption of a section, and the helpers around
 * it return nothing when they have no content, so no caption stands alone. The phase, worked out
 * by the caller, switches the wording and content between usable and past coupons. Only the store
 * section reads the app's state; the rest comes from the item and the resources.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { StoreRecord } from '#/database/records/store';
import { couponLook } from '#/resource/couponLook';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { WebViewAutosize } from '#/uikit/layout/WebViewAutosize';
import { ScrollViewBottomLine } from '#/uikit/page/ScrollViewBottomLine';
import { AppText } from '#/uikit/text/AppText';

import type { ListedCoupon } from '../coupons';
import { type CouponPhase, isPast, limitText, numberPlace } from '../couponState';
import { UsesLeft } from '../list/itemParts';
import { DetailHeader } from './DetailHeader';

const Divider = () => <View style={[styles.divider, { backgroundColor: R.Colors.couponDivider }]} />;

/**
 * The divider belongs to the section that follows it. A section without content must therefore be
 * left out as a whole, not drawn with empty children.
 */
function Block({ title, children }: { title: LocaleKey; children: ReactNode }) {
  return (
    <>
      <Divider />
      <AppText role="heading" style={[styles.caption, { color: R.Colors.couponSub }]} text={R.I18n.t(title)} />
      {children}
    </>
  );
}

function TextBlock({ title, text, isSmall = false }: { title: LocaleKey; text?: string; isSmall?: boolean }) {
  // Undefined and empty text both drop the caption and the divider as well, so callers can pass
  // optional fields unchecked.
  if (!text) return null;
  const color = R.Colors.couponDetail ?? R.Colors.couponMain;
  return (
    <Block title={title}>
      <AppText style={[isSmall ? styles.small : styles.value, { color }]} text={text} />
    </Block>
  );
}

function Description({ item, phase }: { item: ListedCoupon; phase: CouponPhase }) {
  const { description, descriptionHtml } = item.coupon;
  // The HTML version wins if both are there. The plain text is used only when the HTML is missing
  // or empty.
  if (!descriptionHtml) return <TextBlock title="description" text={description} isSmall />;
  return (
    <Block title="description">
      <WebViewAutosize
        htmlString={descriptionHtml}
        defaultHeight={16}
        animated={false}
        fontSize={12}
        webStyle="margin:0"
        scrollEnabled={false}
        textColor={R.Colors.couponDetail ?? R.Colors.couponMain}
        backgroundColor={phase === 'usable' || couponLook().isFlat ? 'white' : R.Colors.couponRedeemBgDisable}
      />
    </Block>
  );
}

/**
 * Dividers stand between the rows only. `Block` has already drawn one above the caption, so the
 * first row gets none: three stores give two dividers here.
 */
function StoreRows({ stores }: { stores: readonly StoreRecord[] }) {
  return stores.map((store, index) => (
    <View key={store.id}>
      {index > 0 && <Divider />}
      <View style={styles.store}>
        <LogoHolder
          source={store.logoUrl ? { uri: store.logoUrl } : undefined}
          thumbnail={R.Images.ic_placeholder}
          style={styles.logo}
        />
        <View style={styles.storeText}>
          <AppText
            style={[styles.value, { color: R.Colors.couponMain, fontFamily: R.Fonts.bold }]}
            text={store.namePublic}
          />
          <AppText style={[styles.address, { color: R.Colors.couponSub }]} text={store.address} />
        </View>
      </View>
    </View>
  ));
}

/** The store where the coupon was used, if known. Otherwise the stores that accept it. */
function Stores({ item, phase }: { item: ListedCoupon; phase: CouponPhase }) {
  const { redeemStoreId } = item;
  // The hook has to run before the returns below, because React needs the same hooks in each
  // render. Without a `redeemStoreId` it normally finds nothing, and the result is not used.
  const usedAt = useAppSelector(({ store }) => store.stores.find(({ id }) => id === redeemStoreId));
  // If the store of the use is known by id but is not in the app's state, the section is left out.
  // Falling through would list stores that accept the coupon, as if it had been used there.
  if (isPast(phase) && redeemStoreId) {
    return (
      usedAt && (
        <Block title="used_at_store">
          <StoreRows stores={[usedAt]} />
        </Block>
      )
    );
  }
  const { storeInfos } = item.coupon;
  // An empty list means that every store accepts the coupon, as in `isAcceptedAt`, so there is
  // nothing to list.
  if (R.Layout.couponStoreList || storeInfos.length === 0) return null;
  return (
    <Block title={isPast(phase) ? 'used_at_store' : 'available_at_stores'}>
      <StoreRows stores={storeInfos} />
    </Block>
  );
}

interface DetailBodyProps {
  item: ListedCoupon;
  index?: number;
  phase: CouponPhase;
}

export function DetailBody({ item, index = 0, phase }: DetailBodyProps) {
  // The default for `quantity` applies to undefined only. The line about several uses at once
  // appears from 2 upwards, so a missing quantity and a quantity of 1 look the same.
  const { coupon, productInfo, quantity = 1, redeemsLeft, timeStrings } = item;
  // The product's first picture also decides the title. With a picture, both come from the
  // product; without one, both come from the coupon, even if there is a product, so that the two
  // belong together.
  const picture = productInfo?.media?.[0]?.mediaURL;
  const isLottery = coupon.redeemStrategy === 'LOTTERY';
  // The uses left matter only while the coupon can still be used, and only where one coupon allows
  // several: in a lottery or with multiple uses at once.
  const showsUses = !isPast(phase) && (isLottery || coupon.redeemSettings.allowMultipleUsagesAtOnce);
  const bold = { color: R.Colors.couponMain, fontFamily: R.Fonts.bold };
  // `timeStrings` serves two places: the stamp over the picture and the date section, whose
  // caption depends on the phase. The number is shown here only for the place 'line', since for
  // 'box' the page puts it into the button's stub.
  return (
    <ScrollViewBottomLine
      bounces={false}
      showsVerticalScrollIndicator={false}
      testID={R.getString(R.IDs.couponItemDetailView, index)}
    >
      <DetailHeader url={picture || coupon.mediaURL} phase={phase} time={timeStrings} />
      <View style={styles.content}>
        <AppText role="heading" style={[styles.title, bold]} text={picture ? productInfo?.title : coupon.title} />
        {!isLottery && coupon.subtitle ? <AppText style={[styles.value, bold]} text={coupon.subtitle} /> : null}
        {showsUses && <UsesLeft value={redeemsLeft} />}
        {quantity > 1 && <AppText style={[styles.title, bold]} text={R.I18n.t('coupon_used_at_once', { quantity })} />}
        <Description item={item} phase={phase} />
        <TextBlock title="coupon_policy" text={coupon.policy} isSmall />
        <TextBlock title={phase === 'used' ? 'used_date' : 'expiration_date'} text={timeStrings} />
        <TextBlock title="conditions_title" text={limitText(item)} />
        {numberPlace() === 'line' && coupon.humanCode ? (
          <Block title="coupon_number">
            <AppText
              selectable
              style={[styles.value, { color: R.Colors.couponHumanCode, fontFamily: R.Fonts.humanCodeValue }]}
              text={coupon.humanCode}
            />
          </Block>
        ) : null}
        <Stores item={item} phase={phase} />
      </View>
    </ScrollViewBottomLine>
  );
}

const styles = StyleSheet.create({
  content: { padding: 16 },
  title: { fontSize: 24, lineHeight: 32 },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: 12 },
  caption: { fontSize: 12, marginBottom: 4 },
  value: { fontSize: 16, lineHeight: 24 },
  small: { fontSize: 12, lineHeight: 18 },
  store: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  storeText: { flex: 1 },
  logo: { borderRadius: 16, height: 32, overflow: 'hidden', width: 32 },
  address: { fontSize: 14 },
});
