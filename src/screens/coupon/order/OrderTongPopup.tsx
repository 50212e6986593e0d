/*
 * Shows a layer with a confirmation text, an optional picture and a close button. The text and the
 * picture scroll together, while the button lies outside the scroll area and stays in its corner.
 * The popup holds no state: the parent decides when it is visible and what closing it does.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { repeatsLabel } from '#/platform/dialog';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Layer } from '#/uikit/popups/Layer';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface OrderTongPopupProps {
  visible: boolean;
  /** Called only by the close button. Nothing else closes the popup, so that the member reads it. */
  onClosePress: () => void;
  /**
   * Falls back to the general confirmation text when undefined.
   */
  title?: string;
  /**
   * False hides the picture even if there is an address for it. True is not enough without one.
   */
  showImage?: boolean;
  imageUrl?: string;
}

/** Confirms an order. */
export function OrderTongPopup(props: OrderTongPopupProps) {
  const { visible, onClosePress, title = R.I18n.t('popup_order_tong_content'), showImage = true, imageUrl } = props;
  // An empty address counts as none. The result also decides the spacing of the title, so no gap
  // is left for a picture that is not there.
  const hasImage = showImage && Boolean(imageUrl);
  return (
    <Layer visible={visible} label={title}>
      <View style={styles.backdrop}>
        <View style={styles.box}>
          <ScrollView style={styles.scroll} contentContainerStyle={styles.content} bounces={false}>
            <AppText
              {...repeatsLabel}
              style={[styles.title, !hasImage && styles.titleAlone, { fontFamily: R.Fonts.bold }]}
              text={title}
            />
            {hasImage && <Picture source={{ uri: imageUrl ?? '' }} resizeMode="contain" style={styles.image} />}
          </ScrollView>
          <PressArea
            hitSlop={6}
            testID="btn_close_order_popup"
            label={R.I18n.t('btn_close')}
            onPress={onClosePress}
            style={[styles.close, { backgroundColor: R.Colors.dark_grey }]}
          >
            <Icon name={R.IconName.ic_close_popup} size={32} color="white" />
          </PressArea>
        </View>
      </View>
    </Layer>
  );
}

/**
 * The button is a circle, with a radius of 16 for a size of 32, and the hitSlop of 6 on each side
 * makes the touch area 44 wide. It ends 44 below the top of the box, above the 64 of padding where
 * the content starts. A title alone gets 64 + 32 = 96 of space above and below.
 */
const styles = StyleSheet.create({
  backdrop: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.15)',
    flex: 1,
    justifyContent: 'center',
    padding: 32,
  },
  box: { backgroundColor: 'white', borderRadius: 16, maxHeight: '100%', overflow: 'hidden', width: '100%' },
  // With large text, the content is higher than a small phone. The close button must stay visible.
  scroll: { flexGrow: 0 },
  content: { alignItems: 'center', gap: 64, paddingHorizontal: 16, paddingVertical: 64 },
  close: { borderRadius: 16, height: 32, position: 'absolute', right: 12, top: 12, width: 32 },
  title: { fontSize: 20, lineHeight: 28, textAlign: 'center' },
  titleAlone: { marginVertical: 32 },
  image: { height: 117, maxWidth: '100%', width: 247 },
});
