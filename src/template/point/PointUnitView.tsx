/*
 * Reads one currency's balance and unit from the store and draws them as an animated number, with
 * an optional label above and prefix before it. A caller's text styles come after the defaults and
 * so override them, while the remaining props go through to PointUnitText. A logged-out user gets
 * nothing.
 */
import { type ComponentProps, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { getRewardBalanceInfo } from '#/store/selectors/pointAccount';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { AppText } from '#/uikit/text/AppText';

/**
 * The point and unit are left out because the component fills them from the store. The style is
 * redefined because here it belongs to the outer container.
 */
interface PointUnitViewProps extends Omit<ComponentProps<typeof PointUnitText>, 'point' | 'unit' | 'style'> {
  /** Which of the retailer's currencies, counted from 1. */
  currencyPriority?: number;
  pointSize?: number;
  unitSize?: number;
  /** Above the number. */
  label?: string;
  /**
   * Wins over the plain label when both are given.
   */
  labelComponent?: ReactNode;
  /** Before the number. */
  prefix?: string;
  prefixStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /**
   * Goes to PointUnitText itself, unlike style.
   */
  contentStyle?: StyleProp<ViewStyle>;
  /** Fixes the height of the line, and centres the number without its unit. */
  height?: number;
}

/** The member's balance in one currency. It reads the state itself, so it can stand on any page. */
export function PointUnitView(props: PointUnitViewProps) {
  const { Colors, Dimens, Fonts } = R;
  // Long screens get larger defaults: 48 and 24 for number and unit in place of 40 and 20.
  const isLong = Dimens.DeviceRatio({ default: false, large: true });
  const { currencyPriority = 1, pointSize = isLong ? 48 : 40, unitSize = isLong ? 24 : 20, ...others } = props;
  // The rest is spread before the fixed props, so a caller can't override animated or
  // isFloatingUnitText through it.
  const { label, labelComponent, prefix, prefixStyle, style, contentStyle, height, pointStyle, unitStyle, ...rest } =
    others;
  // Turns the count from 1 into an array-style index: 1 gives 0, 2 gives 1, and 0 or less is held
  // at 0.
  const index = Math.max(0, currencyPriority - 1);
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const balance = useAppSelector(({ user }) => getRewardBalanceInfo(user, index).redeemableBalance);
  const unit = useAppSelector(({ user }) => getRewardBalanceInfo(user, index).unitShort);
  // Must stay below the selectors, since hooks have to run in the same order on each render,
  // logged in or not.
  if (!isLoggedIn) return null;

  // Compared with undefined, so a height of 0 also counts as fixed.
  const isFixed = height !== undefined;
  const look = { color: Colors.currentPointValueText, fontFamily: Fonts.point };
  const prefixLook = {
    color: Colors.currentPointValueText,
    fontFamily: Fonts.visitedText ?? Fonts.bold,
    fontSize: isLong ? 16 : 12,
  };
  return (
    <View style={[styles.container, style]}>
      {(labelComponent || label) && (
        <View style={styles.label}>{labelComponent ?? <AppText style={styles.labelText} text={label} />}</View>
      )}
      <View style={[styles.line, isFixed && [styles.fixedLine, { height }]]}>
        {!!prefix && <AppText style={[styles.prefix, prefixLook, prefixStyle]} text={prefix} />}
        <PointUnitText
          {...rest}
          animated
          point={balance}
          unit={unit}
          pointStyle={[look, { fontSize: pointSize }, pointStyle]}
          unitStyle={[look, { fontSize: unitSize }, unitStyle]}
          style={contentStyle}
          isFloatingUnitText={isFixed}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  label: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  labelText: { color: 'white', fontSize: 12 },
  line: {
    alignItems: 'baseline',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    maxWidth: '100%',
  },
  fixedLine: { alignItems: 'center', justifyContent: 'center' },
  prefix: { marginRight: 4, textAlign: 'center' },
});
