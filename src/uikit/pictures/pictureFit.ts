export interface Size {
  width: number;
  height: number;
}

/**
 * How a picture lies in its place before anyone zooms: whole, but one much taller than the place (a receipt, a menu)
 * fills the width instead, and one more than twice as tall as wide begins at its top.
 */
export function pictureFit({ width, height }: Size, place: Size) {
  const whole = Math.min(place.width / width, place.height / height);
  const shown = { width: width * whole, height: height * whole };
  const isTall = height / width > place.height / place.width && width > place.width;
  const scale = isTall ? place.width / shown.width : 1;
  const hidden = Math.max(0, shown.height * scale - place.height);
  return { shown, scale, y: height > 2 * width ? hidden / 2 : 0 };
}

/** The size at which a picture leaves no part of its frame empty. */
export function coverSize({ width, height }: Size, frame: Size): Size {
  const scale = Math.max(frame.width / width, frame.height / height);
  return { width: width * scale, height: height * scale };
}
