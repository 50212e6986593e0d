/*
 * Draws the frame that the pickers share, in a Layer with a dimmed ground. useModalMotion turns
 * `visible` into two opacities and two flags, which decide whether anything is rendered and
 * whether the panel takes touches. The modal never closes itself: it calls onCancel or onSet, and
 * the owner has to change `visible`.
 */
import type { ReactNode } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';

import { repeatsLabel } from '#/platform/dialog';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { useInsets } from '#/uikit/page/useInsets';
import { Layer } from '#/uikit/popups/Layer';
import { useModalMotion } from '#/uikit/popups/useModalMotion';
import { AppText } from '#/uikit/text/AppText';

interface PickerModalProps {
  visible?: boolean;
  title?: string;
  /** Called for the cancel button, a touch beside the panel, and the phone's back button. */
  onCancel: () => void;
  /** Without it, there is no button to confirm the choice. */
  onSet?: () => void;
  /** Space above and below the panel. Content that does not fit between them scrolls. */
  edge?: number;
  /** Without content there is no panel, only the dimmed background. */
  children?: ReactNode;
}

/** The panel of every picker: a title, the choices, and the buttons below them. */
export function PickerModal(props: PickerModalProps) {
  const { visible = false, title, onCancel, onSet, edge = 0, children } = props;
  const { ground, content, isMounted, isReady } = useModalMotion(visible);
  const insets = useInsets();
  // This return must stay below the hooks, which have to run in the same order on each render.
  // From here on isMounted decides what is drawn, so the Layer gets a constant `visible`.
  if (!isMounted) return null;
  // Later siblings lie on top: ground, then the Pressable that cancels, then the content. The
  // content fills the screen, so `box-none` is needed to let touches beside the panel reach the
  // Pressable. Until isReady, `none` lets every touch through, so even one on the panel cancels.
  // With an edge of 72 and a top inset of 47, the panel stays at least 119 below the top.
  return (
    <Layer visible label={title} onRequestClose={onCancel}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.ground, { opacity: ground }]} />
      <Pressable accessible={false} aria-hidden tabIndex={-1} onPress={onCancel} style={StyleSheet.absoluteFill} />
      <Animated.View
        style={[
          styles.content,
          isReady ? styles.ready : styles.waiting,
          { paddingTop: edge + insets.top, paddingBottom: edge + insets.bottom, opacity: content },
        ]}
      >
        {children !== undefined && (
          <View style={[styles.panel, { width: R.Dimens.MARGIN_POPUP }]}>
            <AppText
              {...repeatsLabel}
              role="heading"
              aria-level={1}
              style={[styles.title, { color: R.Colors.popupTitle, fontFamily: R.Fonts.bold }]}
              text={title}
            />
            {children}
            <View style={styles.buttons}>
              <Button
                title={R.I18n.t('btn_cancel')}
                color={R.Colors.popupButtonCancel}
                testID={R.IDs.cancelButton}
                onPress={onCancel}
              />
              {onSet && (
                <Button
                  title={R.I18n.t('btn_set')}
                  color={R.Colors.popupButton}
                  testID={R.IDs.setButton}
                  onPress={onSet}
                />
              )}
            </View>
          </View>
        )}
      </Animated.View>
    </Layer>
  );
}

interface ButtonProps {
  title: string;
  color: string;
  testID: string;
  onPress: () => void;
}

/**
 * Has flex 1, so cancel and set share the width equally, and cancel alone fills it.
 */
function Button({ title, color, testID, onPress }: ButtonProps) {
  return (
    <PressArea testID={testID} label={title} onPress={onPress} style={styles.button}>
      <AppText style={[styles.buttonText, { color, fontFamily: R.Fonts.bold }]} text={title} />
    </PressArea>
  );
}

/**
 * The panel's maxHeight counts inside the padding, so it ends at the edges and insets. It clips
 * and does not scroll by itself: tall children have to shrink and scroll, or they push the buttons
 * out of sight. The clipping also rounds the lower corners of the white button row.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: '#00000080' },
  content: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  ready: { pointerEvents: 'box-none' },
  waiting: { pointerEvents: 'none' },
  panel: { backgroundColor: 'rgb(245,245,245)', borderRadius: 16, maxHeight: '100%', overflow: 'hidden' },
  title: { fontSize: 16, marginHorizontal: 16, marginVertical: 32, textAlign: 'center' },
  buttons: { backgroundColor: 'white', flexDirection: 'row' },
  button: { alignItems: 'center', flex: 1, justifyContent: 'center', minHeight: 48, padding: 8 },
  buttonText: { fontSize: 16, textAlign: 'center' },
});
