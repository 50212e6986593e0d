// Browsers need this import to load code later than the entry.
import 'expo';
import { lazy, Suspense } from 'react';

import { R } from '#/resource/registry';
import { LayerHost } from '#/uikit/popups/Layer';

import type { Editions } from './edition';
import { Launch } from './Launch';

const Gallery = lazy(async () => ({ default: (await import('#/app/shell/later.web')).Gallery }));

/** The app. At `/?gallery`, developers see its shared controls instead. */
export function Root(editions: Editions) {
  const only = new URLSearchParams(location.search).get('gallery');
  if (only === null) return <Launch {...editions} />;
  R.load(editions.currentApp.resources);
  return (
    <Suspense fallback={null}>
      <LayerHost>
        <Gallery only={only} />
      </LayerHost>
    </Suspense>
  );
}
