/*
 * Shows two rows, store and date, as three columns: labels, dividers and values. The values are
 * laid out first at their natural height, their onLayout stores it, and a second render gives
 * labels and dividers that height. Heights flow only from the values to the others, so measuring
 * cannot feed back into itself.
 */
import { useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { formatDate } from '#/core/utils/dates';
import { R } from '#/resource/registry';
import { firstAccount } from '#/store/selectors/membership';
import { AppText, type AppTextProps } from '#/uikit/text/AppText';

/**
 * The style comes after the spread, so a style passed by a caller would be replaced.
 */
const Text = (props: AppTextProps) => <AppText {...props} style={[styles.text, { fontFamily: R.Fonts.bold }]} />;

/** Where and when the member last checked in. It reads the state itself, so it can stand on any page. */
export function LastCheckinView({ style }: { style?: StyleProp<ViewStyle> }) {
  // Undefined means that no store matches and hides the whole view. A store that is found but has
  // no public name gives an empty text, and the date is still shown.
  const name = useAppSelector(({ user, store }) => {
    const found = store.stores.find(({ id }) => id === user.lastCheckedInStore);
    return found && (found.namePublic ?? '');
  });
  const date = useAppSelector((state) => firstAccount(state)?.account.lastPurchaseDate);
  const [heights, setHeights] = useState({ name: 0, date: 0 });
  // This return has to stay below the hooks, which must run in the same order on every render.
  if (name === undefined) return null;

  // Returning the same object for an unchanged height lets React skip the update. A name on two
  // lines, 30 high, makes its label at least 30 high and its divider 24.
  const measure =
    (line: 'name' | 'date') =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      setHeights((known) => (known[line] === layout.height ? known : { ...known, [line]: layout.height }));
  // Labels and dividers get the height of the text beside them: the store's name may take two lines.
  const divider = (height: number) => (
    <View style={[styles.dividerPlace, { height }]}>
      <View style={[styles.divider, { height: 0.8 * height }]} />
    </View>
  );
  return (
    <View style={[styles.container, style]}>
      <View style={styles.columns}>
        <View style={styles.labels}>
          <View style={{ minHeight: heights.name }}>
            <Text text={R.I18n.t('point_label_store_name')} />
          </View>
          <View style={{ minHeight: heights.date }}>
            <Text text={R.I18n.t('point_label_checkin_date')} />
          </View>
        </View>
        <View style={styles.dividers}>
          {divider(heights.name)}
          {divider(heights.date)}
        </View>
        <View style={styles.values}>
          <Text numberOfLines={2} text={name} onLayout={measure('name')} />
          <Text text={formatDate(date, false, '{y}/{m}/{d}') ?? ''} onLayout={measure('date')} />
        </View>
      </View>
    </View>
  );
}

/**
 * Labels and values use the same gap of 4, which keeps their rows level.
 */
const styles = StyleSheet.create({
  container: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  columns: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center', maxWidth: '100%' },
  labels: { alignItems: 'flex-end', gap: 4 },
  dividers: { alignSelf: 'stretch', justifyContent: 'space-between', marginHorizontal: 4, width: 1 },
  dividerPlace: { justifyContent: 'center' },
  divider: { backgroundColor: 'white', width: 1 },
  values: { flexShrink: 1, gap: 4 },
  text: { color: 'white', fontSize: 10 },
});
