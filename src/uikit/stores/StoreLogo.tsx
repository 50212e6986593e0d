import { StyleSheet, View } from 'react-native';

import type { PlatformStore } from '#/core/api/types/store';
import { R } from '#/resource/registry';
import { LogoHolder, type LogoHolderProps } from '#/uikit/layout/LogoHolder';
import { Icon } from '#/uikit/text/Icon';

interface StoreLogoProps extends Pick<LogoHolderProps, 'resizeMode'> {
  store: PlatformStore;
  /** Takes no orders now: veiled and stamped. */
  outOfService: boolean;
}

/** The logo in a row of a list of stores. */
export function StoreLogo({ store: { logoUrl }, outOfService, resizeMode }: StoreLogoProps) {
  return (
    <View style={styles.logo}>
      <LogoHolder
        source={logoUrl ? { uri: logoUrl } : undefined}
        thumbnail={R.Images.ic_placeholder}
        resizeMode={resizeMode}
        style={styles.logo}
      />
      {outOfService && (
        <View style={styles.veil}>
          <Icon name={R.IconName.ic_stamp_outofservice} size={56} color="#ff671c" style={styles.stamp} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  logo: { height: 64, width: 64 },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
    justifyContent: 'center',
  },
  // Its letter is cut out.
  stamp: { backgroundColor: 'white', borderRadius: 28 },
});
