/*
 * Assigns a font to each text role; roles that share a font keep separate keys, so one can change
 * without touching the others.
 */
import { type AppResources } from '#/resource/registry';

export const fonts = {
  regular: 'NotoSansJP-Regular',
  bold: 'NotoSansJP-SemiBold',
  point: 'Oswald-Bold',
  fontButtonStoreView: 'NotoSansJP-SemiBold',
  customerIDTitle: 'NotoSansJP-Regular',
  visitedText: 'NotoSansJP-ExtraBold',
  visitedUnitText: 'NotoSansJP-ExtraBold',
  pointValidDate: 'NotoSansJP-Regular',
  pointHistoryCurrencyUnit: 'NotoSansJP-ExtraBold',
  currentRankTitlePointView: 'NotoSansJP-Regular',
  rankingLabelCurPointFont: 'Oswald-Bold',
} satisfies AppResources['Fonts'];
