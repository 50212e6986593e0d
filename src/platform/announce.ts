/*
 * Hands the text to the phone's screen reader, queued if it can wait and with high priority
 * otherwise.
 */
import { AccessibilityInfo } from 'react-native';

import type { Announce } from './announce.types';

export const announce: Announce = (text, canWait = false) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, canWait ? { queue: true } : { priority: 'high' });
