import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { NavigationService } from '#/core/navigation/NavigationService';
import { checkAgeInRange } from '#/core/utils/dates';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { uploadedPicture } from '#/store/selectors/pictures';
import type { RootState } from '#/store/slices/slices';
import { PressArea } from '#/uikit/buttons/PressArea';

/** Whether the member has a child of the club's age. An edition without a club sets no ages. */
function hasChildForClub({ user }: Pick<RootState, 'user'>): boolean {
  const ages = R.Constants.ageConditionKidClub;
  if (Object.keys(ages).length === 0) return false;
  return (user.person?.data ?? []).some(
    ({ tag, value }) => tag === 'KID_BIRTHDAY' && value && checkAgeInRange(value, ages.minAge || 0, ages.maxAge || 6),
  );
}

interface KidsClubProps {
  /** Decides instead of the ages of the member's children. */
  condition?: boolean;
  /** Replaces the page with what the club offers. */
  action?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The badge of the club for members with small children. */
export function KidsClubView({ condition, action, containerStyle }: KidsClubProps) {
  const isForMember = useAppSelector(hasChildForClub);
  const badge = useAppSelector((state) => uploadedPicture(state, 'POINT_VIEW_CONDITION_IMAGE'));
  const offers = useAppSelector((state) => uploadedPicture(state, 'KIDSCLUB_BENEFIT'));
  if (!(condition ?? isForMember)) return null;
  const title = R.I18n.t('kids_club_title');
  const open = () => {
    const { ic_kids_club: iconName } = R.IconName;
    const textEmpty = R.I18n.t('kids_club_empty');
    NavigationService.navigate('ImageView', { url: offers, title, iconName, textEmpty });
  };
  return (
    <PressArea
      testID={R.IDs.kidClubButton}
      label={title}
      onPress={action ?? open}
      style={[styles.button, containerStyle]}
    >
      <Picture source={badge} placeholder={R.Images.ic_kid_club} resizeMode="contain" style={styles.picture} />
    </PressArea>
  );
}

const styles = StyleSheet.create({ button: { height: 44, width: 44 }, picture: { height: '100%', width: '100%' } });
