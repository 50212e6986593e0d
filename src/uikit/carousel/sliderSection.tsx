/*
 * Shows sliders in the gallery with contents, with a single small banner, with typed pictures and
 * without data. Together they use the ways to get a height: a ratio, the small mode, a fixed
 * height and ratios by device class.
 */
import { useState } from 'react';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { type BannerItem, SliderView } from './SliderView';

const WIDTH = 320;

function Banners() {
  // Title of the banner pressed last, shown below the slider.
  const [pressed, setPressed] = useState('');
  // The second content has no `mediaURL`, so its banner falls back to the placeholder with the
  // title.
  const banners: BannerItem[] = [
    { id: '1', title: '毎月29日は肉の日', mediaURL: '/_media/banner-meat-day.jpg' },
    { id: '2', title: '画像のないお知らせ' },
    { id: '3', title: 'ポイント2倍ウィーク', mediaURL: '/_media/banner-points.jpg' },
  ];
  // `sliderOnClick` runs while a banner renders, so it must return the function that sets the
  // state, not set it itself. The slider is 320 * 0.5625 = 180 high.
  return (
    <>
      <SliderView
        data={banners}
        width={WIDTH}
        aspectRatio={0.5625}
        sliderOnClick={({ title = '' }) =>
          () =>
            setPressed(title)
          }
      />
      <AppText text={pressed} />
    </>
  );
}

export const sliderSection: GallerySection = {
  name: 'Slider',
  // The 'video' entry has a `uri`, but only the type 'image' is drawn from it, so that banner
  // shows `emptyView`.
  Section: () => (
    <>
      <State name="contents" wide>
        <Banners />
      </State>
      <State name="one content, small" wide>
        <SliderView data={[{ id: '1', mediaURL: '/_media/banner-reimen.jpg' }]} width={WIDTH} mode="small" />
      </State>
      <State name="pictures of a store" wide>
        <SliderView
          data={[
            { type: 'image', uri: '/_media/store-1.jpg' },
            { type: 'video', uri: '/_media/store-2.jpg' },
          ]}
          width={WIDTH}
          height={160}
          emptyView={<AppText style={{ color: R.Colors.emptyText }} text="準備中" />}
        />
      </State>
      <State name="nothing yet" wide>
        <SliderView data={[]} width={WIDTH} aspectRatio={{ small: 0.4, default: 0.5 }} />
      </State>
    </>
  ),
};
