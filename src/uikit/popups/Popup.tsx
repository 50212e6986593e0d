/*
 * Shows what a `PopupController` holds, and turns presses into calls on it. The controller is
 * registered with the handle module, so a call from elsewhere changes its state, and the
 * subscription renders this view again. `useModalMotion` then decides when the layer is mounted
 * and when its content takes touches. A web message becomes a card, and any other config an alert.
 */
import { type Ref, useImperativeHandle, useLayoutEffect, useSyncExternalStore } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';

import { Popup as operations, type PopupInstance, type PopupOption, registerPopup } from '#/core/handles/popup';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { os } from '#/platform/os';
import { useInsets } from '#/uikit/page/useInsets';

import { Layer, useHeldPopups } from './Layer';
import { PopupAlert } from './PopupAlert';
import { PopupMessageCard } from './PopupMessageCard';
import { PopupController } from './popupState';
import { useModalMotion } from './useModalMotion';

const EDGE = 64;

function PopupView({ ref }: { ref?: Ref<PopupInstance> }) {
  const controller = useLazyRef(() => new PopupController());
  useImperativeHandle(ref, () => controller, [controller]);
  // A layout effect runs before the passive effects of the same commit, so those can already show
  // a popup. The returned function is the cleanup on unmounting.
  useLayoutEffect(() => registerPopup(controller), [controller]);
  const { isOpen, id, config, loading } = useSyncExternalStore(controller.subscribe, controller.getState);
  const isHeld = useHeldPopups();
  // While popups are held, only the motion stays closed. The controller remains open, and its
  // current config fades in when the hold ends.
  const { ground, content, isMounted, isReady } = useModalMotion(isOpen && !isHeld);
  const insets = useInsets();

  // A config with its own `onBackPress` stays open unless that handler closes it.
  const pressBack = () => {
    if (config.onBackPress) config.onBackPress();
    else controller.hide();
  };
  // `startLoading` comes before `onPress`, because `onPress` may show the next popup at once, and
  // that one would otherwise be marked as loading. The other branch passes a callback even for an
  // option without `onPress`, so `_onDismiss` is not called for a pressed option.
  const pressOption = (option: PopupOption) => {
    if (option.showloading) {
      controller.startLoading();
      option.onPress?.();
    } else controller.hide(() => option.onPress?.());
  };

  if (!isMounted) return null;
  const isCard = config.type === 'web';
  // With a top inset of 47, the card gets 64 + 47 = 111 above it on iOS, and 64 elsewhere.
  const edges = os.branch === 'ios' ? insets : { top: 0, bottom: 0 };
  const place = { paddingTop: EDGE + edges.top, paddingBottom: EDGE + edges.bottom };
  return (
    <Layer visible label={isCard ? config.message.subject : config.title || config.message} onRequestClose={pressBack}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.ground, { opacity: ground }]} />
      <Pressable
        accessible={false}
        aria-hidden
        tabIndex={-1}
        onPress={() => config.backdropEnabled && controller.hide()}
        style={StyleSheet.absoluteFill}
      />
      <Animated.View
        style={[styles.content, isCard && place, isReady ? styles.ready : styles.waiting, { opacity: content }]}
      >
        {isCard ? (
          <PopupMessageCard key={id} config={config} onClose={() => controller.hide()} />
        ) : (
          <View style={styles.alert}>
            <PopupAlert key={id} config={config} loading={loading} onOption={pressOption} />
          </View>
        )}
      </Animated.View>
    </Layer>
  );
}

/** The app's modal dialog. It is mounted once, and any code can open it with `Popup.show`. */
export const Popup = Object.assign(PopupView, operations);

const styles = StyleSheet.create({
  ground: { backgroundColor: '#00000080' },
  content: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  // In browsers, "box-none" only works in a `StyleSheet`.
  ready: { pointerEvents: 'box-none' },
  waiting: { pointerEvents: 'none' },
  alert: { maxHeight: '100%', paddingVertical: 24, pointerEvents: 'box-none' },
});
