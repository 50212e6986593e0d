/*
 * Draws a full page that asks for a login: a background picture pinned to the bottom left, a
 * banner slider, then a centred block with message, optional icon and button. The layout takes two
 * arguments, the texts and the handlers, so it has to be called as a function; mounted as a JSX
 * element it would not get the handlers. It keeps no state, and takes its colours, sizes and
 * fallback texts from `R` on each call.
 */
import { StyleSheet, View } from 'react-native';

import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { type BannerItem, SliderView, type SliderProps } from '#/uikit/carousel/SliderView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface LoginPrompt {
  /** Banners above the message. */
  cms?: readonly BannerItem[];
  /**
   * Shown as given. Unlike the button texts, it has no fallback.
   */
  msg?: string;
  /**
   * Compared with `undefined` only, so an empty string still mounts the icon and adds the 20 units
   * of space under the message.
   */
  icon?: string;
  /**
   * If absent, the button is still drawn and a press does nothing.
   */
  onPress?: () => void;
  buttonText?: string;
  /** Empty for none. */
  subTitle?: string;
}

interface LoginPromptHandlers {
  openCms?: SliderProps['sliderOnClick'];
}

/** A whole page that asks the visitor to sign in. */
function Kellvo(prompt: LoginPrompt = {}, { openCms }: LoginPromptHandlers = {}) {
  // These defaults replace `undefined` but not `null`. The two button texts get theirs further
  // down through `??`, which covers both and keeps an empty string.
  const { cms = [], msg, icon, onPress, buttonText, subTitle } = prompt;
  const { Colors, Dimens } = R;
  return (
    <View style={styles.page}>
      <Picture
        source={R.Images.bg_home_view}
        resizeMode="stretch"
        style={[styles.background, { height: Dimens.ContentHeight, width: Dimens.MAX_WIDTH }]}
      />
      <SliderView data={cms} aspectRatio={0.5625} sliderOnClick={openCms} />
      <View style={styles.prompt}>
        <AppText
          style={[styles.message, { color: Colors.requireLoginText }, icon !== undefined && styles.aboveIcon]}
          text={msg}
        />
        {icon !== undefined && (
          <Icon name={icon} size={64} color={Colors.requireLoginLogo ?? Colors.pointViewButtonBackground} />
        )}
        <ColoredButton
          testID={R.IDs.requireLoginButton}
          title={buttonText ?? R.I18n.t('requireLoginBtn')}
          subTitle={subTitle ?? R.I18n.t('requireLoginBtnSub')}
          titleColor={Colors.requireLoginButtonText ?? Colors.pointViewButtonText}
          fontSize={17}
          boldStyle={{ fontFamily: R.Fonts.bold, fontSize: 17, lineHeight: 17 }}
          backgroundColor={Colors.requireLoginButton ?? Colors.pointViewButtonBackground}
          borderRadiusSize={Dimens.requireLoginButtonRadius}
          usingIndicator
          onClicked={() => onPress?.()}
          style={[styles.button, { height: Dimens.ButtonHeight, width: Dimens.MAX_WIDTH - 128 }]}
        />
      </View>
    </View>
  );
}

export const RequireLogin = {
  /** The edition's choice. Without one, the login gate draws its own prompt. */
  Template: {} as { Layout?: typeof Kellvo },
  Layout: { Kellvo },
};

const styles = StyleSheet.create({
  page: { backgroundColor: 'white', flex: 1, overflow: 'hidden' },
  background: { bottom: 0, left: 0, position: 'absolute' },
  prompt: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  message: { fontSize: 17, lineHeight: os.branch === 'android' ? 29 : 25, textAlign: 'center' },
  aboveIcon: { marginBottom: 20 },
  button: { marginTop: 20 },
});
