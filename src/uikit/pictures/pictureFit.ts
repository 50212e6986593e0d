export interface Size {
  width: number;
  height: number;
}

/**
 * Size and position of a picture before anybody zooms. Usually it is shown whole. A tall one (a receipt, a menu) fills
 * the width instead, and starts at its top if it is more than twice as tall as wide.
 */
export function pictureFit({ width, height }: Size, place: Size) {
  const whole = Math.min(place.width / width, place.height / height);
  const shown = { width: width * whole, height: height * whole };
  const isTall = height / width > place.height / place.width && width > place.width;
  const scale = isTall ? place.width / shown.width : 1;
  const hidden = Math.max(0, shown.height * scale - place.height);
  return { shown, scale, y: height > 2 * width ? hidden / 2 : 0 };
}

/** The smallest size at which a picture fills its whole frame. */
export function coverSize({ width, height }: Size, frame: Size): Size {
  const scale = Math.max(frame.width / width, frame.height / height);
  return { width: width * scale, height: height * scale };
}
