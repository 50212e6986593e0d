import { R } from '#/resource/registry';

/** The holes between the content of a large ticket and its button. */
export const perforation = () =>
  R.Layout.couponItemType === 'gorvent'
    ? { borderRadius: 0, cutCircleBorderRadius: 4, markCircleRadius: 1, dash: 2.5 }
    : { cutCircleBorderRadius: 8, markCircleRadius: 4, dash: 8 };
