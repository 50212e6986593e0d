/*
 * Draws a centred box with a title and a gift picture over a dimmed screen. It keeps no state: the
 * parent decides whether it is shown, and both the backdrop and the layer's own close request call
 * the same callback, after which the parent must hide it.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { repeatsLabel } from '#/platform/dialog';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { Layer } from '#/uikit/popups/Layer';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/** Congratulates the member on points earned by reading. A touch outside the box closes it. */
export function GiftPopup({ isShown, onClose }: { isShown: boolean; onClose: () => void }) {
  const { Colors, Dimens, IconName } = R;
  // Serves both as the layer's label and as the visible heading.
  const title = R.I18n.t('check_in_popup_title');
  // The backdrop is a sibling placed before the box, not its parent. The box is thus drawn above
  // it, and touching the box does not press the backdrop.
  return (
    <Layer visible={isShown} label={title} onRequestClose={onClose}>
      <View style={styles.screen}>
        <Pressable
          role="button"
          aria-label={R.I18n.t('btn_close')}
          onPress={onClose}
          style={[StyleSheet.absoluteFill, styles.backdrop]}
        />
        <View
          style={[
            styles.box,
            {
              paddingHorizontal: Dimens.MAX_WIDTH <= 320 ? 16 : 32,
              width: Dimens.MAX_WIDTH - 2 * Dimens.PADDING_LARGE,
            },
          ]}
        >
          <AppText
            {...repeatsLabel}
            style={[styles.title, { color: Colors.cmsTitleText, fontFamily: R.Fonts.bold }]}
            text={title}
          />
          <View style={styles.gift}>
            <Picture
              source={R.Images.img_cms_gift_popup}
              resizeMode="stretch"
              tintColor={Colors.cmsPopupGift}
              style={StyleSheet.absoluteFill}
            />
            <Icon
              name={Icon.hasIcon(IconName.ic_home_origin) ? IconName.ic_home_origin : IconName.ic_home}
              size={52}
              color={Colors.cmsPopupPoint}
            />
          </View>
        </View>
      </View>
    </Layer>
  );
}

/**
 * The picture fills the gift area absolutely and so takes no part in its layout, which leaves the
 * icon centred on top of it.
 */
const styles = StyleSheet.create({
  screen: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  backdrop: { backgroundColor: '#00000080' },
  box: { alignItems: 'center', backgroundColor: 'white', borderRadius: 16, paddingVertical: 32 },
  title: { fontSize: 16, textAlign: 'center' },
  gift: { alignItems: 'center', height: 120, marginTop: 32, width: 160 },
});
