/*
 * Shows the segmented control in the gallery, in its framed look and in the gorvent look. Below
 * each control stands the list of indexes it has reported, so that its callbacks can be checked by
 * eye.
 */
import { useState } from 'react';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { Segment } from './Segment';

/**
 * Reports are appended, not replaced: pressing the second item twice shows "1 1", and the line is
 * empty until the first touch. The type also decides the colours, white on dark for the gorvent
 * look.
 */
function Lists({ items, type }: { items: string[]; type?: string }) {
  const [told, setTold] = useState<number[]>([]);
  return (
    <>
      <Segment
        items={items}
        type={type}
        tintColor={type ? '#FFFFFF' : R.Colors.couponSegment}
        style={{ backgroundColor: type ? '#1A1A1A' : R.Colors.couponSegmentBg }}
        onItemSelected={(index) => setTold([...told, index])}
      />
      <AppText text={told.join(' ')} />
    </>
  );
}

export const segmentSection: GallerySection = {
  name: 'Segment',
  Section: () => (
    <>
      <State name="three lists" wide>
        <Lists items={['使えるクーポン', 'お気に入り', '履歴']} />
      </State>
      <State name="one item" wide>
        <Lists items={['使えるクーポン']} />
      </State>
      <State name="long texts" wide>
        <Lists items={['とても長い名前のクーポン一覧', '期間限定の特別クーポン一覧']} />
      </State>
      <State name="other look" wide>
        <Lists items={['使えるクーポン', '履歴']} type="gorvent" />
      </State>
    </>
  ),
};
