/*
 * Draws a titled box over a darkened page, with the opacity of both taken from useModalMotion. The
 * layers are stacked in order: the dark ground, a press target of full size, and the box on top.
 * The box can outlast `visible`, so callers should keep its content until it has faded out.
 */
import type { ReactNode } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';

import { repeatsLabel } from '#/platform/dialog';
import { R } from '#/resource/registry';
import { Layer } from '#/uikit/popups/Layer';
import { useModalMotion } from '#/uikit/popups/useModalMotion';
import { AppText } from '#/uikit/text/AppText';

interface ModalBoxProps {
  visible: boolean;
  title: string;
  titleColor?: string;
  onRequestClose?: () => void;
  /** A press on the darkened page around the box. */
  onPressOutside?: () => void;
  children?: ReactNode;
}

/** A titled box in the middle of the darkened page. */
export function ModalBox({ visible, title, titleColor, onRequestClose, onPressOutside, children }: ModalBoxProps) {
  const { ground, content, isMounted, isReady } = useModalMotion(visible);
  // Tests isMounted rather than `visible`, because leaving as soon as `visible` turns false would
  // cut off the fade.
  if (!isMounted) return null;
  return (
    <Layer visible label={title} onRequestClose={onRequestClose}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.ground, { opacity: ground }]} />
      <Pressable
        accessible={false}
        aria-hidden
        tabIndex={-1}
        onPress={onPressOutside}
        style={StyleSheet.absoluteFill}
      />
      <Animated.View
        style={[
          styles.place,
          isReady ? styles.ready : styles.waiting,
          { opacity: content, paddingHorizontal: R.Dimens.MARGIN_LARGE },
        ]}
      >
        <View style={styles.box}>
          <AppText
            {...repeatsLabel}
            role="heading"
            aria-level={1}
            style={[styles.title, { color: titleColor, fontFamily: R.Fonts.bold }]}
            text={title}
          />
          {children}
        </View>
      </Animated.View>
    </Layer>
  );
}

/**
 * `place` fills the layer above the press target. With 'box-none' it lets presses beside the box
 * through to that target, while the box still takes its own; with 'none' the box takes no presses
 * until the motion is ready.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: '#00000080' },
  place: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  ready: { pointerEvents: 'box-none' },
  waiting: { pointerEvents: 'none' },
  box: {
    alignItems: 'stretch',
    backgroundColor: 'white',
    borderRadius: 8,
    gap: 24,
    maxWidth: 480,
    paddingHorizontal: 16,
    paddingVertical: 24,
    width: '100%',
  },
  title: { fontSize: 18, lineHeight: 26, textAlign: 'center' },
});
