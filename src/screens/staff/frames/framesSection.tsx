/*
 * Shows the frame strip and the photo buttons in the component gallery with sample data, without a
 * camera or a store.
 */
import { useState } from 'react';

import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { FrameStrip } from './FrameStrip';
import { StudioButtons } from './StudioButtons';

/**
 * Twelve wide characters at size 8 need about 96, more than the 68 a name may have, so the cut is
 * visible.
 */
const frames = [1, 2, 3].map((number) => ({
  id: String(number),
  name: 'とても長い名前のフレーム',
  uri: `/_media/frame-${number}.png`,
}));
const ignore = () => undefined;

function Section() {
  const [frame, setFrame] = useState(frames[0]);
  return (
    <>
      <State name="frames" wide>
        <FrameStrip frames={frames} current={frame} onChoose={setFrame} />
      </State>
      <State name="framed photo, being saved" wide>
        <StudioButtons busyWith="save" onSave={ignore} onShare={ignore} />
      </State>
    </>
  );
}

export const framesSection: GallerySection = { name: 'Photo frames', Section };
