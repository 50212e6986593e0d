/*
 * Puts the same page around the camera and the photo: a title, a button to leave, a band with
 * instructions, then the content and a footer. What differs between the two pages comes in through
 * the props, and leaving is left to `onBack`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface CameraPageProps {
  description: string;
  /** Of the button that leaves the page. A back arrow if undefined. */
  icon: string | undefined;
  onBack: () => void;
  footer: ReactNode;
  children: ReactNode;
}

/** The frame of both camera pages: the top bar and the instructions. */
export function CameraPage({ description, icon = R.IconName.ic_back, onBack, footer, children }: CameraPageProps) {
  const { Colors } = R;
  // The label follows the icon: the back arrow, also the default for an undefined icon, is read as
  // 'back', and another icon as 'close'.
  const leave = {
    view: () => <Icon name={icon} size={24} color={Colors.navBarIcon} />,
    action: onBack,
    label: R.I18n.t(icon === R.IconName.ic_back ? 'back' : 'btn_close'),
  };
  return (
    <Page title={R.I18n.t('capture_header')} topBar={{ leftButton: leave }} footer={footer}>
      <View style={[styles.description, { backgroundColor: Colors.memberCardCameraDescriptionBackground }]}>
        <AppText
          style={[styles.text, { color: Colors.memberCardCameraDescriptionText, fontFamily: R.Fonts.regular }]}
          text={description}
        />
      </View>
      {children}
    </Page>
  );
}

/**
 * A minimum height and not a fixed one, so longer instructions can make the band grow.
 */
const styles = StyleSheet.create({
  description: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 79,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  text: { fontSize: 12, textAlign: 'center' },
});
