/*
 * Builds the actions behind a store's contact buttons. Callers use the result twice: its presence
 * decides whether a button is drawn, and the function itself becomes the press handler.
 */
import { openAppointmentWebsite } from '#/action/appointments';
import { Communication } from '#/core/communication';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { R } from '#/resource/registry';

import { Values } from '../material';

interface ContactedStore {
  id: string;
  phone?: string;
  reservationUrl?: string;
}

/** Calls the store, and opens its booking page. Undefined if it has no phone number, or no such page. */
export function useStoreContacts(store: ContactedStore | undefined, retailerId: string | undefined) {
  const dispatch = useAppDispatch();
  const { phone, reservationUrl } = store ?? {};
  return {
    call: phone ? () => Communication.phoneCall(phone, false) : undefined,
    book:
      store && reservationUrl
        ? () => {
            // Read at the moment of the press, so the function holds no navigation object from an
            // earlier draw.
            const { rootNavigation } = Values.props.screenProps;
            const page = { useTopBar: true, topBarTitle: R.I18n.t('appointment') };
            dispatch(openAppointmentWebsite({ ...store, retailerId }, rootNavigation, page));
          }
        : undefined,
  };
}
