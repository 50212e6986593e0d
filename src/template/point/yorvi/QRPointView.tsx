import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { CodeSquare, type CodeSquareProps } from '#/uikit/codes/CodeSquare';

import { CodeCaption } from './CodeCaption';

interface QRPointViewProps {
  /** The content of the code, and what is drawn below it. */
  optionQR?: { defaultValue?: string } & Pick<CodeSquareProps, 'renderContentQR'>;
  size: number;
  style?: StyleProp<ViewStyle>;
  contentQRStyle?: StyleProp<ViewStyle>;
  titleViewStyle?: StyleProp<ViewStyle>;
}

/** The member's code for the till, with a caption. */
export function QRPointView({ optionQR, size, style, contentQRStyle, titleViewStyle }: QRPointViewProps) {
  return (
    <View style={style}>
      <View style={[styles.content, contentQRStyle]}>
        <View style={titleViewStyle}>
          <CodeCaption />
        </View>
        <CodeSquare value={optionQR?.defaultValue} size={size} renderContentQR={optionQR?.renderContentQR} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ content: { alignItems: 'center' } });
