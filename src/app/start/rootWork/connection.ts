import { updateStatusMessages } from '#/action/inbox/inboxActions';
import { endLeftSessions } from '#/action/signIn/signOut';
import { connectivity } from '#/platform/connectivity';
import { ConnectivityChangeAction } from '#/store/actionTypes';
import type { StoreAccess } from '#/store/thunk';

/** Sends what the member did offline. If a request fails, the next connection repeats it. */
function catchUp({ dispatch, getState }: StoreAccess): void {
  if (getState().user.isLoggedIn) dispatch(updateStatusMessages()).catch(() => undefined);
  void dispatch(endLeftSessions());
}

/** Keeps `connection` in the state up to date. */
export function followConnection(store: StoreAccess): () => void {
  return connectivity.subscribe((isConnected) => {
    if (isConnected === store.getState().connection.isConnected) return;
    store.dispatch(ConnectivityChangeAction.of({ isConnected }));
    if (isConnected) catchUp(store);
  });
}
