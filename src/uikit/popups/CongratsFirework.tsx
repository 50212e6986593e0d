import { useEffect, useRef, useState } from 'react';

import { getLogger } from '#/core/log/AppLogger';
import { wantsReducedMotion } from '#/platform/reducedMotion';
import { R } from '#/resource/registry';
import { Celebration, CELEBRATION_TIME } from '#/uikit/motion/Celebration';

/** Set by the overlay while it is mounted. */
let play: (() => void) | undefined;

function Overlay() {
  const [isPlaying, setPlaying] = useState(false);
  const isBusy = useRef(false);
  const stop = () => {
    isBusy.current = false;
    setPlaying(false);
  };
  useEffect(() => {
    if (play) {
      getLogger().error('There will be only one CongratsFirework');
      return undefined;
    }
    play = () => {
      if (isBusy.current || !R.Animation.anim_congrat || wantsReducedMotion()) return;
      isBusy.current = true;
      setPlaying(true);
    };
    return () => {
      play = undefined;
      isBusy.current = false;
    };
  }, []);
  useEffect(() => {
    if (!isPlaying) return undefined;
    // Some phones never report the end of the animation.
    const end = setTimeout(stop, CELEBRATION_TIME);
    return () => clearTimeout(end);
  }, [isPlaying]);

  const source = R.Animation.anim_congrat;
  if (!isPlaying || !source) return null;
  return <Celebration source={source} onEnd={stop} />;
}

/** The celebration over the whole app, mounted once. The edition chooses which moments it celebrates. */
export const CongratsFirework = Object.assign(Overlay, {
  show(moment: string): void {
    if (R.Constants.congratsAnimationList.includes(moment)) play?.();
  },
});
