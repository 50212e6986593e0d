import { type ComponentProps, useRef } from 'react';
import { StyleSheet } from 'react-native';

import { R } from '#/resource/registry';
import { ProgressBar } from '#/uikit/progress/ProgressBar';

export interface ProgressBarPointViewProps {
  /** In percent. */
  progressValue?: number;
  /** Overrides the bar's own settings. */
  optionProgress?: Partial<ComponentProps<typeof ProgressBar>>;
}

/** The progress to the next rank. The bar grows to a higher value, and shows a lower one at once. */
export function ProgressBarPointView({ progressValue = 0, optionProgress }: ProgressBarPointViewProps) {
  // `before` is the value before the latest change.
  const shown = useRef({ before: 0, now: 0 });
  if (shown.current.now !== progressValue) shown.current = { before: shown.current.now, now: progressValue };
  const start = Math.min(shown.current.before, progressValue);
  const end = progressValue >= 100 ? 8 : 0;
  return (
    <ProgressBar
      fill={progressValue / 100}
      prefill={start / 100}
      primaryColor={R.Colors.progressPointBarTint}
      outterWidth={0}
      innerWidth={0}
      showStrikes={false}
      showGlossy={false}
      style={styles.bar}
      styleContainer={styles.ground}
      styleContainerInner={{ backgroundColor: R.Colors.progressPointBar }}
      styleProgressBarMask={{ borderBottomRightRadius: end, borderTopRightRadius: end }}
      label={R.I18n.t('title_current_rank')}
      {...optionProgress}
    />
  );
}

const styles = StyleSheet.create({
  bar: { borderRadius: 8, height: 16, overflow: 'hidden' },
  ground: { backgroundColor: 'rgba(255,255,255,0.8)' },
});
