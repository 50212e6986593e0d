/*
 * Draws a round, shadowed button whose whole face is a picture. One size serves both the press
 * area and the picture, so they cover each other exactly.
 */
import { StyleSheet } from 'react-native';

import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import { PressArea } from '#/uikit/buttons/PressArea';

interface CircleButtonProps {
  picture: PictureSource;
  size: number;
  label: string;
  testID: string;
  onPress: () => void;
}

/** A large round picture to press. */
export function CircleButton({ picture, size, label, testID, onPress }: CircleButtonProps) {
  const box = { height: size, width: size };
  return (
    <PressArea testID={testID} label={label} onPress={onPress} style={[styles.button, box]}>
      <Picture source={picture} resizeMode="contain" style={box} />
    </PressArea>
  );
}

/**
 * A radius of 50 gives a full circle up to a size of 100. The elevation makes the shadow on
 * Android, the shadow values make it on iOS.
 */
const styles = StyleSheet.create({
  button: {
    borderRadius: 50,
    elevation: 4,
    shadowColor: 'black',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.5,
    shadowRadius: 2,
  },
});
