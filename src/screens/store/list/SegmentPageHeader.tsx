/*
 * Draws a back button and a one-line title on a coloured bar, and leaves the way back to the
 * caller's `onBack`.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/** The title of a page inside a segment, with a back button. */
export function SegmentPageHeader({ title, onBack }: { title?: string; onBack: () => void }) {
  // The icon and the title share one colour, so they change together. The icon measures 18 and the
  // hit slop adds 13 on each side, which gives a touch area of about 18 + 2 * 13 = 44.
  const { groupStoreHeader: color, storeAreaHeader: backgroundColor } = R.Colors;
  return (
    <View style={[styles.header, { backgroundColor }]}>
      <PressArea label={R.I18n.t('back')} hitSlop={13} onPress={onBack}>
        <Icon name={R.IconName.ic_back} size={18} color={color} />
      </PressArea>
      <AppText
        role="heading"
        numberOfLines={1}
        style={[styles.title, { color, fontFamily: R.Fonts.bold }]}
        text={title}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 32, paddingHorizontal: 8 },
  title: { flex: 1, fontSize: 14 },
});
