import { updateStatusMessages } from '#/action/inbox/inboxActions';
import { endLeftSessions } from '#/action/signIn/signOut';
import { connectivity } from '#/platform/connectivity';
import { ConnectivityChangeAction } from '#/store/actionTypes';
import type { StoreAccess } from '#/store/thunk';

/** Sends what the member did without a network. What fails now goes out with the next connection. */
function catchUp({ dispatch, getState }: StoreAccess): void {
  if (getState().user.isLoggedIn) dispatch(updateStatusMessages()).catch(() => undefined);
  void dispatch(endLeftSessions());
}

/** Keeps `connection` true to the phone. */
export function followConnection(store: StoreAccess): () => void {
  return connectivity.subscribe((isConnected) => {
    if (isConnected === store.getState().connection.isConnected) return;
    store.dispatch(ConnectivityChangeAction.of({ isConnected }));
    if (isConnected) catchUp(store);
  });
}
