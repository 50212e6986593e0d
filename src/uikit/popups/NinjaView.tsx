import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, StyleSheet, type ViewProps } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Timer } from '#/core/timer';
import { isIphoneX } from '#/core/utils/device';
import { announce } from '#/platform/announce';
import { os } from '#/platform/os';
import { timeToRead } from '#/platform/screenReader';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { moveTo } from '#/uikit/motion/motion';
import { useBottomInset } from '#/uikit/page/useInsets';
import { AppText } from '#/uikit/text/AppText';

const SLIDE = { duration: 600 };
const VISIBLE_FOR = 2000;
/** Time for the banner to leave before the button's action starts. */
const BUTTON_DELAY = 1000;

export interface NinjaViewHandle {
  /**
   * Does nothing without a text, or while the banner is already shown. Without `autoHide` the banner stays until it is
   * dismissed.
   */
  summon(autoHide: boolean, title: string, backgroundColor?: string): void;
  dismiss(): void;
}

export interface NinjaViewProps extends Pick<ViewProps, 'onLayout'> {
  ref?: Ref<NinjaViewHandle>;
  title?: string;
  backgroundColor?: string;
  rightButtonTitle?: string;
  /** If set, the banner has a button. */
  onRightButtonPress?: () => void;
}

/** A banner that slides up from the bottom edge with a short text. */
export function NinjaView(props: NinjaViewProps) {
  const { ref, title = '', backgroundColor = 'red', rightButtonTitle, onRightButtonPress } = props;
  const [banner, setBanner] = useState({ isShowing: false, autoHide: true, title, backgroundColor });
  const [visibleFor, setVisibleFor] = useState(VISIBLE_FOR);
  const visibility = useLazyRef(() => new Animated.Value(0));
  const minHeight = isIphoneX() ? 80 : 56;
  // Ahead of the state, because calls can follow each other before the next render. It also owns the timers.
  const latest = useRef({ isShowing: false }).current;
  const bottom = useBottomInset();

  const summon: NinjaViewHandle['summon'] = (autoHide, newTitle, color = backgroundColor) => {
    if (newTitle === '' || latest.isShowing) return;
    latest.isShowing = true;
    setBanner({ isShowing: true, autoHide, title: newTitle, backgroundColor: color });
    moveTo(visibility, 1, SLIDE).start();
    announce(newTitle);
    void timeToRead(VISIBLE_FOR).then((time) => time !== visibleFor && setVisibleFor(time));
  };
  const dismiss = () => {
    latest.isShowing = false;
    Timer.clearTimeout(latest);
    setBanner((current) => ({ ...current, isShowing: false }));
    moveTo(visibility, 0, SLIDE).start();
  };
  useImperativeHandle(ref, () => ({ summon, dismiss }));

  // After every render, so that the banner stays while the screen still changes.
  useEffect(() => {
    if (banner.isShowing && banner.autoHide) Timer.setTimeout(latest, 'delayMainState', dismiss, visibleFor);
  });
  useEffect(
    () => () => {
      Timer.clearTimeout(latest);
      visibility.stopAnimation();
    },
    [latest, visibility],
  );

  const translateY = visibility.interpolate({ inputRange: [0, 1], outputRange: [minHeight, 0] });
  return (
    <Animated.View
      role="alert"
      // `summon` announces the text.
      aria-live="off"
      aria-hidden={!banner.isShowing}
      onLayout={props.onLayout}
      style={[
        styles.banner,
        {
          minHeight,
          // On iPhones with a notch, `minHeight` already leaves room for the home indicator.
          paddingBottom: 8 + (os.branch === 'android' ? bottom : 0),
          backgroundColor: banner.backgroundColor,
          opacity: visibility,
          pointerEvents: banner.isShowing ? 'auto' : 'none',
          transform: [{ translateY }],
        },
      ]}
    >
      <AppText
        balanced
        numberOfLines={2}
        style={[styles.text, { color: R.Colors.bottomAlertText }]}
        text={banner.title}
      />
      {onRightButtonPress && (
        <PressArea
          hitSlop={12}
          disabled={!banner.isShowing}
          label={rightButtonTitle || R.I18n.t('btn_close')}
          onPress={() => {
            dismiss();
            setTimeout(onRightButtonPress, BUTTON_DELAY);
          }}
          style={styles.button}
        >
          <AppText style={[styles.buttonText, { fontFamily: R.Fonts.bold }]} text={rightButtonTitle} />
        </PressArea>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    bottom: 0,
    elevation: 10,
    flexDirection: 'row',
    gap: 16,
    left: 0,
    paddingHorizontal: 16,
    paddingTop: 8,
    position: 'absolute',
    right: 0,
    zIndex: 1000,
  },
  text: { flex: 1, fontSize: 14 },
  button: { justifyContent: 'center', minHeight: 24, minWidth: 24 },
  buttonText: { color: 'white', fontSize: 14 },
});
