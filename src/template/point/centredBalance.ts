import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { PointAccountView } from '#/store/selectors/pointAccount';

import { Components } from './material';

/** The member's points. The number is centred without its unit. */
export function centredBalance(
  row?: StyleProp<ViewStyle>,
  value?: StyleProp<TextStyle>,
  unit?: StyleProp<TextStyle>,
  account?: PointAccountView,
) {
  return Components.txtRedeemableBalance?.(row, value, unit, account, undefined, undefined, undefined, true);
}
