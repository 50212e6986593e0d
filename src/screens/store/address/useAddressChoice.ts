import { useNavigation } from '@react-navigation/native';

import { generateUUID } from '#/action/actionUtils';
import type { GeoLocation } from '#/core/api/types/shopping';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { UserSaveDeliveryAddressAction } from '#/store/actionTypes';

/** Saves the place as the delivery address and goes back to the opener. */
export function useAddressChoice() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  return (place: GeoLocation) => {
    dispatch(UserSaveDeliveryAddressAction.of({ ...place, key: generateUUID(), selected: true }));
    navigation.goBack();
  };
}
