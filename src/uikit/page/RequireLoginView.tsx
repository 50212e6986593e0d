import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { valueAtPath } from '#/core/utils/lookup';
import { os } from '#/platform/os';
import { isOwnPicture, Picture } from '#/platform/picture';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { CardView } from '#/uikit/layout/CardView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

const SIDE_SPACE = 64;
const ICON_SIZE = 64;
/** The given heights include room for a shadow, which a plain view on Android does not have. */
const SHADOW_SPACE = 16;

export interface RequireLoginViewProps {
  msg?: string;
  /** Key of a text that replaces `msg`, unless the text is empty. */
  keyMessage?: LocaleKey;
  /** Name of an icon, or path of a picture in `R.Images`. */
  icon?: string;
  onPress?: () => void;
  /** Width of the whole prompt. The card is narrower. */
  containerWidth?: number;
  containerHeight?: number;
  /** Style of the view that centres the card. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Style of the outermost view. */
  wraperStyle?: StyleProp<ViewStyle>;
  /** Shown behind the card. */
  backgroundView?: ReactNode;
  buttonText?: string;
  /** Subtitle of the button. An empty text removes it. */
  subTitle?: string;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextColor?: string;
  iconColor?: string;
  textColor?: string;
  shadow?: boolean;
  /** Shows a band across the view in place of the card. */
  transparency?: boolean;
  type?: 'default' | 'without_box' | 'transparent_background' | 'home_color';
}

/** Asks a visitor to register or to sign in. */
export function RequireLoginView(props: RequireLoginViewProps) {
  const { msg, keyMessage, icon, containerWidth = R.Dimens.MAX_WIDTH, containerHeight, transparency = false } = props;
  const { type = 'default', shadow = true, textColor = R.Colors.requireLoginText } = props;
  const hasBox = type !== 'without_box';
  const isRaised = shadow && !transparency && hasBox;
  const ground = groundOf(type);
  const band = transparency && { backgroundColor: R.Colors.requireLoginTransparencyBackground };
  const width = containerWidth - SIDE_SPACE;
  const plainSpace = !isRaised && os.branch === 'android' ? SHADOW_SPACE : 0;
  // Only a minimum, because large texts may need more height.
  const minHeight = containerHeight === undefined || transparency ? undefined : containerHeight + plainSpace;
  const content = (
    <>
      <AppText
        style={[styles.message, { color: textColor }, icon !== undefined && styles.aboveIcon]}
        text={(keyMessage && R.I18n.t(keyMessage)) || msg}
      />
      <PromptIcon icon={icon} color={props.iconColor} />
      <SignInButton {...props} cardWidth={width} />
    </>
  );
  const card = [styles.card, hasBox && styles.box, { width, minHeight }];
  return (
    <View style={[styles.fill, ground, props.wraperStyle]}>
      <View style={[styles.fill, styles.centre, props.containerStyle, ground, band]}>
        {props.backgroundView}
        {isRaised ? (
          <CardView cardElevation={2} cornerRadius={8} style={[card, { backgroundColor: R.Colors.white }]}>
            {content}
          </CardView>
        ) : (
          <View style={card}>{content}</View>
        )}
      </View>
    </View>
  );
}

function groundOf(type: RequireLoginViewProps['type']): ViewStyle | undefined {
  if (type === 'home_color') return { backgroundColor: R.Colors.homeViewBackground };
  return type === 'default' ? undefined : { backgroundColor: 'transparent' };
}

function PromptIcon({ icon, color }: { icon?: string; color?: string }) {
  const tint = color ?? R.Colors.requireLoginLogo ?? R.Colors.pointViewButtonBackground;
  if (Icon.hasIcon(icon)) return <Icon name={icon} size={ICON_SIZE} color={tint} />;
  const picture = icon === undefined ? undefined : valueAtPath(R.Images, icon);
  return isOwnPicture(picture) ? <Picture source={picture} resizeMode="contain" style={styles.picture} /> : null;
}

function SignInButton(props: RequireLoginViewProps & { cardWidth: number }) {
  const { type, transparency, cardWidth, onPress, buttonStyle } = props;
  const isStacked = R.Layout.useVerticalAlignRequiredLoginButton;
  const isWide = transparency || (type === 'without_box' && R.Dimens.isSmallWidth);
  const { ButtonHeight, requireLoginButtonRadius } = R.Dimens;
  return (
    <ColoredButton
      testID={R.IDs.requireLoginButton}
      title={props.buttonText ?? R.I18n.t('requireLoginBtn')}
      subTitle={props.subTitle ?? R.I18n.t('requireLoginBtnSub')}
      titleColor={props.buttonTextColor ?? R.Colors.requireLoginButtonText ?? R.Colors.pointViewButtonText}
      backgroundColor={R.Colors.requireLoginButton ?? R.Colors.pointViewButtonBackground}
      fontSize={17}
      titleStyle={[{ fontFamily: R.Fonts.bold }, !isStacked && styles.title]}
      subTitleStyle={!isStacked && styles.subTitle}
      wrapTextStyle={!isStacked && styles.phrase}
      alignTitleVertical={isStacked}
      borderRadiusSize={requireLoginButtonRadius}
      usingIndicator
      onClicked={() => onPress?.()}
      style={[
        styles.button,
        {
          minHeight: isStacked ? Math.max(56, ButtonHeight) : ButtonHeight,
          minWidth: isWide ? cardWidth : cardWidth - SIDE_SPACE,
        },
        buttonStyle,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  centre: { alignItems: 'center', justifyContent: 'center' },
  card: { alignItems: 'center', justifyContent: 'center' },
  box: { borderRadius: 8, paddingVertical: 20 },
  message: {
    fontSize: 17,
    lineHeight: os.branch === 'ios' ? 25 : 29,
    paddingHorizontal: 8,
    textAlign: 'center',
  },
  aboveIcon: { marginBottom: 20 },
  picture: { height: ICON_SIZE, width: ICON_SIZE },
  button: { flexShrink: 0, height: 'auto', marginTop: 20, maxWidth: '100%', padding: 4, width: 'auto' },
  // Title and subtitle read as one phrase. With large texts, it may break into two lines.
  title: { paddingRight: 2 },
  subTitle: { marginHorizontal: 0 },
  phrase: { alignItems: 'baseline', flexWrap: 'wrap', justifyContent: 'center' },
});
