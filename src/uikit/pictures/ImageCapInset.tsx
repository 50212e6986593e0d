import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture, pictureSize } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import { useEffectEvent } from '#/platform/useEffectEvent';

interface ImageCapInsetProps {
  source: PictureSource;
  /** Widths at the edges that are not stretched, such as those of round corners. */
  capInsets?: { top?: number; left?: number; bottom?: number; right?: number };
  style?: StyleProp<ViewStyle>;
  /** Drawn over the picture. */
  children?: ReactNode;
}

interface Piece {
  /** Position and length in the view. */
  at: number;
  length: number;
  /** Position in the picture, and how much the piece is stretched. */
  from: number;
  scale: number;
}

/** Cuts one direction into three pieces, of which only the middle one is stretched. */
function cut(picture: number, place: number, start = 0, end = 0): Piece[] {
  const [middle, stretched] = [picture - start - end, place - start - end];
  return [
    { at: 0, length: start, from: 0, scale: 1 },
    { at: start, length: stretched, from: start, scale: stretched / middle },
    { at: place - end, length: end, from: picture - end, scale: 1 },
  ].filter(({ length, scale }) => length > 0 && Number.isFinite(scale));
}

/** A picture that stretches to any size but keeps its edges, for frames and speech bubbles. */
export function ImageCapInset({ source, capInsets = {}, style, children }: ImageCapInsetProps) {
  const [picture, setPicture] = useState({ width: 0, height: 0 });
  const [place, setPlace] = useState({ width: 0, height: 0 });
  const key = typeof source === 'object' ? source.uri : source;
  const measure = useEffectEvent(() => pictureSize(source));
  useEffect(() => {
    let isWanted = true;
    measure().then(
      (size) => isWanted && setPicture(size),
      () => undefined,
    );
    return () => {
      isWanted = false;
    };
  }, [key]);
  const { top, left, bottom, right } = capInsets;
  const columns = picture.width > 0 ? cut(picture.width, place.width, left, right) : [];
  const rows = picture.height > 0 ? cut(picture.height, place.height, top, bottom) : [];
  return (
    <View style={style} onLayout={({ nativeEvent: { layout } }) => setPlace(layout)}>
      {rows.flatMap((y) =>
        columns.map((x) => (
          <View
            key={`${x.at} ${y.at}`}
            style={[styles.piece, { height: y.length, left: x.at, top: y.at, width: x.length }]}
          >
            <Picture
              source={source}
              resizeMode="stretch"
              style={{
                height: picture.height * y.scale,
                left: -x.from * x.scale,
                position: 'absolute',
                top: -y.from * y.scale,
                width: picture.width * x.scale,
              }}
            />
          </View>
        )),
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ piece: { overflow: 'hidden', position: 'absolute' } });
