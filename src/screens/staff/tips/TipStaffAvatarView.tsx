/*
 * Draws a bordered card with the store's name, the staff member's picture, their name and their
 * furigana, from top to bottom. It takes all data from its props and the resources, and shares its
 * test for low screens with other modules.
 */
import { StyleSheet, View } from 'react-native';

import type { FoundAccount } from '#/core/api/types/account';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { staffField } from '../staffMembers';
import { StaffAvatar } from './StaffAvatar';

interface TipStaffAvatarViewProps {
  staffInfo: FoundAccount;
  storeName?: string;
  /**
   * Sets the width of the card alone. The picture has its own size, which depends on the height of
   * the screen.
   */
  width: number;
}

/** Low screens have less room for the picture. */
export const isLowScreen = (): boolean => R.Dimens.ContentHeightWithoutTabbar <= 520;

/** The staff member who gets the tip. */
export function TipStaffAvatarView({ staffInfo, storeName, width }: TipStaffAvatarViewProps) {
  // The limit is inclusive: a content height of 520 gives a picture of 112, and 521 gives one of
  // 160.
  const size = isLowScreen() ? 112 : 160;
  const { Colors, Fonts, Enums } = R;
  return (
    <View style={[styles.card, { width }]}>
      <AppText numberOfLines={2} style={[styles.text, { color: Colors.tipTextStoreName }]} text={storeName} />
      <StaffAvatar staff={staffInfo} style={{ height: size, width: size }} />
      <AppText
        numberOfLines={1}
        style={[styles.text, styles.name, { color: Colors.tipTextStaffName, fontFamily: Fonts.bold }]}
        text={staffInfo.customer?.name}
      />
      <AppText
        numberOfLines={1}
        style={[styles.text, { color: Colors.tipTextFuriganaAvatar }]}
        text={staffField(staffInfo, Enums.USER_INTERGRATION_KEY.StaffFurigana)?.value}
      />
    </View>
  );
}

/**
 * The card has no fixed height, so a store name of two lines makes it taller.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', borderColor: 'black', borderWidth: 1, gap: 8, padding: 12 },
  text: { fontSize: 14, textAlign: 'center' },
  name: { fontSize: 20 },
});
