import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo } from 'react';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import { RankingProvider } from './RankingContext';

export interface RankingHost {
  /** Title of the pages' own top bars. Undefined inside the tab, where the bar over the tabs has the title. */
  barTitle?: string;
}

const pages: Screens<RankingHost> = { RankingMain: { passes: all }, RankingHistory: { passes: all } };
const inTab: RankingHost = {};

export function RankingTab() {
  return (
    <RankingProvider>
      <ScreenStack screens={pages} screenProps={inTab} />
    </RankingProvider>
  );
}

/** The ranking above the tabs, for editions without a tab for it. */
export function RankingScreen({ route }: StackScreenProps<Routes, 'RankingScreen'>) {
  const barTitle = route.params?.title ?? R.I18n.t('tab_ranking');
  const host = useMemo<RankingHost>(() => ({ barTitle }), [barTitle]);
  return (
    <RankingProvider>
      <ScreenStack screens={pages} screenProps={host} />
    </RankingProvider>
  );
}
