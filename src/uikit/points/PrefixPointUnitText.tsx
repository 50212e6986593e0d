import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

import { PointUnitText } from './PointUnitText';
import { prefixPointPreset, type PrefixPointPreset } from './prefixPointPresets';

type Currency = 'first' | 'second' | 'third';

export interface PrefixPointUnitTextProps {
  /** The number, unless `typeData` names one of the currencies. */
  visited?: number;
  typeData?: Currency | 'default';
  currencies?: { readonly [Name in Currency]?: { value: number } };
  unit?: string;
  /** Shown in front of the number, on the same line. */
  title?: string;
  type?: PrefixPointPreset;
  tierColor?: string;
  /** Centres the number without its unit. */
  isFloatingUnitText?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  pointStyle?: StyleProp<TextStyle>;
  unitStyle?: StyleProp<TextStyle>;
  pointUnitWrapStyle?: StyleProp<ViewStyle>;
}

/** Number of digits that fit beside the unit in half a phone's width. */
const FITTING = 5;

/** Makes longer numbers smaller, and their units with them. */
function fitted(style: StyleProp<TextStyle>, value: number): TextStyle {
  const { fontSize = 0, ...others } = StyleSheet.flatten(style);
  return { ...others, fontSize: fontSize * Math.min(1, FITTING / String(value).length) };
}

/** One counted value, such as visits or points, between its title and its unit. */
export function PrefixPointUnitText(props: PrefixPointUnitTextProps) {
  const { typeData = 'default', currencies = {}, unit, title, type = 'default', tierColor } = props;
  const { Colors, Dimens, Fonts } = R;
  const isLong = Dimens.DeviceRatio({ default: false, large: true });
  const size = (long: number, usual: number) => (isLong ? long : usual);
  const preset = prefixPointPreset(type, tierColor);
  const isCurrency = typeData === 'first' || typeData === 'second' || typeData === 'third';
  const value = (isCurrency ? currencies[typeData]?.value : props.visited) ?? 0;

  const titleStyle = {
    color: Colors.visitedText,
    fontFamily: Fonts.visitedText ?? Fonts.bold,
    fontSize: size(16, 12),
  };
  const pointStyle = {
    color: Colors.visitedValue ?? Colors.visitedText,
    fontFamily: Fonts.visistedNumber ?? Fonts.point,
    fontSize: size(48, 40),
  };
  const unitStyle = {
    color: Colors.visitedUnit ?? Colors.visitedText,
    fontFamily: Fonts.visitedUnitText ?? Fonts.bold,
    fontSize: size(24, 20),
  };
  return (
    <View
      accessible
      style={[styles.container, { height: Dimens.isSmallHeight ? 40 : 48 }, props.containerStyle, preset.container]}
    >
      <PointUnitText
        title={title}
        titleStyle={[styles.title, titleStyle, preset.title, props.titleStyle]}
        point={value}
        pointStyle={fitted([styles.spaced, pointStyle, props.pointStyle, preset.point], value)}
        unit={unit || R.I18n.t('store_visited_unit')}
        unitStyle={fitted([styles.spaced, unitStyle, props.unitStyle, preset.unit], value)}
        style={[preset.row, props.pointUnitWrapStyle]}
        isFloatingUnitText={props.isFloatingUnitText}
        animated
      />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'baseline', flexDirection: 'row', justifyContent: 'center' },
  title: { textAlign: 'center' },
  spaced: { marginLeft: 4 },
});
