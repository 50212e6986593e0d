/*
 * Supplies the text shadows and the title colour for member cards, reading switches and colours
 * from R at call time.
 */
import type { TextStyle } from 'react-native';

import { R } from '#/resource/registry';
import type { ProductRecord } from '#/store/slices/subscription';

const shadow = (textShadowColor: string): TextStyle => ({
  textShadowColor,
  textShadowOffset: { width: 0, height: 0 },
  textShadowRadius: 8,
});
const light = shadow('#ffffff80');

/** Shadows that keep texts readable on a photo. */
export const dateShadow = shadow('#00000080');
/**
 * Either switch is enough; with both off the result is falsy, which React Native skips in a style
 * list.
 */
export const shadowOfDates = () =>
  (R.Layout.useMemberCardTextShadow || R.Layout.useMemberCardDateTextShadow) && dateShadow;
export const titleShadow = () => R.Layout.useMemberCardTextShadow && light;

export function titleColor({ color }: ProductRecord, isUsing: boolean): string {
  const { memberCardActive, memberCardUnactive, memberCardDefault } = R.Colors;
  // The product's own colour wins whether or not the card is in use.
  return color ?? (isUsing ? memberCardActive : (memberCardUnactive ?? memberCardDefault));
}
