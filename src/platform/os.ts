/*
 * Describes the phone's system once, at import; whatever is not iOS counts as Android.
 */
import { Platform } from 'react-native';

import type { OperatingSystem } from './os.types';

const name = Platform.OS === 'ios' ? 'ios' : 'android';

export const os: OperatingSystem = { name, branch: name, version: String(Platform.Version) };
