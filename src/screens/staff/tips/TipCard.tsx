import type { ReactNode } from 'react';
import { Animated, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Layer } from '#/uikit/popups/Layer';
import { useModalMotion } from '#/uikit/popups/useModalMotion';
import { Icon } from '#/uikit/text/Icon';

interface TipCardProps {
  visible: boolean;
  label: string;
  onClose: () => void;
  width: number;
  /** How dark it gets behind the card. */
  shade: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card over the page that its own button alone closes. */
export function TipCard({ visible, label, onClose, width, shade, style, children }: TipCardProps) {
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
          <PressArea
            testID={R.IDs.closeButton}
            label={R.I18n.t('btn_close')}
            hitSlop={6}
            onPress={onClose}
            style={[styles.close, { backgroundColor: R.Colors.dark_grey }]}
          >
            <Icon name={R.IconName.ic_close_popup} size={32} color="white" />
          </PressArea>
        </View>
      </Animated.View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  ground: { alignItems: 'center', flex: 1, justifyContent: 'center', paddingVertical: 32 },
  card: { backgroundColor: 'white', borderRadius: 16, maxHeight: '100%', overflow: 'hidden' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', gap: 16, padding: 16, paddingTop: 56 },
  close: { borderRadius: 16, height: 32, position: 'absolute', right: 12, top: 12, width: 32 },
});
