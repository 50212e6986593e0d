import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Icon } from '#/uikit/text/Icon';

interface GPSButtonProps {
  /** Whether the member's position is known, and whether the map is there. */
  state: 'unknown' | 'elsewhere' | 'here';
  onPress: () => void;
  /** The phone is looking for the position. */
  isBusy?: boolean;
  /** Shown in place of the icon if the edition has such a picture. */
  picture?: number;
  style?: StyleProp<ViewStyle>;
}

/** Moves the map to the member's position. */
export function GPSButton({ state, onPress, isBusy = false, picture, style }: GPSButtonProps) {
  const { red, gpsActive, gpsInactive } = R.Colors;
  const { ic_user_location, ic_user_no_location } = R.IconName;
  return (
    <PressArea
      label={R.I18n.t('show_current_location')}
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={onPress}
      style={[styles.button, style]}
    >
      {isBusy ? (
        <ActivityIndicator aria-hidden color={R.Colors.primary} />
      ) : picture ? (
        <Picture source={picture} resizeMode="contain" style={styles.picture} />
      ) : (
        <Icon
          name={state === 'unknown' ? ic_user_no_location : ic_user_location}
          size={24}
          color={{ unknown: red, elsewhere: gpsInactive, here: gpsActive }[state]}
        />
      )}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: '#FFFFFFE6',
    borderRadius: 26,
    bottom: 16,
    elevation: 3,
    height: 52,
    justifyContent: 'center',
    position: 'absolute',
    right: 16,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 1 },
    shadowOpacity: 0.25,
    shadowRadius: 3,
    width: 52,
  },
  picture: { height: 24, width: 24 },
});
