import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { PointAccountView } from '#/action/pointAccount';

import { Components } from './material';

/** The member's points, of which the number itself stands in the middle. */
export function centredBalance(
  row?: StyleProp<ViewStyle>,
  value?: StyleProp<TextStyle>,
  unit?: StyleProp<TextStyle>,
  account?: PointAccountView,
) {
  return Components.txtRedeemableBalance?.(row, value, unit, account, undefined, undefined, undefined, true);
}
