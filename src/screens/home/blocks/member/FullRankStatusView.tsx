/*
 * Puts a title and the name of the first account's tier side by side on one line, in the middle of
 * the space it gets. The hook at the end supplies the name and the theme's styles.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { block } from '../block';
import { useFlexible } from '../layout/useFlexible';
import { useFirstAccount } from '../useFirstAccount';

interface FullRankStatusProps {
  /**
   * If undefined, the title stands alone.
   */
  tierName?: string;
  titleStyle?: StyleProp<TextStyle>;
  currentTierStyle?: StyleProp<TextStyle>;
}

/** "Your rank: gold". Many layouts put it on top of the progress bar. */
export function FullRankStatusView({ tierName, titleStyle, currentTierStyle }: FullRankStatusProps) {
  return (
    <View style={useFlexible(styles.place)}>
      <View style={styles.line}>
        <AppText numberOfLines={1} style={[styles.title, titleStyle]} text={R.I18n.t('title_current_rank')} />
        {tierName !== undefined && (
          <AppText
            numberOfLines={1}
            style={[styles.title, styles.tier, titleStyle, currentTierStyle]}
            text={tierName}
          />
        )}
      </View>
    </View>
  );
}

/**
 * Only the tier's name may shrink. If the line is too narrow, that name is cut off and the title
 * stays whole.
 */
const styles = StyleSheet.create({
  place: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  line: { alignItems: 'baseline', flexDirection: 'row', maxWidth: '100%' },
  title: { fontSize: 12, letterSpacing: 0.18, paddingRight: 4 },
  tier: { flexShrink: 1 },
});

function useFullRankStatus() {
  const { Colors, Fonts } = R;
  const fontFamily = Fonts.currentRank;
  // The style for the tier is applied after titleStyle, so its colour replaces the title's and its
  // size of 14 replaces the common 12.
  return {
    tierName: useFirstAccount((account) => account?.tierName),
    titleStyle: { color: Colors.pointRankProgressBarText, fontFamily },
    currentTierStyle: { color: Colors.pointRankProgressCurrentTier ?? Colors.primary, fontFamily, fontSize: 14 },
  };
}

export const fullRankStatusBlock = block(FullRankStatusView, useFullRankStatus);
