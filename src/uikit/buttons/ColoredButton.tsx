import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import { Badge } from '#/uikit/layout/Badge';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { PressArea } from './PressArea';
import { type CompletionCallback, usePressGuard } from './usePressGuard';

export interface ColoredButtonProps {
  /** "vertical" puts the icon above the title. */
  type?: 'horizontal' | 'vertical';
  title?: string;
  subTitle?: string;
  titleColor?: string;
  /** Font size of the title in a horizontal button. */
  fontSize?: number;
  /** Font size of the title in a vertical button. */
  verticalFontSize?: number;
  numberOfLines?: number;
  /** Font of the title. */
  boldStyle?: StyleProp<TextStyle>;
  titleStyle?: StyleProp<TextStyle>;
  subTitleStyle?: StyleProp<TextStyle>;
  /** Style of the view around title and subtitle. */
  wrapTextStyle?: StyleProp<ViewStyle>;
  /** Puts the subtitle below the title. */
  alignTitleVertical?: boolean;
  titleVerticalMarginTop?: number;
  /** Side margins of the title in a horizontal button, in place of the usual ones. */
  horizontalPadding?: number;
  icon?: string;
  /** Size of `icon` and `iconImage`. */
  iconSize?: number;
  iconColor?: string;
  iconStyle?: StyleProp<TextStyle>;
  iconImage?: ImageAsset;
  /** Shows a dot beside the icon. */
  showBadge?: boolean;
  backgroundColor?: string;
  borderRadiusSize?: number;
  hasShadow?: boolean;
  customShadow?: ViewStyle;
  paddingHorizontal?: number;
  /** By default the button is 44 high and as wide as its row allows. */
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** For what books, sends, orders or deletes: see `PressArea`. */
  isFinal?: boolean;
  /** Shows a spinner while a press is being handled. */
  usingIndicator?: boolean;
  /** Ignores further presses until `done` is called. By default it ignores them for 400 ms at most. */
  waitingComplete?: boolean;
  onClicked?: (done: CompletionCallback) => void;
  /** Extends the touch area by this length on each side. */
  hitSlop?: number;
  /** What screen readers say, in place of the texts. */
  label?: string;
  testID?: string;
  children?: ReactNode;
}

/** The app's button. While one press is being handled, it ignores others. */
export function ColoredButton(props: ColoredButtonProps) {
  const { titleColor, backgroundColor, borderRadiusSize = 4, hasShadow = false, customShadow } = props;
  const { paddingHorizontal = 0, disabled = false, usingIndicator = false, waitingComplete, onClicked } = props;
  const { loading, press } = usePressGuard(waitingComplete);
  const isBusy = loading && usingIndicator && !disabled;
  return (
    <PressArea
      testID={props.testID}
      label={props.label ?? ([props.title, props.subTitle].filter(Boolean).join(' ') || undefined)}
      disabled={disabled}
      isFinal={props.isFinal}
      aria-busy={isBusy}
      hitSlop={props.hitSlop}
      onPress={() => press((done) => onClicked?.(done))}
      style={[
        styles.button,
        hasShadow && [styles.shadow, customShadow],
        { backgroundColor, borderRadius: borderRadiusSize, paddingHorizontal },
        props.style,
      ]}
    >
      {isBusy ? <ActivityIndicator aria-hidden color={titleColor} /> : <Content {...props} />}
      {props.children}
    </PressArea>
  );
}

function Content(props: ColoredButtonProps) {
  const { type = 'horizontal', icon, iconSize, iconColor = 'white', iconStyle, iconImage, showBadge } = props;
  const hasGlyph = Icon.hasIcon(icon);
  const glyph = hasGlyph && <Icon name={icon} size={iconSize ?? 10} color={iconColor} style={iconStyle} />;
  return (
    <View style={type === 'vertical' ? styles.column : styles.row}>
      {showBadge && hasGlyph ? (
        <View style={type === 'horizontal' && styles.badgedGlyph}>
          {glyph}
          <Badge color={R.Colors.tabbarBagdeBg} style={{ left: iconSize ? iconSize / 2 : 10, top: 14 }} />
        </View>
      ) : (
        glyph
      )}
      {iconImage ? (
        <Picture source={iconImage} resizeMode="contain" style={{ width: iconSize, height: iconSize } as ImageStyle} />
      ) : null}
      <Texts {...props} type={type} hasGlyph={hasGlyph} />
    </View>
  );
}

/** Keeps the texts away from the icon, or from the button's edges if there is no icon. */
function marginsOf({ type, hasGlyph, titleVerticalMarginTop = 4, horizontalPadding }: TextsProps): TextStyle {
  if (type === 'vertical') return { marginTop: titleVerticalMarginTop < 0 ? 4 : titleVerticalMarginTop };
  if (horizontalPadding !== undefined) return { marginHorizontal: horizontalPadding };
  const margin = R.Dimens.isSmallWidth ? 4 : 8;
  return hasGlyph ? { marginLeft: margin } : { marginHorizontal: margin };
}

type TextsProps = ColoredButtonProps & { hasGlyph: boolean };

function Texts(props: TextsProps) {
  const { type, title, subTitle, titleColor: color, boldStyle, alignTitleVertical, numberOfLines = 1 } = props;
  if (!title && !subTitle) return null;
  const fontSize = type === 'vertical' ? (props.verticalFontSize ?? 8) : (props.fontSize ?? 16);
  const margins = marginsOf(props);
  // If the member has enlarged texts and the title no longer fits, it shrinks instead of being cut off.
  const fit = { numberOfLines, adjustsFontSizeToFit: true, minimumFontScale: 0.6 };
  if (!subTitle) {
    const style = [styles.text, { color, fontSize }, margins, boldStyle, props.titleStyle];
    const text = <AppText {...fit} style={style} text={title} />;
    // No needless view around the text: long lists hold many buttons, and each view costs time.
    return props.wrapTextStyle ? <View style={[styles.texts, props.wrapTextStyle]}>{text}</View> : text;
  }
  const gap = alignTitleVertical ? { marginBottom: os.branch === 'ios' ? 4 : -2 } : { paddingRight: 16 };
  return (
    <View style={[alignTitleVertical ? styles.stackedTexts : styles.texts, props.wrapTextStyle]}>
      <AppText {...fit} style={[styles.text, styles.title, { color }, gap, boldStyle, props.titleStyle]} text={title} />
      <AppText
        {...fit}
        style={[styles.text, styles.subTitle, { color }, margins, props.subTitleStyle]}
        text={subTitle}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Fills the width of a column. In a row, the buttons share the free width equally.
  button: { alignItems: 'center', flexShrink: 1, height: 44, justifyContent: 'center', width: '100%' },
  shadow: {
    elevation: 2,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.24,
    shadowRadius: 2,
  },
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center', maxWidth: '100%' },
  column: { alignItems: 'center', justifyContent: 'center', maxWidth: '100%' },
  texts: { alignItems: 'center', flexDirection: 'row', flexShrink: 1 },
  stackedTexts: { alignItems: 'center', flexShrink: 1, marginLeft: 8 },
  // Room for the badge, which sticks out towards the title.
  badgedGlyph: { marginRight: 6 },
  text: { flexShrink: 1, textAlign: 'center' },
  title: { fontSize: 16 },
  subTitle: { fontSize: 12 },
});
