import { type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface CardViewProps {
  /** Height above the page, which gives the size of the shadow. 0 means no shadow. */
  cardElevation?: number;
  cornerRadius?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A white card that lies a little above the page. */
export function CardView({ cardElevation = 2, cornerRadius = 2, style, children }: CardViewProps) {
  const boxShadow = cardElevation > 0 ? `0px ${cardElevation / 2}px ${cardElevation * 2}px #0000003D` : undefined;
  return <View style={[{ backgroundColor: '#FFFFFF', borderRadius: cornerRadius, boxShadow }, style]}>{children}</View>;
}
