import type { ViewStyle } from 'react-native';

/**
 * Keeps a line of text whole in a box that is only as high as its letters: phones would cut the text there, or shrink
 * it, where browsers let it stand out. It is for the text, or for the row around one that shrinks to fit.
 */
export const wholeLine = (fontSize = 14): ViewStyle | undefined => ({ minHeight: 1.5 * fontSize });
