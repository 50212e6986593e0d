/*
 * Lists balances in rows, with the title at the left, the number and its unit at the right, and a
 * thin line below. CurrenciesView gets finished lines from its caller and adds fonts and colours,
 * with unitStyle turning the look of a line into the style of its unit. UsernameLine reads the
 * name itself and has the same minimum height and line, so it matches the rows.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { AppText } from '#/uikit/text/AppText';

import { useMemberName } from '../memberIdentity';
import type { CurrencyLine, UnitLook } from './rankPointLines';

/**
 * Looks without a number in their names depend on the screen: on a narrow one, default goes from
 * 16 down to 12 and type_point from 24 to 16. The others keep their size.
 */
function unitStyle(look: UnitLook): TextStyle {
  const { Dimens, Fonts } = R;
  const plain = Fonts.currenciesViewUnitDefault ?? Fonts.bold;
  const large = Fonts.currenciesViewUnitStyle1 ?? Fonts.point;
  const styles: Record<UnitLook, TextStyle> = {
    default: { fontFamily: plain, fontSize: Dimens.isSmallWidth ? 12 : 16 },
    default_14: { fontFamily: plain, fontSize: 14 },
    type_point: { fontFamily: large, fontSize: Dimens.isSmallWidth ? 16 : 24 },
    type_point_20: { fontFamily: large, fontSize: 20 },
  };
  // The type rules out other looks, but a value that is unknown at run time still gets the default
  // style.
  return styles[look] ?? styles.default;
}

const Underline = () => (
  <View
    style={[
      styles.underline,
      { backgroundColor: R.Colors.rankPointCurrencyLine ?? R.Colors.homeViewButtonSeperateLine },
    ]}
  />
);

interface CurrenciesProps {
  /**
   * Rows are keyed by their position. If the order changes, the animated number in a row stays
   * mounted and receives the value of another line.
   */
  lines: readonly CurrencyLine[];
  containerStyle?: StyleProp<ViewStyle>;
}

/** Balances in rows: title, number and unit. */
export function CurrenciesView({ lines, containerStyle }: CurrenciesProps) {
  const { Colors, Dimens, Fonts } = R;
  const title = { color: Colors.currencyDescText, fontFamily: Fonts.bold };
  const number = {
    color: Colors.currencyPointText ?? Colors.black,
    fontFamily: Fonts.point,
    fontSize: Dimens.CurrenciesRankPointFontSize,
  };
  return (
    <View style={containerStyle}>
      {lines.map(({ title: text, value, unit, look }, index) => (
        <View key={index}>
          <View accessible style={styles.line}>
            <AppText style={[styles.title, title]} text={text} />
            <PointUnitText
              animated
              point={value}
              pointStyle={number}
              unit={unit}
              unitStyle={[{ color: Colors.currencyUnitText ?? Colors.black }, unitStyle(look)]}
            />
          </View>
          <Underline />
        </View>
      ))}
    </View>
  );
}

/** The member's name, above their balances. */
export function UsernameLine() {
  const name = useMemberName();
  const suffix = R.I18n.lookup('customer_name_suffix');
  const { Colors, Fonts } = R;
  return (
    <View>
      <View style={styles.nameLine}>
        <AppText
          numberOfLines={1}
          style={[styles.name, { color: Colors.homeUsernameTitle, fontFamily: Fonts.homeUsernameTitle }]}
          text={name}
        />
        {!!suffix && (
          <AppText
            style={[styles.suffix, { color: Colors.homeUsernameSuffix, fontFamily: Fonts.homeUsernameSuffix }]}
            text={suffix}
          />
        )}
      </View>
      <Underline />
    </View>
  );
}

/**
 * Title and name may shrink, which text in a row does not do by default on phones. A long one
 * therefore gives way to what stands at its right.
 */
const styles = StyleSheet.create({
  line: { alignItems: 'baseline', flexDirection: 'row', justifyContent: 'space-between', minHeight: 32 },
  title: { flexShrink: 1, fontSize: 12 },
  nameLine: { alignItems: 'flex-end', flexDirection: 'row', justifyContent: 'space-between', minHeight: 32 },
  name: { flexShrink: 1, fontSize: 16 },
  suffix: { fontSize: 12 },
  underline: { height: 1, width: '100%' },
});
