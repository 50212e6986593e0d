/*
 * Watches the balances of the member's first account and plays a celebration after a gain. The
 * selector feeds an effect that waits for the balances to settle, compares them with those seen
 * last and then stores them as the new base. The animation's end clears the playing flag, which
 * unmounts it.
 */
import { useEffect, useRef, useState } from 'react';

import type { RewardBalance } from '#/core/api/types/session';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { shallowEqual } from '#/core/utils/comparison';
import { wantsReducedMotion } from '#/platform/reducedMotion';
import type { AnimationAsset } from '#/resource/animations';
import { HiddenWhens } from '#/resource/homeLayout';
import { R } from '#/resource/registry';
import { firstAccount } from '#/store/selectors/membership';
import { Celebration } from '#/uikit/motion/Celebration';

/** Changes within this time count as one. */
const SETTLING = 300;

interface Balances {
  accountId?: string;
  list: readonly RewardBalance[];
}

/**
 * One shared list, because a new empty array at each selection would fail the shallow comparison
 * and restart the timer.
 */
const none: readonly RewardBalance[] = [];

/** Whether there is a new currency, or more of an old one. The account of another member is no gain. */
function hasGained(before: Balances, after: Balances): boolean {
  if (before.accountId !== after.accountId) return false;
  // The count decides alone when it differs: with one currency less, a rise from 1 to 5 in the
  // other is no gain.
  if (after.list.length !== before.list.length) return after.list.length > before.list.length;
  return after.list.some(({ currency, redeemableBalance = 0 }) => {
    const known = before.list.find((balance) => balance.currency.id === currency.id);
    return known !== undefined && (known.redeemableBalance ?? 0) < redeemableBalance;
  });
}

/** Celebrates over the whole screen when the member's first account has gained something. */
export function FireworkView({ source = R.Animation.anim_congrat }: { source?: AnimationAsset }) {
  const balances = useAppSelector((state): Balances => {
    const { id, rewardsBalance = none } = firstAccount(state)?.account ?? {};
    return { accountId: id, list: rewardsBalance };
  }, shallowEqual);
  const seen = useRef(balances);
  const [isPlaying, setPlaying] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => {
      if (hasGained(seen.current, balances) && !wantsReducedMotion()) setPlaying(true);
      // Moves on after a loss too: after 150 and then 120, a later 130 is a gain.
      seen.current = balances;
    }, SETTLING);
    // A newer change cancels the waiting comparison but leaves the base alone, so 100, 150 and 100
    // in quick succession celebrate nothing.
    return () => clearTimeout(timer);
  }, [balances]);

  if (!source || !isPlaying) return null;
  return <Celebration source={source} onEnd={() => setPlaying(false)} />;
}

FireworkView.hiddenWhens = [HiddenWhens.NOT_LOGIN];
