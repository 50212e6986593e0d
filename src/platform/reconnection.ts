import { connectivity } from './connectivity';

/** Calls the listener each time the phone is online again after it was offline. Returns a function that ends this. */
export function onReconnection(listener: () => void): () => void {
  let wasOffline = false;
  return connectivity.subscribe((isOnline) => {
    if (isOnline && wasOffline) listener();
    wasOffline = !isOnline;
  });
}
