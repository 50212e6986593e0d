/*
 * Draws a straight striped bar for the current account's progress. The hook turns the account's
 * percentage into a share of 1 and adds the theme's colours. ProgressBarStraight adds sizes that
 * depend on the screen and hands the bar both the present and the previous share.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { usePrevious } from '#/core/hooks/usePrevious';
import { R } from '#/resource/registry';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';
import { ProgressBar } from '#/uikit/progress/ProgressBar';

import { block } from '../block';

interface ProgressBarStraightProps {
  /** From 0 to 1. */
  fill?: number;
  stripesColors?: readonly [string, string];
  /** For the filled part. */
  progressBarStyle?: StyleProp<ViewStyle>;
  /** For the track behind it. */
  progressInnerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Drawn over the bar. */
  children?: ReactNode;
}

/** The member's progress to the next rank. */
export function ProgressBarStraight(props: ProgressBarStraightProps) {
  const { stripesColors = ['white', 'white'], progressBarStyle, progressInnerStyle, containerStyle, children } = props;
  // A missing fill becomes NaN through Number, and || 0 turns that into an empty bar.
  const fill = Number(props.fill) || 0;
  // When the share goes from 0.4 to 0.55, prefill gets 0.4 and fill 0.55. While there is no
  // previous value, both are the same.
  const before = usePrevious(fill) ?? fill;
  const { DeviceRatio, isRatioEqualOrSmallerThanNormal: isShort } = R.Dimens;
  const height = isShort ? 24 : 32;
  const place = {
    paddingHorizontal: isShort ? 16 : 32,
    paddingTop: DeviceRatio({ small: 8, large: 32, default: 16 }),
  };
  return (
    <View style={[place, containerStyle]}>
      <ProgressBar
        fill={fill}
        prefill={before}
        outterWidth={1}
        innerWidth={0}
        primaryColor="#FCEE21A3"
        stripes={{ step: 12, width: 2, opacity: 1, colors: stripesColors }}
        showGlossy={false}
        style={{ height }}
        styleContainer={{ backgroundColor: R.Colors.darker_silver }}
        styleContainerInner={[styles.track, progressInnerStyle]}
        styleProgressBarMask={styles.end}
        styleProgressBar={[styles.end, progressBarStyle]}
      >
        {children}
      </ProgressBar>
    </View>
  );
}

/**
 * The white track shows only if progressInnerStyle sets no other background. The filled part gets
 * square corners at its right end, while its left ones are not touched here.
 */
const styles = StyleSheet.create({
  track: { backgroundColor: 'white' },
  end: { borderBottomRightRadius: 0, borderTopRightRadius: 0 },
});

function useProgress() {
  const { progressBarStraight: stripes, progressBarStraightBg, progressBarStraightInner } = R.Colors;
  // A progressValue of 45 gives 0.45, and a missing account or value gives 0. Both stripes get the
  // same colour.
  return {
    fill: useCurrentAccount((account) => (account?.progressValue ?? 0) / 100),
    progressInnerStyle: { backgroundColor: progressBarStraightInner },
    progressBarStyle: { backgroundColor: progressBarStraightBg },
    stripesColors: [stripes, stripes] as const,
  };
}

export const progressBarStraightBlock = block(ProgressBarStraight, useProgress);
