import { StyleSheet } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { textOf } from './menuItem';

interface SettingItemViewProps {
  /** The locale key of the text. Without it, `itemKey` is used. */
  title?: string;
  /** The title is the text itself. */
  translated?: boolean;
  itemKey?: string;
  /** Name of an icon. It is left out if the edition's icon font lacks it. */
  icon?: string;
  onClicked?: () => void;
  showIconNext?: boolean;
}

/** One row of a menu. */
export function SettingItemView(props: SettingItemViewProps) {
  const { title, translated, itemKey = '', icon, onClicked, showIconNext = true } = props;
  return (
    <PressArea testID={R.getString(R.IDs.settingButton, itemKey)} onPress={onClicked} style={styles.row}>
      {icon !== undefined && Icon.hasIcon(icon) && (
        <Icon
          name={icon}
          size={20}
          color={R.Colors.drawerMenuButtonIcon}
          style={[styles.icon, { marginLeft: R.Dimens.isSmallWidth ? 0 : 16 }]}
        />
      )}
      <AppText
        adjustsFontSizeToFit
        numberOfLines={1}
        style={[styles.title, { color: R.Colors.settingItemText }]}
        text={textOf({ key: itemKey, title, translated })}
      />
      {showIconNext && <Icon name={R.IconName.ic_next} size={16} color={R.Colors.settingItemIcon} />}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    backgroundColor: 'white',
    flexDirection: 'row',
    height: 48,
    paddingLeft: 16,
    paddingRight: 8,
  },
  icon: { marginRight: 16 },
  title: { flex: 1, fontSize: 16 },
});
