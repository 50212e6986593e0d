import { type ColorValue, StyleSheet, View } from 'react-native';

import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

interface MessageSectionViewProps {
  /** "today", "this_month", or a month and its year. Months start at 0: "0-2024" is January 2024. */
  title: string;
  titleColor?: ColorValue;
  backgroundColor?: ColorValue;
}

function readableTitle(title: string): string {
  if (title === 'today' || title === 'this_month') return R.I18n.t(title);
  const [month, year = ''] = title.split('-');
  return R.I18n.t('year_month', { year, month: R.I18n.t(`m${Number(month) + 1}` as LocaleKey) });
}

/** The header above the messages of a day or a month in the inbox. */
export function MessageSectionView({ title, titleColor, backgroundColor }: MessageSectionViewProps) {
  return (
    <View style={[styles.band, { backgroundColor }]}>
      <AppText
        role="heading"
        numberOfLines={1}
        style={[styles.title, { color: titleColor }]}
        text={readableTitle(title)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { justifyContent: 'center', minHeight: 24, paddingHorizontal: 8 },
  title: { fontSize: 14 },
});
