import type { TextStyle } from 'react-native';

/** To be laid over another style: a colour that the edition has not set leaves the one below. */
export const inColor = (color: string | undefined): TextStyle => (color ? { color } : {});
