import { useEffect, useState } from 'react';

import { pictureSize } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';

/** The picture's width divided by its height. Returns `fallback` until its size is known. */
export function usePictureRatio(source: PictureSource, fallback: number): number {
  const [ratio, setRatio] = useState(fallback);
  useEffect(() => {
    let isWanted = true;
    const take = ({ width, height }: { width: number; height: number }) => {
      if (isWanted) setRatio(width > 0 && height > 0 ? width / height : fallback);
    };
    if (source) pictureSize(source).then(take, () => undefined);
    return () => {
      isWanted = false;
    };
  }, [source, fallback]);
  return ratio;
}
