import type { TextStyle } from 'react-native';

import type { PointAccountView } from '#/action/pointAccount';
import { R } from '#/resource/registry';

import { Components } from './material';

/** The rank's three hints, as they stand on stamp cards. */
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
