/*
 * Draws a heading with an optional icon before it and a thin line below. InfoRow is such a heading
 * with its text, icon and colours filled in from R.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface RowProps {
  title: string;
  titleStyle?: StyleProp<TextStyle>;
  /**
   * An undefined or empty name leaves out the icon together with its margin, so the title starts
   * at the left.
   */
  icon?: string;
  iconStyle?: StyleProp<TextStyle>;
  iconColor?: string;
  style?: StyleProp<ViewStyle>;
  showUnderline?: boolean;
}

/** A heading across the page. */
export function Row(props: RowProps) {
  // These defaults replace undefined only. An edition without homeIconInfoRow therefore gets the
  // primary colour in InfoRow, and the line goes away only if showUnderline is passed as false.
  const { title, titleStyle, icon, iconStyle, iconColor = R.Colors.primary, style, showUnderline = true } = props;
  return (
    <View style={style}>
      <View style={styles.row}>
        {!!icon && <Icon name={icon} size={24} color={iconColor} style={[styles.icon, iconStyle]} />}
        <AppText role="heading" style={[styles.title, { fontFamily: R.Fonts.bold }, titleStyle]} text={title} />
      </View>
      {showUnderline && <View style={[styles.underline, { backgroundColor: R.Colors.grey }]} />}
    </View>
  );
}

/** The heading over the chain's offers. */
export function InfoRow() {
  return (
    <Row
      title={R.I18n.t('row_information')}
      icon={R.IconName.ic_row_info}
      iconColor={R.Colors.homeIconInfoRow}
      style={{ backgroundColor: R.Colors.homeViewBackground }}
    />
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', padding: 8 },
  icon: { marginRight: 8 },
  title: { flexShrink: 1 },
  underline: { height: 1, width: '100%' },
});
