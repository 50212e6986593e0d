import { type ReactNode, useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import { usePictureAddress } from '#/platform/pictureAddress';
import { R } from '#/resource/registry';
import { moveTo } from '#/uikit/motion/motion';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';
import { wholeLine } from '#/uikit/text/wholeLine';

/** Lets a new stamp drop onto the card. */
function Landing({ delay, children }: { delay: number; children: ReactNode }) {
  const progress = useLazyRef(() => new Animated.Value(0));
  useEffect(() => {
    const landing = Animated.sequence([Animated.delay(delay), moveTo(progress, 1, { duration: 500 })]);
    landing.start();
    return () => landing.stop();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- it lands once
  }, [progress]);
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [4, 1] });
  return <Animated.View style={{ opacity: progress, transform: [{ scale }] }}>{children}</Animated.View>;
}

function StampIcon({ size, picture }: { size: number; picture?: PictureSource }) {
  const [source, onError] = usePictureAddress(picture);
  if (!source) return <Icon name={R.IconName.ic_stamp} size={size} color={R.Colors.stampColor} />;
  return <Picture source={source} resizeMode="contain" onError={onError} style={{ width: size, height: size }} />;
}

interface StampProps {
  /** Side of the cell. */
  cell: number;
  size: number;
  date: string;
  dateFontSize: number;
  picture?: PictureSource;
  /** For a new stamp: the delay before it drops onto the card, in milliseconds. */
  landsAfter?: number;
}

/** A stamp with its date below, in the middle of a cell. */
export function Stamp({ cell, size, date, dateFontSize, picture, landsAfter }: StampProps) {
  const datePaddingTop = R.Layout.stampLayout?.datePaddingTop ?? 0;
  const space = Math.floor((cell - size - datePaddingTop - dateFontSize) / 2);
  const icon = <StampIcon size={size} picture={picture} />;
  return (
    <View style={[styles.stamp, space < 0 ? { marginTop: space } : { padding: space }]}>
      {landsAfter === undefined ? icon : <Landing delay={landsAfter}>{icon}</Landing>}
      <View style={[styles.date, { height: dateFontSize, marginTop: datePaddingTop }]}>
        <AppText
          maxFontSizeMultiplier={1}
          style={[wholeLine(dateFontSize), { color: R.Colors.stampDate, fontSize: dateFontSize }]}
          text={date}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  stamp: { alignItems: 'center' },
  // Centres the line of text, which is higher than its letters.
  date: { alignItems: 'center', justifyContent: 'center' },
});
