import { R } from '#/resource/registry';

/** The styles of all amounts in the point history. */
export function amountStyles() {
  const { Colors, Dimens, Fonts } = R;
  const color = Colors.pointHistoryItemValueText;
  return {
    pointStyle: { color, fontFamily: Fonts.point, fontSize: Dimens.pointHistorySize },
    unitStyle: {
      color,
      fontFamily: Fonts.pointHistoryItemUnitText ?? Fonts.point,
      fontSize: Dimens.unitPointHistorySize,
    },
  };
}
