/*
 * Shows a small picture button, but only to members with a child of the right age. The hook at the
 * end finds the picture in the gallery, checks the birthdays in the member's data and supplies the
 * action, while the component itself only draws what it is given.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { checkAgeInRange } from '#/core/utils/dates';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { PressArea } from '#/uikit/buttons/PressArea';

import { useHomeActions } from '../../homeActionsContext';
import { block } from '../block';

interface KidsClubProps {
  picture?: string;
  /** The member has a child of the right age for the club. */
  condition?: boolean;
  action?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The button for the club for members with small children. */
export function KidsClubView({ picture, condition = false, action, containerStyle }: KidsClubProps) {
  if (!condition) return null;
  return (
    <PressArea
      testID={R.IDs.kidClubButton}
      label={R.I18n.t('kids_club_title')}
      onPress={action}
      style={[styles.button, containerStyle]}
    >
      <Picture source={picture} placeholder={R.Images.ic_kid_club} style={styles.picture} />
    </PressArea>
  );
}

const styles = StyleSheet.create({ button: { height: 44, width: 44 }, picture: { height: '100%', width: '100%' } });

/** An edition without a club sets no ages. */
function hasChildForClub({ user }: Pick<RootState, 'user'>): boolean {
  // Without this check, an empty object would pass for a club with the default ages of 0 and 6
  // below.
  const ages = R.Constants.ageConditionKidClub;
  if (Object.keys(ages).length === 0) return false;
  // One matching child is enough, and entries without a date are skipped. A missing minAge counts
  // as 0, and a maxAge that is missing or 0 counts as 6, so { minAge: 3 } checks with 3 and 6.
  return (user.person?.data ?? []).some(
    ({ tag, value }) => tag === 'KID_BIRTHDAY' && value && checkAgeInRange(value, ages.minAge || 0, ages.maxAge || 6),
  );
}

function useKidsClub() {
  const { POINT_VIEW_CONDITION_IMAGE } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  // The first entry of this display type wins. If there is none, picture is undefined and only the
  // placeholder is left to show.
  return {
    picture: useAppSelector(
      ({ gallery }) => gallery.listMedia.find(({ displayType }) => displayType === POINT_VIEW_CONDITION_IMAGE)?.url,
    ),
    condition: useAppSelector(hasChildForClub),
    action: useHomeActions().openKidsClub,
  };
}

export const kidsClubBlock = block(KidsClubView, useKidsClub);
