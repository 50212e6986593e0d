import type { ViewStyle } from 'react-native';

/**
 * Style for a text whose box would only be as high as its letters. Phones would cut off or shrink such a text, while
 * browsers let it overflow. If the text shrinks to fit, set the style on the row around it.
 */
export const wholeLine = (fontSize = 14): ViewStyle | undefined => ({ minHeight: 1.5 * fontSize });
