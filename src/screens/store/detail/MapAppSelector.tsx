/*
 * Shows the map apps configured in R.Enums.MAP_SELECTOR_APPS side by side in a ModalBox and
 * reports the `type` of the pressed one. It keeps no state, so the owner must clear `visible`
 * after a choice or a cancel.
 */
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { ModalBox } from './ModalBox';

interface MapAppSelectorProps {
  visible: boolean;
  onSelect: (type: string) => void;
  /**
   * Called for a request to close as well as for a press outside the box.
   */
  onCancel: () => void;
}

/** Asks which map app shows the way to the store. */
export function MapAppSelector({ visible, onSelect, onCancel }: MapAppSelectorProps) {
  // Widens the image table to a lookup by name. An icon name without an image gives undefined
  // instead of a type error.
  const pictures: { [name: string]: number | undefined } = R.Images;
  return (
    <ModalBox
      visible={visible}
      title={R.I18n.t('map_selector_title')}
      onRequestClose={onCancel}
      onPressOutside={onCancel}
    >
      <View style={styles.apps}>
        {R.Enums.MAP_SELECTOR_APPS.map(({ type, text, icon }) => (
          <PressArea key={type} onPress={() => onSelect(type)} style={styles.app}>
            <Picture source={pictures[icon]} resizeMode="contain" style={styles.icon} />
            <AppText style={styles.name} text={R.I18n.t(text)} />
          </PressArea>
        ))}
      </View>
    </ModalBox>
  );
}

const styles = StyleSheet.create({
  apps: { flexDirection: 'row' },
  app: { alignItems: 'center', flex: 1, gap: 8 },
  icon: { height: 64, width: 64 },
  name: { fontSize: 14, textAlign: 'center' },
});
