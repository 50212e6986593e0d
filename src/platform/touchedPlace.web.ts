import type { TouchedPlace } from './touchedPlace.types';

export const touchedPlace: TouchedPlace = (press) => {
  // A key gives the browser's own event.
  const { pointerType, pageX, pageY } = (press.nativeEvent ?? press) as unknown as PointerEvent;
  return pointerType === 'touch' ? { x: pageX, y: pageY } : undefined;
};
