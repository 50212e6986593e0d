/*
 * Shows the photo in a square where it can be moved and zoomed under the chosen frame. That square
 * is the view behind the composition ref, so what it shows is what the host draws into a file. The
 * page also tells the host when it gains or loses focus, and the host swaps the buttons below
 * accordingly.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import { ImagePanZoom } from '#/uikit/pictures/ImagePanZoom';

import { FrameLayer } from './FrameLayer';
import type { FramesHost } from './framesHost';

interface Props extends StackScreenProps<Routes, 'Studio'> {
  screenProps: FramesHost;
}

/** The photo under its frame. The member moves and zooms it into place. */
export function StudioView({ navigation, screenProps }: Props) {
  const { photo, frame, composition, onStudio } = screenProps;
  // Both listeners are removed on unmount, or if the navigation or the callback changes, so no old
  // callback is called.
  useEffect(() => {
    const stops = [
      navigation.addListener('focus', () => onStudio(true)),
      navigation.addListener('blur', () => onStudio(false)),
    ];
    return () => stops.forEach((stop) => stop());
  }, [navigation, onStudio]);
  const size = R.Dimens.CameraViewSize;
  // The view must not be collapsed, because the ref needs a real native view to draw from. Without
  // a photo there is only the black square and the frame.
  return (
    <Page title={R.I18n.t('select_frame')} backgroundColor="black">
      <View style={styles.middle}>
        <View ref={composition} collapsable={false} style={[styles.composition, { height: size, width: size }]}>
          {photo !== '' && <ImagePanZoom uri={photo} cropWidth={size} cropHeight={size} />}
          <FrameLayer frame={frame} />
        </View>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  composition: { backgroundColor: 'black', overflow: 'hidden' },
});
