/*
 * Draws a subscription contract as a card in one of two forms, chosen by `renewOnExpiration`. A
 * renewing contract shows its price, its dates and a link to the cancellation policy; any other
 * shows when it ends. The colours come from the theme, with the caller's styles laid over them.
 * Only the logo is looked up in the store, by the product's category; the rest comes from `data`,
 * whose fields may be missing.
 */
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import type { SubscriptionContract } from '#/core/api/types/shopping';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { formatDate, formatPeriod, readJapanTime } from '#/core/utils/dates';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { contractAmount } from './contractAmount';

export interface ContractItemViewProps {
  data: SubscriptionContract;
  /** Opens the page that members read before they cancel. */
  navigateToPolicy?: () => void;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /** Style of subtitle, amount and period. */
  subStyle?: StyleProp<TextStyle>;
  /** Colour of every text except the one on the band. */
  textColor?: ColorValue;
  /** Background of the band that says whether the contract renews. */
  activeBackgroundColor?: ColorValue;
  /**
   * This and `activeBackgroundColor` replace the theme's colours in both forms, also on a contract
   * that does not renew.
   */
  activeTextColor?: ColorValue;
}

function colorsOf(isRenewing: boolean) {
  const { Colors } = R;
  // Themes may leave colours out. The border of a contract that does not renew falls back from its
  // own colour to the common one, and then to silver.
  const border = Colors.contractCardBorder ?? Colors.silver;
  if (!isRenewing) {
    return {
      band: Colors.contractButtonInactive,
      bandText: Colors.white,
      title: Colors.contractTitleDisable ?? Colors.memberCardDefault,
      border: Colors.contractCardBorderInactive ?? border,
    };
  }
  return {
    band: Colors.contractButtonActive,
    bandText: Colors.contractTextButtonActive ?? Colors.white,
    title: Colors.memberCardDefault,
    border,
  };
}

/** One of the member's contracts: what it costs, which period it covers, and whether it renews by itself. */
export function ContractItemView(props: ContractItemViewProps) {
  const { data, navigateToPolicy, style, titleStyle, subStyle, textColor } = props;
  // A missing flag counts as not renewing, so the price, the notes and the link stay hidden.
  const { renewOnExpiration: isRenewing = false, product, subscription } = data;
  // Only the first category decides the logo. Without a category or a match, the title stands
  // alone in the middle.
  const categoryId = product?.categories?.[0]?.id;
  // The flag is tested first, so a theme without logos does not touch the category list.
  const logo = useAppSelector((state) =>
    R.Constants.useLogoInContract
      ? state.subscription.listCategory.find(({ id }) => id === categoryId)?.mediaURL
      : undefined,
  );

  const { Colors, Fonts, Dimens } = R;
  const colors = colorsOf(isRenewing);
  // False without a `textColor`, which React Native skips in a style array. It stands last in each
  // array, so the given colour wins over the theme and over `titleStyle` and `subStyle`.
  const own = textColor !== undefined && { color: textColor };
  const sub = (color: string) => [styles.sub, { color, fontFamily: Fonts.bold }, subStyle, own];
  const note = [styles.note, { color: Colors.contractInfo }, own];
  const title = { color: colors.title, fontFamily: Fonts.contractTitle ?? Fonts.contract };
  // Compared with null below instead of tested for truth, so an amount of 0 would still be shown.
  const amount = contractAmount(product?.price);
  // Only the start date passes through `readJapanTime` first; the other dates go to the formatters
  // as they are. The empty string keeps the sentence readable when there is no date.
  const applied = formatDate(readJapanTime(data.subscriptionStart), false, '{y}/{m}/{d}') ?? '';
  const period = formatPeriod(data.validFrom, data.validTo);
  // Has no empty fallback, because without an end date the whole sentence is left out.
  const end = formatDate(data.validTo);
  // The order matters: `shadowStyle` can replace the radius of 3 but not the elevation of 4. With
  // a `MAX_WIDTH` of 375 the card is 315 wide and the band 251, so the centred band has 32 free on
  // each side.
  const card = {
    borderColor: colors.border,
    borderWidth: R.Constants.contractCardBorderWidth,
    width: Dimens.MAX_WIDTH - 60,
    // Without a radius, browsers draw a hard shadow.
    shadowRadius: 3,
    ...R.Layout.shadowStyle,
    elevation: 4,
  };
  // `style` comes last, so a caller can change the width, border and shadow. The link prefers the
  // text `contract_item_cancel` and takes `contract_cancel` if the lookup finds none.
  return (
    <View style={[styles.card, card, style]}>
      <View style={styles.head}>
        {logo ? <Picture source={logo} resizeMode="contain" style={styles.logo} /> : null}
        <AppText
          role="heading"
          aria-level={3}
          style={[styles.title, title, { fontSize: Dimens.contractTitleFontSize }, titleStyle, own]}
          text={product?.title}
        />
      </View>
      {product?.subtitle && !R.Layout.hideProductSubtitleInContractStatus ? (
        <AppText style={sub(Colors.contractSubtitle ?? Colors.primary)} text={product.subtitle} />
      ) : null}
      {isRenewing && amount !== null && (
        <AppText
          style={sub(Colors.contractInfo)}
          text={R.I18n.t('contract_amount', { amount, suffix: subscription?.priceSuffix ?? '' })}
        />
      )}
      {period ? <AppText style={sub(Colors.contractInfoDate ?? Colors.contractInfo)} text={period} /> : null}
      <View
        style={[
          styles.band,
          { backgroundColor: props.activeBackgroundColor ?? colors.band, width: Dimens.MAX_WIDTH - 124 },
        ]}
      >
        <AppText
          style={{ color: props.activeTextColor ?? colors.bandText, fontFamily: Fonts.bold }}
          text={R.I18n.t(isRenewing ? 'contract_auto_renew' : 'contract_cancel_renew_text')}
        />
      </View>
      {isRenewing ? (
        <>
          <View style={styles.notes}>
            <AppText style={note} text={R.I18n.t('contract_application_date', { date: applied })} />
            <AppText
              style={note}
              text={R.I18n.t('contract_latest_renew_date', { date: formatDate(data.nextBillingDate) ?? '' })}
            />
            <AppText style={note} text={R.I18n.t('contract_description')} />
          </View>
          <PressArea hitSlop={14} onPress={navigateToPolicy}>
            <AppText
              style={[note, styles.link]}
              text={R.I18n.lookup('contract_item_cancel') ?? R.I18n.t('contract_cancel')}
            />
          </PressArea>
        </>
      ) : (
        end && <AppText style={note} text={R.I18n.t('contract_cancel_auto_renew', { date: end })} />
      )}
    </View>
  );
}

/**
 * `title` may shrink, so a long one wraps beside the logo instead of pushing it out of the row.
 * `maxWidth` keeps the other texts and the band within the card's padding on narrow cards.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', backgroundColor: 'white', gap: 8, padding: 16 },
  head: { alignItems: 'center', alignSelf: 'stretch', flexDirection: 'row', gap: 8, justifyContent: 'center' },
  logo: { height: 32, width: 32 },
  title: { flexShrink: 1, textAlign: 'center', textDecorationLine: 'underline' },
  sub: { fontSize: 12, maxWidth: '100%', textAlign: 'center' },
  band: { alignItems: 'center', borderRadius: 2, justifyContent: 'center', maxWidth: '100%', minHeight: 32 },
  notes: { alignItems: 'center', justifyContent: 'center', minHeight: 50 },
  note: { fontSize: 10, maxWidth: '100%', textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});
