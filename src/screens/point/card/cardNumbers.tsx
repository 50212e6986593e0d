import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import type { PointCurrency } from '#/template/pointBlocks';
import { T } from '#/template/registry';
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
  digits?: number;
}

/** The member's visits, or what else the edition counts there. */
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
  if (!props.user.isLoggedIn || !T.Point.Template.ShowVisitedView || !currency) return null;
  const { visitedTextFontSize, visitedNumberFontSize, visitedUnitTextFontSize, isRatioEqualOrSmallerThanNormal } =
    R.Dimens;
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
  /** In place of the account's own. */
  unit?: string;
  digits?: number;
  unitBackground?: ReactNode;
  isValueCentred?: boolean;
}

/** What the member has to spend. */
export function Balance({ account, viewStyle, valueStyle, unitStyle, unit, digits, ...others }: BalanceProps) {
  if (!useCard().props.user.isLoggedIn) return null;
  const { pointRedeemablePrefixStyle, pointRedeemableValueStyle, pointRedeemableUnitStyle } = R.Layout;
  return (
    <RedeemableBalanceText
      // Another account's number does not count up from this one's.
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
