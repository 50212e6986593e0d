/*
 * Registers a font file with Expo under its family name.
 */
import { loadAsync } from 'expo-font';

import { type AddFont } from './fonts.types';

export const addFont: AddFont = ({ family, file }) => loadAsync({ [family]: file });
