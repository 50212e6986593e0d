/*
 * Gives a component the content stored for a key at once and then asks the platform for the
 * current one, which goes into the store and into the component's state. That state carries its
 * key, so a result stays tied to the section it was fetched for.
 */
import { useEffect, useState } from 'react';

import { api } from '#/core/api/api';
import { unlessRefused } from '#/core/failure';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { getLogger, isLoggable } from '#/core/log/AppLogger';
import type { CmsExternal } from '#/database/records/cmsExternal';
import { UpdateCMSExternalAction } from '#/store/actionTypes';
import { selectedRetailerId } from '#/store/selectors/membership';
import { getAppState } from '#/store/store';

const TAG = 'hooks/useCMSExternal';
const log = getLogger(TAG);

interface Held {
  key?: string;
  cms?: CmsExternal;
  loading: boolean;
}

const keptFor = (key: string | undefined): Held => ({
  key,
  cms: key ? getAppState().cms.externals[key] : undefined,
  loading: Boolean(key),
});

/**
 * The section's first piece of content. `cms` is undefined if the section is empty. Returns undefined if the platform
 * refuses.
 */
async function fetchExternal(key: string): Promise<Partial<CmsExternal> | undefined> {
  const items = await unlessRefused(api.getCMSContent(selectedRetailerId(getAppState()) ?? '', key));
  if (isLoggable(TAG)) log.debug('fetched', key, '-', items?.[0]);
  return items && { cms: items[0], config: { key } };
}

/** Returns the stored content of a section first, and the current one as soon as it is fetched. */
export function useCMSExternal(key?: string): Pick<Held, 'cms' | 'loading'> {
  const dispatch = useAppDispatch();
  const [held, setHeld] = useState(() => keptFor(key));
  // Resetting during render lets React start over before children see the content of the previous
  // key.
  if (held.key !== key) setHeld(keptFor(key));

  useEffect(() => {
    if (!key) return undefined;
    let isCurrent = true;
    fetchExternal(key)
      .then((news) => {
        if (!news) return;
        // Saved even after the key has changed or the component is gone, since the content still
        // belongs to `key`.
        dispatch(UpdateCMSExternalAction.of({ key, config: news }));
        if (isCurrent) setHeld({ key, cms: news.cms && (news as CmsExternal), loading: false });
      })
      .catch((error: unknown) => log.debug(`fetch cms external (key:${key}) failure. error`, error))
      .finally(() => {
        // Ends loading after a refusal or failure, with the stored content kept. After a success
        // it returns the same object, so nothing changes again.
        if (isCurrent) setHeld((last) => (last.loading ? { ...last, loading: false } : last));
      });
    return () => {
      isCurrent = false;
    };
  }, [dispatch, key]);

  return held;
}
