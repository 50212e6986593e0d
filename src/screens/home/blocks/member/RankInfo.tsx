/*
 * Shows the rank name of the first account with RankFullInfo under it. The texts come from the
 * account, while the props only decide where the block stands. Both parts get the same computed
 * width, so they line up whatever their content.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { useFlexible } from '../layout/useFlexible';
import { useFirstAccount } from '../useFirstAccount';
import { RankFullInfo } from './RankFullInfo';

interface RankInfoProps {
  container?: StyleProp<ViewStyle>;
  /** "CENTER" fills the free space. */
  contentMode?: 'DEFAULT' | 'CENTER';
}

/** The rank's name, and below it the deadline and targets. */
export function RankInfo({ container, contentMode = 'DEFAULT' }: RankInfoProps) {
  // Asked apart from the name, because an account may have no tier name and its deadline and
  // targets must still show.
  const hasAccount = useFirstAccount((account) => account !== undefined);
  const tierName = useFirstAccount((account) => account?.tierName);
  const place = useFlexible([contentMode === 'CENTER' && styles.centre, container]);
  // This return has to stay below the hooks, since React needs the same hooks to run on each
  // render.
  if (!hasAccount) return null;
  const { Colors, Dimens, Fonts } = R;
  // Half of the width between two large margins. A MAX_WIDTH of 360 with margins of 16 would give
  // (360 - 32) / 2 = 164.
  const width = (Dimens.MAX_WIDTH - 2 * Dimens.MARGIN_LARGE) / 2;
  const name = { color: Colors.mainHomeCurrentPointValueText ?? Colors.currentPointValueText, fontFamily: Fonts.bold };
  return (
    <View style={place}>
      <View style={[styles.box, { width }]}>
        <AppText adjustsFontSizeToFit numberOfLines={1} style={[styles.name, name]} text={tierName} />
      </View>
      <RankFullInfo style={{ width }} />
    </View>
  );
}

const styles = StyleSheet.create({
  centre: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  box: { alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 20 },
});
