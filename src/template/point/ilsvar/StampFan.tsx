/*
 * Draws a fan picture, the stamps that fanSlots picks for the current progress and, for longer
 * targets, a count. It returns a fragment, so the parent decides the direction in which these
 * parts are laid out. Through memo it is not drawn again by its parent while both numbers stay the
 * same.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { fanSlots } from './fanSlots';

/** The progress to the next rank as a row of stamps under a fan. */
export const StampFan = memo(function StampFan({ current = 0, maximum = 0 }: { current?: number; maximum?: number }) {
  // A target of 0 or less gives no slots, and then the fan is left out too.
  const slots = fanSlots(current, maximum);
  if (!slots.length) return null;
  const { DeviceRatio } = R.Dimens;
  const width = DeviceRatio({ small: 32, default: 36, large: 40 });
  const height = DeviceRatio({ small: 50, default: 57, large: 64 });
  // The 5 is the length of one row in fanSlots. With 7 of 10 the row holds places 5 to 9, two of
  // them marked, so only the text 7/10 tells the whole progress.
  return (
    <>
      <Picture source={R.Images.img_fan} resizeMode="contain" style={{ height, marginBottom: -15, width }} />
      {slots.map(({ position, isMarked }) => (
        <Picture
          key={position}
          source={isMarked ? R.Images.img_stamp_checked : R.Images.img_stamp}
          resizeMode="contain"
          style={{ height: width, width }}
        />
      ))}
      {maximum > 5 && (
        <View style={[styles.count, { borderColor: R.Colors.light_black }]}>
          <AppText
            adjustsFontSizeToFit
            numberOfLines={1}
            style={[styles.number, { color: R.Colors.light_black }]}
            text={`${current}/${maximum}`}
          />
        </View>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  count: { backgroundColor: 'white', borderWidth: 1, maxWidth: '100%', paddingHorizontal: 4 },
  number: { fontSize: 12 },
});
