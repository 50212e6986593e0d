/*
 * Renders CacheableImageView in a page with a store that holds just the connection state, and
 * follows one picture through three visits. The online visits write the picture's record to
 * preferences, and the later offline visits depend on that record, so the order of the steps
 * matters.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { screen, waitFor } from '@testing-library/react';
import { legacy_createStore as createStore } from 'redux';

import type { Routes } from '#/core/navigation/routes';
import { os } from '#/platform/os';
import * as picture from '#/platform/picture';
import { preferences } from '#/platform/preferences';
import { R } from '#/resource/registry';
import { renderPage } from '#tests/unit/renderPage';

import { CacheableImageView } from './CacheableImageView';

const site = 'https://media.pelorin.example';

function open(url: string, isConnected: boolean) {
  const route = { params: { url, title: 'Ranks', textEmpty: 'No picture' } };
  const page = { route, navigation: {} } as unknown as StackScreenProps<Routes, 'ImageView'>;
  return renderPage(
    <CacheableImageView {...page} />,
    createStore(() => ({ connection: { isConnected } })),
  );
}

test('a picture fills the width; offline, iOS shows it again and other phones show an error', async () => {
  const size = jest.spyOn(picture, 'pictureSize').mockResolvedValue({ width: 1000, height: 500 });
  // With this width, a picture of 1000 by 500 gets the height 360 * (500 / 1000) = 180, which the
  // selectors below look for.
  R.Dimens.MAX_WIDTH = 360;
  await preferences.setItem('deviceKey', 'the key');
  // The second name is a reserved one: its picture must show too, but without a record, so the
  // stored key survives.
  for (const name of ['ranks.png', 'deviceKey']) {
    const { unmount } = open(`${site}/${name}`, true);
    await waitFor(() => expect(document.querySelector('[style*="height: 180px"]')).not.toBeNull());
    unmount();
  }
  expect(await preferences.getItem('deviceKey')).toBe('the key');

  // From here on no size can be read, so what shows depends on the branch and the stored record.
  size.mockRejectedValue(new Error('offline'));
  const { unmount } = open(`${site}/ranks.png`, false);
  await screen.findByText(/no internet connection/);
  unmount();
  os.branch = 'ios';
  open(`${site}/ranks.png`, false);
  await waitFor(() => expect(document.querySelector('[style*="height: 180px"]')).not.toBeNull());
  os.branch = 'android';
});
