/*
 * Shows the receiver's profile and the number of points in a card, with one button to confirm. It
 * keeps no state and sends nothing: both callbacks go to the caller, which also supplies the
 * amount and decides when the card disappears. The frame, the scrolling and the close button come
 * from TipCard.
 */
import { StyleSheet } from 'react-native';

import type { FoundAccount } from '#/core/api/types/account';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { Panel } from '#/uikit/layout/Panel';
import { ProfilePanel } from '#/uikit/layout/ProfilePanel';
import { AppText } from '#/uikit/text/AppText';

import { staffField } from '../staffMembers';
import { TipCard } from './TipCard';

interface TipConfirmPopupProps {
  visible: boolean;
  user: FoundAccount;
  point: number;
  onClosePress: () => void;
  /**
   * The popup does not hide itself after this call, so the caller has to clear visible.
   */
  onConfirmPress: () => void;
}

/** Shows who gets how many points, and asks for a confirmation. */
export function TipConfirmPopup({ visible, user, point, onClosePress, onConfirmPress }: TipConfirmPopupProps) {
  // The card is 32 narrower than MAX_WIDTH. If that is 375, the card is 343 wide, and the 16 of
  // padding on both sides leaves 311 for the panels and the button.
  const { Colors, Fonts } = R;
  return (
    <TipCard
      visible={visible}
      label={R.I18n.t('giving_point_title')}
      onClose={onClosePress}
      width={R.Dimens.MAX_WIDTH - 32}
      shade={0.35}
    >
      <ProfilePanel
        name={user.customer?.name}
        logicalId={String(user.logicalId ?? 0)}
        furigana={staffField(user, R.Enums.USER_INTERGRATION_KEY.StaffFurigana)?.value}
        style={[styles.panel, { borderColor: Colors.tipFriendConfirmBorder }]}
      />
      <Panel style={[styles.panel, styles.amount, { borderColor: Colors.tipFriendConfirmBorder }]}>
        <AppText style={{ color: Colors.tipConfirmPointTitle }} text={R.I18n.t('giving_point_title')} />
        <AppText
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
          style={[styles.digits, { color: Colors.tipConfirmPoint, fontFamily: Fonts.point }]}
          text={point}
        />
      </Panel>
      <AppButton
        isFinal
        title={R.I18n.t('btn_tip_confirm')}
        fillColor={Colors.tipUserButton ?? Colors.primary}
        strokeColor="transparent"
        textColor={Colors.tipFriendPopUpConfirmButtonText}
        onClicked={onConfirmPress}
        style={styles.panel}
      />
    </TipCard>
  );
}

/**
 * The digits have size 48 and the multiplier is capped at 1.2, so large system text brings them to
 * 57.6 at most and a long number keeps more room on its single line.
 */
const styles = StyleSheet.create({
  panel: { width: '100%' },
  amount: { alignItems: 'center', padding: 8 },
  digits: { fontSize: 48 },
});
