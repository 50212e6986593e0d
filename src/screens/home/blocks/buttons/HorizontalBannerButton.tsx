/*
 * Draws a row of pictures that act as buttons, with their texts used only as labels.
 * `useBannerButtons` supplies the edition's buttons and the press action, and `block` joins it
 * with the component for the layout tree.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import type { HomeButtonConfig } from '#/resource/buttons';
import { R } from '#/resource/registry';
import { CMSLink } from '#/uikit/buttons/CMSLink';
import { PressArea } from '#/uikit/buttons/PressArea';

import { useHomeActions } from '../../homeActionsContext';
import { block } from '../block';
import { pictureNamed } from './pictureNamed';

/**
 * The list is flat here: unlike in `FeatureButtons`, an entry cannot be a group.
 */
interface BannerButtonsProps {
  buttons: readonly HomeButtonConfig[];
  getAction: (button: HomeButtonConfig & { type: string }) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Buttons with only a picture, side by side. */
export function HorizontalBannerButton({ buttons, getAction, containerStyle }: BannerButtonsProps) {
  // The height follows the screen's width and not the number of buttons. At a width of 320 it is
  // 90 + 4 = 94, where the 4 makes up for the banner's padding of 2 above and below.
  const height = R.Dimens.MAX_WIDTH * 0.28125 + 4;
  return (
    <View style={[styles.row, { backgroundColor: R.Colors.white }, containerStyle]}>
      {buttons.map((button, index) => {
        const { type = '', title, text, image, cmsExternalKey } = button;
        // The index keeps keys distinct when several buttons have the same type. Whichever element
        // ends up outermost, banner or link, needs this key.
        const key = `${type}-${index}`;
        const banner = (
          <PressArea
            key={key}
            testID={R.getString(R.IDs.bottomButton, type)}
            label={text ?? (title && R.I18n.t(title))}
            onPress={() => getAction({ ...button, type })}
            style={[styles.banner, { height }]}
          >
            <Picture source={pictureNamed(image)} resizeMode="contain" style={styles.picture} />
          </PressArea>
        );
        if (type !== 'browser' || !cmsExternalKey) return banner;
        return (
          <CMSLink key={key} sectionKey={cmsExternalKey} pressable={false}>
            {banner}
          </CMSLink>
        );
      })}
    </View>
  );
}

/**
 * `flex: 1` gives the banners directly in the row equal widths, and lets each picture fill its
 * banner.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  banner: { flex: 1, padding: 2 },
  picture: { flex: 1 },
});

/**
 * Flattens the groups, so each of their buttons becomes a banner of its own.
 */
function useBannerButtons() {
  return { buttons: R.Enums.HOME_BOTTOM_BUTTONS.flat(), getAction: useHomeActions().pressButton };
}

export const horizontalButtonsBlock = block(HorizontalBannerButton, useBannerButtons);
