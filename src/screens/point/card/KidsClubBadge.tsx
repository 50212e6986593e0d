/*
 * Draws a pressable picture for members who have a child in the configured age range, and nothing
 * for others. Both picture addresses come from the gallery in the store: one is the badge itself,
 * the other is handed to the ImageView screen on a press.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import type { RegistrationField } from '#/core/api/types/registration';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { checkAgeInRange } from '#/core/utils/dates';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

import { useCard } from './cardContext';

/** Whether the member has a child of the kids club's age. */
function hasChildInClub(answers: readonly RegistrationField[] = []): boolean {
  const { ageConditionKidClub: ages } = R.Constants;
  // An empty table of ages means that there is no club, so the default range of 0 to 6 applies
  // only when at least one entry is set.
  if (Object.keys(ages).length === 0) return false;
  return answers.some(
    ({ tag, value }) => tag === 'KID_BIRTHDAY' && value && checkAgeInRange(value, ages.minAge || 0, ages.maxAge || 6),
  );
}

/** Shows parents what the retailer offers to children. */
export function KidsClubBadge({ style }: { style?: StyleProp<ViewStyle> }) {
  const { user, screenProps } = useCard().props;
  const { POINT_VIEW_CONDITION_IMAGE, KIDSCLUB_BENEFIT } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  // Calls a hook, so both uses must stay above the early return below; otherwise the number of
  // hooks would change between renders.
  const usePicture = (type: string) =>
    useAppSelector(({ gallery }) => gallery.listMedia.find(({ displayType }) => displayType === type)?.url);
  const badge = usePicture(POINT_VIEW_CONDITION_IMAGE);
  const url = usePicture(KIDSCLUB_BENEFIT);
  if (!hasChildInClub(user.person?.data)) return null;
  const title = R.I18n.t('kids_club_title');
  const open = () =>
    screenProps.rootNavigation.navigate('ImageView', {
      url,
      title,
      iconName: R.IconName.ic_kids_club,
      textEmpty: R.I18n.t('kids_club_empty'),
    });
  return (
    <PressArea label={title} onPress={open} style={style}>
      <Picture source={badge ?? R.Images.ic_kid_club} resizeMode="contain" style={StyleSheet.absoluteFill} />
    </PressArea>
  );
}
