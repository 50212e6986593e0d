import { AccessibilityInfo } from 'react-native';

import type { TouchedPlace } from './touchedPlace.types';

let hasReader = false;
const take = (isOn: boolean) => {
  hasReader = isOn;
};
AccessibilityInfo.addEventListener('screenReaderChanged', take);
AccessibilityInfo.isScreenReaderEnabled().then(take, () => undefined);

/** The reader of iPhones touches the middle of what it has read. */
export const touchedPlace: TouchedPlace = ({ nativeEvent: { pageX, pageY } }) =>
  hasReader ? undefined : { x: pageX, y: pageY };
