import type { TextStyle } from 'react-native';

/** Goes on top of another style. If the edition has not set this colour, the other style's colour stays. */
export const inColor = (color: string | undefined): TextStyle => (color ? { color } : {});
