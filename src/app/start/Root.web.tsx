import { lazy, Suspense } from 'react';

import { R } from '#/resource/registry';

import { AppContainer } from './AppContainer';
import type { Edition } from './edition';

const Gallery = lazy(async () => ({ default: (await import('#/uikit/gallery/Gallery')).Gallery }));

/** The app, or at `/?gallery` the sheet of its controls for whoever works on it. */
export function Root({ currentApp }: { currentApp: Edition }) {
  const only = new URLSearchParams(location.search).get('gallery');
  if (only === null) return <AppContainer currentApp={currentApp} />;
  R.load(currentApp.resources);
  return (
    <Suspense fallback={null}>
      <Gallery only={only} />
    </Suspense>
  );
}
