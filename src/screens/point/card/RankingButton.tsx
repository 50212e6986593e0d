/*
 * Connects the ranking strip to navigation and to the edition's style for it.
 */
import { NavigationService } from '#/core/navigation/NavigationService';
import { hasTab, switchTab } from '#/core/navigation/tabs';
import { T } from '#/template/registry';

import { RankingStrip, type RankingStripStyle } from './RankingStrip';

function openRanking(): void {
  // The tab is preferred where the app has one; otherwise the ranking opens as a screen of its
  // own.
  if (hasTab('RANKING')) switchTab('RANKING');
  else NavigationService.navigate('RankingScreen');
}

/** The member's positions in the rankings. A press opens the ranking. */
export function RankingButton() {
  const { stateDetailRanking } = T.Point.Template;
  return <RankingStrip onGoToRanking={openRanking} customStyle={stateDetailRanking?.style as RankingStripStyle} />;
}
