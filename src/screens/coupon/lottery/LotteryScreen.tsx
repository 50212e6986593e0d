/*
 * Page on which the member plays a lottery coupon and sees the result as an animation. `useDraw`
 * owns the draw, and this page turns its phase into animation frames and offers the play button
 * only while the phase is `ready`. A won coupon appears in the popup once the winning animation
 * has ended, and closing the popup leaves the page.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import { AnimationView } from '#/platform/animation';
import type { AnimationHandle } from '#/platform/animation.types';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { Page } from '#/uikit/page/Page';

import { LotteryReward } from './LotteryReward';
import { useDraw } from './useDraw';

/** For the popup to close before the page does. */
const CLOSING_TIME = 200;
/** After this time, the prize is shown even if the animation has not ended. */
const LONGEST_OPENING = 6000;

/** Draws the prize of a lottery coupon. */
export function LotteryScreen({ route, navigation }: StackScreenProps<Routes, 'LotteryScreen'>) {
  const { draw, play } = useDraw(route.params);
  const { phase } = draw;
  const machine = useRef<AnimationHandle>(null);
  // Kept apart from the phase, since the prize is known before its animation has run. An animation
  // that ends by being cancelled does not set it. Without a coupon in the draw, the popup stays
  // closed even if this is true.
  const [isOpened, setOpened] = useState(false);

  useEffect(() => {
    const { lotteryPlayingFrames, lotteryResultFrames, lotteryResultFailureFrames } = R.Constants;
    const frames = { drawing: lotteryPlayingFrames, won: lotteryResultFrames, lost: lotteryResultFailureFrames };
    // `frames` has no entry for `ready`, so that phase must be handled before the lookup.
    if (phase === 'ready') machine.current?.reset();
    else machine.current?.play(frames[phase]);
    // The timer also covers an edition without the animation, where no end is reported. A change
    // of phase or leaving the page clears it.
    if (phase !== 'won') return undefined;
    const opening = setTimeout(() => setOpened(true), LONGEST_OPENING);
    return () => clearTimeout(opening);
  }, [phase]);

  // Hides the popup first and goes back 200 ms later. The member may have left the page by then,
  // and the focus check keeps this from closing a different one.
  const leave = () => {
    setOpened(false);
    setTimeout(() => navigation.isFocused() && navigation.goBack(), CLOSING_TIME);
  };
  const isDrawing = phase === 'drawing';
  const side = R.Dimens.isRatioEqualOrSmallerThanNormal ? 32 : 64;
  return (
    <Page title={R.I18n.t('lottery_title')} onBack={isDrawing ? null : undefined}>
      {R.Animation.anim_gashapon && (
        <AnimationView
          ref={machine}
          source={R.Animation.anim_gashapon}
          resizeMode="cover"
          loop={isDrawing}
          onEnd={(cancelled) => !cancelled && phase === 'won' && setOpened(true)}
          style={StyleSheet.absoluteFill}
        />
      )}
      {phase === 'ready' && (
        <View style={[styles.play, { bottom: side, left: side, right: side }]}>
          <ColoredButton
            isFinal
            title={R.I18n.t('play')}
            fontSize={24}
            boldStyle={[styles.title, { fontFamily: R.Fonts.bold }]}
            hasShadow
            backgroundColor={R.Colors.lotteryButtonBackground ?? R.Colors.primary}
            titleColor={R.Colors.lotteryButtonText ?? R.Colors.light_black}
            onClicked={() => void play()}
            style={styles.button}
          />
        </View>
      )}
      <LotteryReward coupon={isOpened && draw.phase === 'won' ? draw.coupon : undefined} onClose={leave} />
    </Page>
  );
}

const styles = StyleSheet.create({
  play: { position: 'absolute' },
  button: { height: 64 },
  title: { letterSpacing: 2 },
});
