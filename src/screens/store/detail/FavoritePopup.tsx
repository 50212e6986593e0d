/*
 * Fills one ModalBox with either the confirmation of a new favourite or the question before a
 * removal. The owner controls it through `kind` and hears the answer through the two callbacks;
 * the popup does not close itself.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { AnimationView } from '#/platform/animation';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';

import { ModalBox } from './ModalBox';
import type { FavoritePopupKind } from './useFavorite';

interface FavoritePopupProps {
  /** Undefined while the popup is closed. */
  kind: FavoritePopupKind | undefined;
  onRemove: () => void;
  /**
   * Reached only from a removal. The confirmation passes ModalBox no close handler, so it stays
   * until the owner clears `kind`.
   */
  onClose: () => void;
}

/** Confirms a new favourite store, or asks before one is removed. */
export function FavoritePopup({ kind, onRemove, onClose }: FavoritePopupProps) {
  // The popup keeps its content while it fades out.
  const last = useRef(kind);
  // Written during render, so a new kind shows at once. When 'removal' turns to undefined, `last`
  // keeps 'removal': the question and its buttons stay while `visible` is already false.
  if (kind) last.current = kind;
  const isRemoval = last.current === 'removal';
  const { favoriteColor } = R.Colors;
  const animation = isRemoval ? R.Animation.anim_unfavorite : R.Animation.anim_favorite;
  return (
    <ModalBox
      visible={kind !== undefined}
      title={R.I18n.t(isRemoval ? 'remove_store_question' : 'add_store_title')}
      titleColor={favoriteColor}
      onRequestClose={isRemoval ? onClose : undefined}
    >
      {animation && <AnimationView source={animation} autoPlay loop style={styles.animation} />}
      {isRemoval && (
        <View style={styles.buttons}>
          <ColoredButton
            title={R.I18n.t('cancel_unfavorite')}
            titleColor="white"
            backgroundColor={favoriteColor}
            onClicked={onClose}
          />
          <ColoredButton
            isFinal
            title={R.I18n.t('agree_unfavorite')}
            titleColor={favoriteColor}
            backgroundColor="white"
            onClicked={onRemove}
            style={[styles.outlined, { borderColor: favoriteColor }]}
          />
        </View>
      )}
    </ModalBox>
  );
}

const styles = StyleSheet.create({
  animation: { alignSelf: 'center', height: 120, width: 120 },
  buttons: { flexDirection: 'row', gap: 16 },
  outlined: { borderWidth: 1 },
});
