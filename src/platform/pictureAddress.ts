import { useEffect, useState } from 'react';

import { lifecycle } from './lifecycle';
import type { PictureSource } from './picture.types';
import { onReconnection } from './reconnection';

const retries = new Set<() => void>();

/** Loads the pictures again that have failed. */
export function retryPictures(): void {
  for (const retry of [...retries]) retry();
}

onReconnection(retryPictures);
lifecycle.subscribe((phase) => {
  if (phase === 'active') retryPictures();
});

/**
 * Returns the picture's address until the picture fails to load, and the `onError` handler for it. The address comes
 * back when the phone is online again, the app comes to the front, or the member pulls a page down.
 */
export function usePictureAddress<Source extends PictureSource>(
  source: Source | null | undefined,
): [source: Source | undefined, onError: () => void] {
  const key = typeof source === 'object' ? source?.uri : source;
  const [failed, setFailed] = useState<typeof key>();
  useEffect(() => {
    if (failed === undefined) return undefined;
    const retry = () => setFailed(undefined);
    retries.add(retry);
    return () => void retries.delete(retry);
  }, [failed]);
  return [key && key !== failed && source ? source : undefined, () => setFailed(key)];
}
