import { openAppointmentWebsite } from '#/action/booking';
import { Communication } from '#/core/communication';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { R } from '#/resource/registry';

import { Values } from '../material';

interface ContactedStore {
  id: string;
  phone?: string;
  reservationUrl?: string;
}

/** What a member does with a store: call it and book a table. Without a number or an address there is no such thing. */
export function useStoreContacts(store: ContactedStore | undefined, retailerId: string | undefined) {
  const dispatch = useAppDispatch();
  const { phone, reservationUrl } = store ?? {};
  return {
    call: phone ? () => Communication.phoneCall(phone, false) : undefined,
    book:
      store && reservationUrl
        ? () => {
            const { rootNavigation } = Values.props.screenProps;
            const page = { useTopBar: true, topBarTitle: R.I18n.t('appointment') };
            dispatch(openAppointmentWebsite({ ...store, retailerId }, rootNavigation, page));
          }
        : undefined,
  };
}
