/*
 * Connects the two number views of the uikit with the card. Both components draw nothing for
 * visitors, take fonts and layout from R and pass the styles of the caller on. Their keys contain
 * the account id, so a change of account mounts a new view instead of updating the old one.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import type { PointCurrency } from '#/uikit/points/currencies';
import { RedeemableBalanceText } from '#/uikit/points/RedeemableBalanceText';
import { VisitedCountView } from '#/uikit/points/VisitedCountView';

import { type ShownAccount, useCard } from './cardContext';

interface VisitedProps {
  currency?: Partial<PointCurrency>;
  title?: string;
  containerStyle?: StyleProp<ViewStyle>;
  numberStyle?: StyleProp<TextStyle>;
  titleStyle?: StyleProp<TextStyle>;
  unitStyle?: StyleProp<TextStyle>;
  /**
   * The length to which the number is padded at its start.
   */
  digits?: number;
}

/** The number of the member's visits, or another number that the edition shows there. */
export function Visited({
  currency,
  title = '',
  containerStyle,
  numberStyle,
  titleStyle,
  unitStyle,
  digits,
}: VisitedProps) {
  const { props, state } = useCard();
  // Three conditions hide the number: no sign-in, a template without visits, or no currency. A
  // currency without a value still shows, as 0.
  if (!props.user.isLoggedIn || !T.Point.Template.ShowVisitedView || !currency) return null;
  const { visitedTextFontSize, visitedNumberFontSize, visitedUnitTextFontSize, isRatioEqualOrSmallerThanNormal } =
    R.Dimens;
  // The title is part of the key, so a new title also starts a new view. The unit uses its own
  // font size if R has one, otherwise 16 on screens with the ratio flag and 20 on others.
  return (
    <VisitedCountView
      key={`txtVisited_${state.accountId}_${title}`}
      visited={currency.value ?? 0}
      unit={currency.unit}
      title={title}
      tierProperties={state.tierProperties}
      containerStyle={containerStyle}
      visitedTextTitleStyle={[{ fontSize: visitedTextFontSize }, titleStyle]}
      visitedNumberStyle={numberStyle}
      unitTextStyle={unitStyle}
      visitedNumberFontSize={visitedNumberFontSize}
      visitedUnitTextFontSize={visitedUnitTextFontSize ?? (isRatioEqualOrSmallerThanNormal ? 16 : 20)}
      padStartValueLength={digits}
    />
  );
}

interface BalanceProps {
  account: ShownAccount;
  viewStyle?: StyleProp<ViewStyle>;
  valueStyle?: StyleProp<TextStyle>;
  unitStyle?: StyleProp<TextStyle>;
  /** Replaces the unit of the account. */
  unit?: string;
  /**
   * Pads the start of the number to this length.
   */
  digits?: number;
  unitBackground?: ReactNode;
  isValueCentred?: boolean;
}

/** The points that the member can spend. */
export function Balance({ account, viewStyle, valueStyle, unitStyle, unit, digits, ...others }: BalanceProps) {
  if (!useCard().props.user.isLoggedIn) return null;
  // Defaults for the whole edition. The styles of the caller follow them in the arrays below and
  // win.
  const { pointRedeemablePrefixStyle, pointRedeemableValueStyle, pointRedeemableUnitStyle } = R.Layout;
  // An empty unit from the caller counts as a replacement and hides that of the account. A missing
  // translation of the prefix becomes undefined, so that null does not reach the view.
  return (
    <RedeemableBalanceText
      // The number counts up from the old one to the new one, which must not happen between two accounts.
      key={`txtRedeemableBalance_${account.accountId}`}
      redeemableBalance={account.redeemableBalance}
      tierProperties={account.tierProperties}
      unit={unit ?? account.unit}
      prefix={R.I18n.lookup('point_redeemable_text_prefix') ?? undefined}
      prefixStyle={pointRedeemablePrefixStyle}
      redeemStyle={[pointRedeemableValueStyle, valueStyle]}
      unitStyle={[pointRedeemableUnitStyle, unitStyle]}
      viewStyle={viewStyle}
      padStartValueLength={digits}
      unitBackgroundView={others.unitBackground}
      centerPoint={others.isValueCentred}
    />
  );
}
