import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

import type { TimeToRead, UseScreenReader } from './screenReader.types';

/** For the reader to finish, and for the member to find the text with their finger. */
const TIME_TO_LISTEN = 10_000;

export const useScreenReader: UseScreenReader = () => {
  const [isOn, setOn] = useState(false);
  useEffect(() => {
    AccessibilityInfo.isScreenReaderEnabled().then(setOn, () => undefined);
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', setOn);
    return () => subscription.remove();
  }, []);
  return isOn;
};

export const timeToRead: TimeToRead = async (usual) => {
  // Members can set this time on Android. iPhones return the usual one.
  const time = await AccessibilityInfo.getRecommendedTimeoutMillis(usual);
  return (await AccessibilityInfo.isScreenReaderEnabled()) ? Math.max(time, TIME_TO_LISTEN) : time;
};
