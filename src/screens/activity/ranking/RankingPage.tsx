import type { ReactNode } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Page } from '#/uikit/page/Page';

import { useRankingCtx } from './RankingContext';
import { UnitBar } from './UnitBar';

interface RankingPageProps {
  /** Of the page's own top bar. */
  title: string | undefined;
  backgroundColor: string;
  children: ReactNode;
}

/** The frame of the ranking's pages: all of them show one of the units. */
export function RankingPage({ title, backgroundColor, children }: RankingPageProps) {
  const hasAccount = useAppSelector(({ user }) => Boolean(user.accounts?.length));
  return (
    <Page title={title} backgroundColor={backgroundColor} tellsOffline={hasAccount}>
      {useRankingCtx().units.length > 1 && <UnitBar />}
      {children}
    </Page>
  );
}
