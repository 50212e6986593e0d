import { StyleSheet, View } from 'react-native';

import type { PlatformStore } from '#/core/api/types/store';
import { R } from '#/resource/registry';
import { LogoHolder, type LogoHolderProps } from '#/uikit/layout/LogoHolder';
import { Icon } from '#/uikit/text/Icon';

interface StoreLogoProps extends Pick<LogoHolderProps, 'resizeMode'> {
  store: PlatformStore;
  /** The store takes no orders now: the logo is dimmed and stamped. */
  outOfService: boolean;
}

/** A store's logo in a list of stores. */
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
  // The letter is cut out of the icon, so the white background shows through.
  stamp: { backgroundColor: 'white', borderRadius: 28 },
});
