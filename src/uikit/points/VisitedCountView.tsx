/*
 * Lays out a title, a number and its unit on one baseline. Number and unit form a group of their
 * own, so the optional spacer moves them together to the far end. The tier's colour replaces the
 * theme's colours in all three texts, but the caller's text styles come later in each array and
 * can still override it.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { parsePadStartNumber } from '#/core/utils/numbers';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { wholeLine } from '#/uikit/text/wholeLine';

export interface VisitedCountViewProps {
  visited?: number;
  /** By default the unit of visits. */
  unit?: string;
  /** By default the title of store visits. */
  title?: string;
  /** The tier's colours. Only `VISITED_COUNT_COLOR` is used. */
  tierProperties?: { [type: string]: string };
  containerStyle?: StyleProp<ViewStyle>;
  visitedTextTitleStyle?: StyleProp<TextStyle>;
  visitedNumberStyle?: StyleProp<TextStyle>;
  unitTextStyle?: StyleProp<TextStyle>;
  /**
   * This size also goes to wholeLine for the group around the number. A fontSize given only in
   * `visitedNumberStyle` changes the text but not what wholeLine receives.
   */
  visitedNumberFontSize?: number;
  /**
   * Applied after `unitTextStyle`, so a fontSize in that style has no effect.
   */
  visitedUnitTextFontSize?: number;
  /** Fills the number with leading zeros to this length. A number that is too long shows as nines. */
  padStartValueLength?: number;
  /** "space_between" moves the number to the far end. */
  type?: 'default' | 'space_between';
  /**
   * "center_right" is applied after `containerStyle`, so its justifyContent wins over the
   * caller's.
   */
  styleType?: 'default' | 'center_right';
}

/** A counted number, such as the member's visits, between its title and its unit. */
export function VisitedCountView(props: VisitedCountViewProps) {
  const { Colors, Dimens, Fonts, I18n } = R;
  const isShort = Dimens.isRatioEqualOrSmallerThanNormal;
  const { visited = 0, visitedNumberFontSize = isShort ? 40 : 48, visitedUnitTextFontSize = isShort ? 20 : 24 } = props;
  // An empty colour counts as none, since the styles below choose with `||`.
  const tierColor = props.tierProperties?.VISITED_COUNT_COLOR;
  // `||` lets an empty string fall back to the default as well, so a caller cannot hide the unit
  // by passing one.
  const unit = props.unit || I18n.t('store_visited_unit');
  return (
    <View accessible style={[styles.row, props.containerStyle, props.styleType === 'center_right' && styles.right]}>
      <AppText
        style={[
          styles.title,
          { color: tierColor || Colors.visitedText, fontFamily: Fonts.visitedText ?? Fonts.bold },
          props.visitedTextTitleStyle,
        ]}
        text={props.title || I18n.t('store_visited')}
      />
      {props.type === 'space_between' && <View style={styles.space} />}
      <View style={[styles.group, wholeLine(visitedNumberFontSize)]}>
        <AppText
          adjustsFontSizeToFit
          style={[
            styles.spaced,
            {
              color: tierColor || (Colors.visitedValue ?? Colors.visitedText),
              fontFamily: Fonts.visistedNumber ?? Fonts.point,
              fontSize: visitedNumberFontSize,
            },
            props.visitedNumberStyle,
          ]}
          text={parsePadStartNumber(visited, props.padStartValueLength)}
        />
        {!!unit && (
          <AppText
            style={[
              styles.spaced,
              {
                color: tierColor || (Colors.visitedUnit ?? Colors.visitedText),
                fontFamily: Fonts.visitedUnitText ?? Fonts.bold,
                marginBottom: Dimens.vistedUnitTextMarginBottom,
              },
              props.unitTextStyle,
              { fontSize: visitedUnitTextFontSize },
            ]}
            text={unit}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The spacer's flex takes up the free width of the row, which leaves justifyContent nothing to
 * distribute.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'baseline', flexDirection: 'row', justifyContent: 'center' },
  right: { justifyContent: 'flex-end' },
  title: { textAlign: 'center' },
  space: { flex: 1 },
  group: { alignItems: 'baseline', flexDirection: 'row' },
  spaced: { marginLeft: 4 },
});
