import type { ReactNode } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Page } from '#/uikit/page/Page';

import { useRankingCtx } from './RankingContext';
import { UnitBar } from './UnitBar';

interface RankingPageProps {
  /** Title of the page's own top bar. Undefined inside the tab. */
  title: string | undefined;
  backgroundColor: string;
  children: ReactNode;
}

/** The frame of the ranking pages, with the bar that chooses a unit. */
export function RankingPage({ title, backgroundColor, children }: RankingPageProps) {
  const hasAccount = useAppSelector(({ user }) => Boolean(user.accounts?.length));
  return (
    <Page title={title} backgroundColor={backgroundColor} tellsOffline={hasAccount}>
      {useRankingCtx().units.length > 1 && <UnitBar />}
      {children}
    </Page>
  );
}
