import type { StyleProp, ViewStyle } from 'react-native';

export interface QrCodeProps {
  value: string;
  size: number;
  color?: string;
  backgroundColor?: string;
  /** How much of the code may be covered and still be readable, from "L" (least) to "H" (most). */
  errorCorrection?: 'L' | 'M' | 'Q' | 'H';
  style?: StyleProp<ViewStyle>;
  label?: string;
}
export interface BarcodeProps {
  value: string;
  width: number;
  height: number;
  color?: string;
  backgroundColor?: string;
  /** Called for a text that CODE128 cannot hold. Nothing is drawn then. */
  onError?: (error: Error) => void;
  style?: StyleProp<ViewStyle>;
  label?: string;
}
