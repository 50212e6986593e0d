import type { StyleProp, ViewStyle } from 'react-native';

/**
 * Draws HTML from outside in its own frame. It cannot reach the app's storage, tokens or functions, and none of its
 * scripts run. Tapped links go to `onLink` and do not open by themselves.
 */
export interface HtmlViewProps {
  html: string;
  /** Gets the height of the content each time it changes. */
  onHeight?: (height: number) => void;
  onLink?: (url: string) => void;
  scrollEnabled?: boolean;
  /** Turns telephone numbers and addresses in the text into links (iOS only). */
  detectsData?: boolean;
  /** Enlarges the text by this factor, as the member has set it on the phone. Browsers have their own zoom. */
  textScale?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
