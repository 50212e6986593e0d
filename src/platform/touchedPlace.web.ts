import type { TouchedPlace } from './touchedPlace.types';

export const touchedPlace: TouchedPlace = (press) => {
  // For a press by keyboard, this is the browser's event itself.
  const { pointerType, pageX, pageY } = (press.nativeEvent ?? press) as unknown as PointerEvent;
  return pointerType === 'touch' ? { x: pageX, y: pageY } : undefined;
};
