/*
 * Shows the name of the signed-in member and, if there is one, their number, in an arrangement
 * chosen by type. The colours go from the account's tier to the theme, and the caller's styles
 * come after both. An arrangement adds styles for the container, the name and the number, and
 * useFlexible then fits the container to its surroundings. The block at the end passes the home
 * page's own colours as caller's styles.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { firstAccountId } from '#/store/selectors/membership';
import { AppText } from '#/uikit/text/AppText';
import { TextSuffix } from '#/uikit/text/TextSuffix';

import { block } from '../block';
import { inColor } from '../inColor';
import { useFlexible } from '../layout/useFlexible';
import { useIsSignedIn, useMemberName, useMemberNumber } from '../memberIdentity';

interface Form {
  container?: ViewStyle;
  name?: ViewStyle;
  id?: TextStyle;
}

/** If the row is too narrow, the name is cut off, never the number. */
const inRow = { name: { flexShrink: 1 }, id: { flexShrink: 0, marginLeft: 16 } } satisfies Form;

/** Arrangements of name and number. */
const forms = {
  // Each arrangement is a function, so that sizes from R.Dimens are read during a render and not
  // when the module loads.
  vertical: () => ({}),
  horizontal: () => ({ ...inRow, container: { flexDirection: 'row' } }),
  horizontal_top_margin: () => ({
    ...inRow,
    container: { flexDirection: 'row', marginTop: R.Dimens.MARGIN_MEDIUM },
  }),
  full: () => ({ container: { flex: 1 } }),
  cover_text: () => ({ container: { maxWidth: os.branch === 'ios' ? '95%' : '100%' } }),
  // The name stays first in the tree, and only the reversed column puts the number above it.
  reverse: () => ({ container: { flexDirection: 'column-reverse' } }),
} satisfies Record<string, () => Form>;

interface CustomerInfoProps {
  /** The first account by default. */
  accountId?: string;
  type?: keyof typeof forms;
  style?: StyleProp<ViewStyle>;
  nameStyle?: StyleProp<TextStyle>;
  suffixStyle?: StyleProp<TextStyle>;
  idStyle?: StyleProp<TextStyle>;
}

/** A colour that the platform sets for the member's rank. Only some editions use it. */
function useTierColor(accountId: string | undefined, property: string): string | undefined {
  return useAppSelector(({ user }) => {
    // Where tiers are not dynamic, the search is skipped and the theme's colours apply.
    if (!R.Constants.isDynamicTier) return undefined;
    const id = accountId ?? firstAccountId({ user });
    // Any step may come to nothing: no tier properties, no entry for this account, or no such
    // property. The result is then undefined, and the caller's ?? moves on to the theme.
    return user.tierProperties?.find((entry) => entry.accountId === id)?.properties?.[property];
  });
}

/** The member's name and number. */
export function CustomerInfoView({ accountId, type = 'vertical', style, ...styles }: CustomerInfoProps) {
  const isSignedIn = useIsSignedIn();
  const name = useMemberName();
  const id = useMemberNumber(accountId);
  const nameColor = useTierColor(accountId, 'CUSTOMER_NAME_COLOR');
  const idColor = useTierColor(accountId, 'CUSTOMER_ID_COLOR');
  const form: Form = (forms[type] ?? forms.vertical)();
  // The arrangement comes last, so it wins over the caller's style: "full" sets flex to 1 whatever
  // flex the style has. In a column that scrolls, useFlexible turns this into flexGrow 1 with an
  // automatic basis. It calls hooks, so it has to stay above the return for visitors.
  const place = useFlexible([centred, style, form.container]);
  if (!isSignedIn) return null;

  const { Colors, Dimens, Fonts } = R;
  const title = {
    color: nameColor ?? Colors.pointViewCustomerNameTitleText ?? Colors.customerNameTitleText,
    fontFamily: Fonts.customerNameTitle,
  };
  const suffix = {
    fontSize: Dimens.pointViewCustomerNameSuffixFontSize ?? Dimens.customerIDTitleFontSize,
    marginLeft: Dimens.customerNameAndSuffixMargin,
  };
  // In the list of styles, this comes first, then idStyle, then the arrangement. In a row, the
  // number's left margin is therefore 16, whatever is set here or by the caller.
  const idLook = {
    color: idColor ?? Colors.customerIDTitleText,
    fontFamily: Fonts.customerIDTitle,
    fontSize: Dimens.customerIDTitleFontSize,
    marginLeft: Dimens.homeViewCustomerNameAndSuffixMargin ?? Dimens.customerNameAndSuffixMargin,
    marginTop: Dimens.pointViewIDMarginTop,
  };
  return (
    <View style={place}>
      <View style={[whole, form.name]}>
        <TextSuffix
          text={{ value: name, style: [title, { fontSize: Dimens.customerNameTitleFontSize }, styles.nameStyle] }}
          suffix={{ value: R.I18n.lookup('customer_name_suffix'), style: [title, suffix, styles.suffixStyle] }}
        />
      </View>
      {!!id && (
        <AppText
          adjustsFontSizeToFit
          numberOfLines={1}
          style={[idLook, styles.idStyle, form.id]}
          text={R.I18n.t('customer_name_id', { id })}
        />
      )}
    </View>
  );
}

const { centred, whole } = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  whole: { maxWidth: '100%' },
});

/**
 * These colours reach the component as nameStyle, suffixStyle and idStyle. They stand after the
 * tier's colours in the lists, so a colour set here wins.
 */
export const customerInfoBlock = block(CustomerInfoView, () => {
  const name = inColor(R.Colors.homeViewCustomerNameTitleText);
  return { nameStyle: name, suffixStyle: name, idStyle: inColor(R.Colors.homeViewCustomerIDTitleText) };
});
