/*
 * Draws a pressable button from up to three parts, one below the other: a title, a picture and a
 * monthly price. Each part is left out when its value is missing or empty. The type picks the
 * default picture and the label for screen readers, while the action on a press comes entirely
 * from the caller.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { formatPoint } from '#/core/utils/numbers';
import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

interface SubscriptionButtonProps {
  type?: 'pack' | 'use' | 'subscription';
  /** Replaces the picture of the type. */
  image?: ImageAsset;
  title?: string;
  /** Digits of the monthly price. */
  price?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  useShadow?: boolean;
  paddingVertical?: number;
  imageMarginVertical?: number;
}

/**
 * Without a type there is no default picture, so the button shows just the title and the price it
 * was given.
 */
function pictureOf(type: SubscriptionButtonProps['type']): ImageAsset | undefined {
  const { ic_button_packs, ic_button_use, ic_button_subscription } = R.Images;
  if (type === 'use') return ic_button_use;
  if (type === 'subscription') return ic_button_subscription;
  // Only 'pack' or undefined can arrive here, and undefined is passed on as it is.
  return type && ic_button_packs;
}

/** For screen readers, because the pictures contain the text. */
const labels = { pack: 'btn_member_card', use: 'subscription_button', subscription: 'btn_subscription' } as const;

/** Opens the offer of member cards, or uses a card. */
export function SubscriptionButton(props: SubscriptionButtonProps) {
  // The default of image uses type, so type must be taken out before it. A picture given by the
  // caller wins, and pictureOf is then not called.
  const { type, image = pictureOf(type), title, price, paddingVertical = 8, imageMarginVertical = 8 } = props;
  // A label is set only if the picture is all there is: a title or a price is already text that
  // can be read out. Without a type there is no text to choose. In the styles, the caller's come
  // after the background and the padding and can replace them, and the shadow comes last.
  return (
    <PressArea
      label={title || price || !type ? undefined : R.I18n.t(labels[type])}
      onPress={props.onPress}
      style={[
        styles.button,
        { backgroundColor: R.Colors.pointViewSubscriptionButtonBackground, paddingVertical },
        props.style,
        props.useShadow && styles.shadow,
      ]}
    >
      {!!title && <AppText numberOfLines={1} style={[styles.title, { fontFamily: R.Fonts.bold }]} text={title} />}
      {!!image && (
        <Picture source={image} resizeMode="contain" style={[styles.picture, { marginTop: imageMarginVertical }]} />
      )}
      {!!price && <Price price={price} />}
    </PressArea>
  );
}

/**
 * Puts the note, the amount, the currency and the tax note on one baseline. The offsets from the
 * top differ by platform and move only the amount and the currency, without changing the room they
 * take.
 */
function Price({ price }: { price: string }) {
  const { Fonts, I18n } = R;
  const isAndroid = os.branch === 'android';
  const note = [styles.note, { fontFamily: Fonts.bold }];
  return (
    <View style={styles.price}>
      <AppText style={note} text={I18n.t('memberCardMonthly')} />
      <AppText
        numberOfLines={1}
        style={[styles.amount, { fontFamily: Fonts.productPrice, top: isAndroid ? 5 : 0 }]}
        text={formatPoint(price)}
      />
      <AppText
        style={[styles.currency, { fontFamily: Fonts.productPrice, top: isAndroid ? 2 : -1 }]}
        text={I18n.t('amount_suffix')}
      />
      <AppText style={note} text={I18n.t('memberCardTaxIncluded')} />
    </View>
  );
}

/**
 * The shadow needs both kinds of entries: elevation works on Android, and shadowOffset,
 * shadowOpacity and shadowRadius on iOS. The button has flex 1, so it shares the room of its
 * parent with its neighbours.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: 2, flex: 1, justifyContent: 'center', paddingHorizontal: 10 },
  shadow: {
    elevation: 2,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.24,
    shadowRadius: 2,
  },
  title: { color: 'white', fontSize: 14 },
  picture: { height: 32, width: '100%' },
  price: { alignItems: 'baseline', flexDirection: 'row', marginTop: 8 },
  note: { color: 'white', fontSize: 10 },
  amount: { color: 'white', fontSize: 20, marginHorizontal: 2 },
  currency: { color: 'white', fontSize: 16, marginRight: 2 },
});
