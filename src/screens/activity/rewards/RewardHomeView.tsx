/*
 * Shows the list of rewards behind a login gate, with a page title only outside the tab. The inner
 * component passes the result of useRewards straight to the list and turns its events into
 * navigation: a reward opens its detail page and a tip opens the tip screen.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback } from 'react';

import { CheckLoginWrapper, type GatedScreenProps } from '#/app/gate/CheckLoginWrapper';
import { useMainScreen } from '#/app/gate/shell';
import { useIsInTab } from '#/app/gate/useIsInTab';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';

import { RewardListView } from './RewardListView';
import type { Reward } from './rewards';
import { useRewards } from './useRewards';

const Rewards = CheckLoginWrapper(
  function Rewards({ isGated }: GatedScreenProps) {
    const navigation = useNavigation<StackNavigationProp<Routes>>();
    const main = useMainScreen();
    const list = useRewards();
    // Memoized so that the list gets the same callback as long as the navigation object stays the
    // same.
    const open = useCallback((item: Reward) => navigation.navigate('RewardDetail', { item }), [navigation]);
    // The return must stay below the hooks, because React needs the same hooks in the same order
    // when isGated changes.
    if (isGated) return null;
    // Without a main screen, the optional calls make this do nothing.
    const popToTop = () => main?.current?.comeToFront();
    return <RewardListView {...list} onOpen={open} onTip={() => navigation.navigate('TipScreen', { popToTop })} />;
  },
  { message: 'requireRewardText', icon: 'ic_reward' },
);

/** The rewards that the member can get for points. */
export function RewardHomeView() {
  const isInTab = useIsInTab();
  const { exchangeRewardListBackground, background } = R.Colors;
  return (
    <Page
      title={isInTab ? undefined : R.I18n.t('exchange_title')}
      backgroundColor={exchangeRewardListBackground ?? background}
    >
      <Rewards />
    </Page>
  );
}
