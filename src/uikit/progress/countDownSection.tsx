/*
 * Shows the countdown in the gallery, once driven through its handle and otherwise by a start time
 * or as bare digits. In the driven sample, button presses go down through the ref, and the
 * callbacks come back as a line of text below the buttons.
 */
import { useRef, useState } from 'react';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import type { CountDownHandle } from './countdown';
import { CountDownDigits } from './CountDownDigits';
import { CountDownView } from './CountDownView';

const large = { fontSize: 48, lineHeight: 56 };

function Running() {
  // No start time is passed, so nothing runs and the digits stay hidden until `start` is pressed.
  const countdown = useRef<CountDownHandle>(null);
  const [told, setTold] = useState('');
  // Each key is both the button's text and its React key. The ref is read at the press, because it
  // is still null during the first render.
  const buttons = {
    start: () => countdown.current?.start(90),
    end: () => countdown.current?.finish(),
  };
  return (
    <>
      <CountDownView
        ref={countdown}
        showMinute
        textStyle={large}
        onStart={() => setTold('started')}
        onFinish={(left) => setTold(`ended with ${left} left`)}
      />
      {Object.entries(buttons).map(([name, press]) => (
        <PressArea key={name} onPress={press} style={{ justifyContent: 'center', minHeight: 44 }}>
          <AppText text={name} />
        </PressArea>
      ))}
      <AppText text={told} />
    </>
  );
}

export const countDownSection: GallerySection = {
  name: 'CountDown',
  // The start times show as 75, 01:02:05 and 5:00. The last sample uses the digits alone: they are
  // hidden by taking the background colour, so the border shows the space they keep.
  Section: () => (
    <>
      <State name="started and ended by its owner">
        <Running />
      </State>
      <State name="seconds">
        <CountDownView startTime={75} />
      </State>
      <State name="hours, no lines, own colours">
        <CountDownView
          startTime={3725}
          showHour
          isHideUnderline
          textStyle={{ color: R.Colors.white, fontSize: 24 }}
          containerStyle={{ backgroundColor: '#00613F', padding: 8 }}
        />
      </State>
      <State name="text 1.5 times as large, in a place of fixed height">
        <CountDownView startTime={300} showMinute useVirtualWrapper textStyle={{ fontSize: 72 }} />
      </State>
      <State name="ended: keeps its place">
        <CountDownDigits second={0} isHidden showMinute textStyle={large} containerStyle={{ borderWidth: 1 }} />
      </State>
    </>
  ),
};
