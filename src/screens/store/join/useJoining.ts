import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useState } from 'react';

import { getFieldsRegister } from '#/action/session/registrationForm';
import { createAccountInPlatForm } from '#/action/stores/favouriteStores';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { retailerIdOf } from '#/store/selectors/membership';

import { type FoundShop, keyOf } from './joinable';

/** Joins a retailer's programme. If the retailer asks for the member's data, its registration form opens. */
export function useJoining() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const dispatch = useAppDispatch();
  const checkConnection = useConnectionCheck();
  /** Key of the shop that is being joined. */
  const [joining, setJoining] = useState('');

  const openForm = async (shop: FoundShop, retailerId: string) => {
    const { customerData, checkedInStoreId, retailer } = (await dispatch(getFieldsRegister(retailerId))).data;
    if (!customerData) return;
    if (customerData.length === 0) {
      // Without a form, the account must be created here.
      await dispatch(createAccountInPlatForm(retailerId));
      // The page closes itself when it sees the new account, which may have happened already.
      if (navigation.isFocused()) navigation.goBack();
      return;
    }
    const name = 'name' in shop ? shop.name : undefined;
    navigation.navigate('Register', {
      retailerId,
      title: retailer?.namePublic || name || shop.namePublic,
      storeId: (R.Constants.usingCheckedInStoreIdToRegister && checkedInStoreId) || shop.id,
    });
  };

  const join = async (shop: FoundShop) => {
    const retailerId = retailerIdOf(shop);
    if (!checkConnection() || !retailerId) return;
    const key = keyOf(shop);
    setJoining(key);
    const { registerViaRetailer } = R.Constants;
    try {
      if (registerViaRetailer) await openForm(shop, retailerId);
      else {
        await dispatch(createAccountInPlatForm(retailerId));
        navigation.popToTop();
      }
    } catch (error) {
      if (registerViaRetailer) Toast.tellFailure(error);
    } finally {
      // The member may have pressed another shop in the meantime.
      setJoining((current) => (current === key ? '' : current));
    }
  };

  return { joining, join };
}
