/*
 * Hands the fonts and styles to `Components.txtStampFullInfoRank`, and returns undefined where
 * that is absent. `expiration` is spread after its font, so it may replace that font; the other
 * two fonts are fixed.
 */
import type { TextStyle } from 'react-native';

import { R } from '#/resource/registry';
import type { PointAccountView } from '#/store/selectors/pointAccount';

import { Components } from './material';

/** The three hints about the rank, in the fonts of stamp cards. */
export function stampLines(container?: TextStyle, expiration?: TextStyle, account?: PointAccountView) {
  const { stampExpirationDate, stampRankCondition, stampKeepTargets } = R.Fonts;
  return Components.txtStampFullInfoRank?.(
    { fontFamily: stampExpirationDate, ...expiration },
    { fontFamily: stampRankCondition },
    { fontFamily: stampKeepTargets },
    container,
    account,
  );
}
