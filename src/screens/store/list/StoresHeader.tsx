import { StyleSheet, View } from 'react-native';

import type { MainNavigation } from '#/app/gate/shell';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { CMSLink } from '#/uikit/buttons/CMSLink';
import { PressArea } from '#/uikit/buttons/PressArea';

import { openTitledPage } from './openTitledPage';

interface StoresHeaderProps {
  rootNavigation: MainNavigation;
  /** On while the list is scrolled, so that the banner seems to lie above it. */
  hasShadow: boolean;
}

/** The edition's banner above the stores. An edition without the picture has no banner. */
export function StoresHeader({ rootNavigation, hasShadow }: StoresHeaderProps) {
  const { bg_stores_header: picture } = R.Images;
  if (!picture) return null;
  const { title, url, testID, backgroundStyle, cmsExternalKey } = R.Constants.headerStoresView;
  return (
    <View style={[styles.box, hasShadow && R.Layout.shadowStyle]}>
      <CMSLink sectionKey={cmsExternalKey}>
        <PressArea
          testID={testID}
          label={title && R.I18n.t(title)}
          onPress={() => openTitledPage(rootNavigation, title, url)}
          style={[styles.banner, { backgroundColor: R.Colors.primary }]}
        >
          <Picture source={picture} resizeMode="contain" style={[StyleSheet.absoluteFill, backgroundStyle]} />
        </PressArea>
      </CMSLink>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: 'white', height: 96, padding: 8, zIndex: 1 },
  banner: { borderRadius: 2, flex: 1, overflow: 'hidden' },
});
