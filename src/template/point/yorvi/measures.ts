import { R } from '#/resource/registry';

type ByHeight = Record<'xsmall' | 'small' | 'normal' | 'large', number>;

function byHeight({ xsmall, small, normal, large }: ByHeight): number {
  const height = R.Dimens.ContentHeight;
  if (height <= 520) return xsmall;
  if (height < 592) return small;
  return height < 722 ? normal : large;
}

/** Room at the card's sides. */
export function sideInset(): number {
  const width = R.Dimens.MAX_WIDTH;
  if (width <= 320) return 8;
  return width < 400 ? 16 : 32;
}

/** The distance between most parts of the card. Some use a half or a quarter of it. */
export const spacing = () => byHeight({ xsmall: 8, small: 16, normal: 16, large: 32 });
export const visitRowHeight = () => byHeight({ xsmall: 44, small: 44, normal: 44, large: 48 });

/** The same on every phone, since tills need this size. The card scrolls if there is too little room. */
export const CODE_SIZE = 128;
