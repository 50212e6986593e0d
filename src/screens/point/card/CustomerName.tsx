/*
 * Draws up to three lines for a signed-in member: the name, the pet's name and the member number.
 * The two names are looked up among the answers in the person's data, while the number comes from
 * cardNumberOf for the given account. Colours of the name and the number come from the account's
 * rank first and fall back to those in R. An account without registered data can end early, with a
 * spacer or with nothing.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';
import { T } from '#/template/registry';
import { AppText } from '#/uikit/text/AppText';
import { TextSuffix } from '#/uikit/text/TextSuffix';

import { type ShownAccount, useCard } from './cardContext';
import { rankColor } from './cardTexts';

interface CustomerNameProps {
  account: ShownAccount;
  containerStyle?: StyleProp<ViewStyle>;
  /** For the name and the member number. */
  textStyle?: StyleProp<TextStyle>;
  hideMemberNumber?: boolean;
  hideName?: boolean;
}

/** The owner of the card: name, pet's name and member number. */
export function CustomerName(props: CustomerNameProps) {
  const { account, containerStyle, textStyle, hideMemberNumber = false, hideName = false } = props;
  const { props: card, valNotDrawRegisterButton: isRegistered } = useCard();
  const { isLoggedIn, customerData, person } = card.user;
  const { Colors, Dimens, Enums, Fonts, I18n } = R;
  if (!isLoggedIn) return null;
  // While customerData is missing or empty this branch is skipped, so an unregistered account is
  // drawn like a registered one.
  if (!account.isDataRegistered && customerData?.length) {
    const isAtTop = T.Point.Template.LogoPosition === T.Point.LOGO_POSITION.TOP;
    // The spacer is kept only for a logo at the top. On a screen of normal ratio or smaller it
    // also needs isRegistered to be true.
    if (!isAtTop || (Dimens.isRatioEqualOrSmallerThanNormal && !isRegistered)) return null;
    return <View style={{ height: Dimens.MARGIN_LARGE }} />;
  }
  const id = cardNumberOf(card.user, account.accountId);
  // Without a person the list is empty: the pet line disappears, but the name line is still drawn,
  // with an undefined value.
  const answers = person?.data ?? [];
  const name = answers.find(({ displayStyle }) => displayStyle === 'NAME')?.value;
  const petName = answers.find(({ integrationKey }) => integrationKey === Enums.PET_NAME_INTERGRATION_KEY)?.value;

  // Shared by the name and its suffix, so both keep one colour and font. In both, textStyle comes
  // later and can override them.
  const nameLook = {
    color:
      rankColor(account, 'CUSTOMER_NAME_COLOR') ??
      Colors.pointViewCustomerNameTitleText ??
      Colors.customerNameTitleText,
    fontFamily: Fonts.customerNameTitle,
  };
  const petLook = { color: Colors.petNameTitleText, fontFamily: Fonts.petNameTitle };
  // The 64 is twice the column's horizontal margin of 32, so the two must change together: a
  // MAX_WIDTH of 375 leaves 311 for the text.
  return (
    <View style={[styles.column, { maxWidth: Dimens.MAX_WIDTH - 64 }, containerStyle]}>
      {!hideName && (
        <TextSuffix
          text={{ value: name, style: [nameLook, { fontSize: Dimens.customerNameTitleFontSize }, textStyle] }}
          suffix={{
            value: I18n.lookup('customer_name_suffix') ?? undefined,
            style: [
              nameLook,
              {
                fontSize: Dimens.pointViewCustomerNameSuffixFontSize ?? Dimens.customerIDTitleFontSize,
                marginLeft: Dimens.customerNameAndSuffixMargin ?? 0,
              },
              textStyle,
            ],
          }}
        />
      )}
      {!!petName && (
        <TextSuffix
          text={{ value: petName, style: [petLook, { fontSize: Dimens.petNameTitleFontSize }] }}
          suffix={{
            value: I18n.lookup('pet_name_suffix') ?? undefined,
            style: [petLook, { fontSize: Dimens.petSuffixSize, marginLeft: 2 }],
          }}
        />
      )}
      {!hideMemberNumber && id !== '' && (
        <AppText
          numberOfLines={1}
          style={[
            {
              color: rankColor(account, 'CUSTOMER_ID_COLOR') ?? Colors.customerIDTitleText,
              fontFamily: Fonts.customerIDTitle,
              fontSize: Dimens.customerIDTitleFontSize,
            },
            textStyle,
          ]}
          text={I18n.t('customer_name_id', { id })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { alignItems: 'center', marginBottom: 4, marginHorizontal: 32 } });
