import { R } from '#/resource/registry';

/** Of all amounts of the history. */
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
