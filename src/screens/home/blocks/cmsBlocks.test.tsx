/*
 * Draws the slider block from a sample store and checks the result for a broken picture and for an
 * empty list of banners.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';

import type { CmsContentItem } from '#/core/api/types/cms';

import { buildBlock } from '../DynamicComponent';
import { type HomeActions, HomeActionsProvider } from '../homeActionsContext';
import { homeSections } from '../homeContents';
import { cmsBlocks } from './cmsBlocks';
import { homeSampleStore } from './homeSamples';

/**
 * Each call makes its own store, so the contents of one drawing cannot reach the next. The actions
 * object can be empty because nothing here taps a banner.
 */
function drawSlider(data: CmsContentItem[]): HTMLElement {
  const store = homeSampleStore('usual');
  store.dispatch({ type: 'SAVE_CMS_CONTENT', data: { data } });
  const { container } = render(
    <Provider store={store}>
      <HomeActionsProvider value={{} as HomeActions}>
        {buildBlock(cmsBlocks, true, { name: 'slider', props: { height: 200 } })}
      </HomeActionsProvider>
    </Provider>,
  );
  return container;
}

test('a banner shows its title if its picture cannot be loaded, and without banners there is no gap', () => {
  const banner = { id: 'meat', sectionKey: homeSections()[0], title: '肉の日', media: [{ mediaURL: '/gone.jpg' }] };
  const drawn = drawSlider([banner as CmsContentItem]);
  expect(screen.queryByText('肉の日')).toBeNull();
  fireEvent.error(drawn.querySelector('img')!);
  expect(screen.getByText('肉の日')).toBeTruthy();

  // The first drawing is still mounted, so this looks into the second one's container instead of
  // the whole screen.
  expect(drawSlider([]).innerHTML).toBe('');
});
