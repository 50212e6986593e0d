/*
 * Draws a centred card on a dark ground, with scrolling content and a close button. The caller
 * owns the visible flag: a close request calls onClose, and the card stays until the caller
 * changes the flag.
 */
import type { ReactNode } from 'react';
import { Animated, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { CloseDisc } from '#/uikit/buttons/CloseDisc';
import { Layer } from '#/uikit/popups/Layer';
import { useModalMotion } from '#/uikit/popups/useModalMotion';

interface TipCardProps {
  visible: boolean;
  label: string;
  /**
   * Called by the close button and by the layer's own close request.
   */
  onClose: () => void;
  width: number;
  /** Opacity of the black behind the card. */
  shade: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card over the page. A touch beside it does not close it. */
export function TipCard({ visible, label, onClose, width, shade, style, children }: TipCardProps) {
  // The layer follows isMounted, not visible. The opacity in ground applies to the shade and the
  // card together, because the card is its child.
  const { ground, isMounted } = useModalMotion(visible);
  return (
    <Layer visible={isMounted} label={label} onRequestClose={onClose}>
      <Animated.View style={[styles.ground, { backgroundColor: `rgba(0, 0, 0, ${shade})`, opacity: ground }]}>
        <View style={[styles.card, { width }]}>
          <ScrollView
            alwaysBounceVertical={false}
            style={styles.scroll}
            contentContainerStyle={[styles.content, style]}
          >
            {children}
          </ScrollView>
          <CloseDisc testID={R.IDs.closeButton} onPress={onClose} style={styles.close} />
        </View>
      </Animated.View>
    </Layer>
  );
}

/**
 * The scroll area does not grow, so short content gives a low card, and it may shrink, so long
 * content scrolls once the card reaches its maxHeight. The top padding of 56 keeps the content
 * below the close button.
 */
const styles = StyleSheet.create({
  ground: { alignItems: 'center', flex: 1, justifyContent: 'center', paddingVertical: 32 },
  card: { backgroundColor: 'white', borderRadius: 16, maxHeight: '100%', overflow: 'hidden' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', gap: 16, padding: 16, paddingTop: 56 },
  close: { position: 'absolute', right: 12, top: 12 },
});
