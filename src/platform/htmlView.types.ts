import type { StyleProp, ViewStyle } from 'react-native';

/**
 * Draws HTML from outside in a frame of its own: it reaches no storage, token or function of the app,
 * and none of its scripts run. Its links are handed over instead of followed.
 */
export interface HtmlViewProps {
  html: string;
  /** Finite height of the content, each time it changes. */
  onHeight?: (height: number) => void;
  onLink?: (url: string) => void;
  scrollEnabled?: boolean;
  /** Makes links of telephone numbers and addresses in the text, where the phone can (iOS). */
  detectsData?: boolean;
  /** How much larger than written its letters are, as the member has set the phone. Browsers have their own zoom. */
  textScale?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
