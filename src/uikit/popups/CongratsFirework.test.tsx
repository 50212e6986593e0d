/*
 * Plays moments through the static `show` under fake timers, with two overlays mounted at once.
 */
import { act, render } from '@testing-library/react';
import { StrictMode } from 'react';

import { R } from '#/resource/registry';

import { CongratsFirework } from './CongratsFirework';

jest.mock('#/platform/animation', () => ({ AnimationView: () => 'playing' }));

test("the edition's moments are celebrated one at a time, even if the animation never reports its end", () => {
  jest.useFakeTimers();
  R.load({ Animation: { anim_congrat: {} }, Constants: { congratsAnimationList: ['SUBMIT_THANK_YOU'] } });
  const app = render(<CongratsFirework />, { wrapper: StrictMode });
  // A second overlay shows nothing, and does no harm.
  const second = render(<CongratsFirework />);
  const show = (moment: string) => act(() => CongratsFirework.show(moment));
  show('SOMETHING_ELSE');
  expect(app.container.textContent).toBe('');
  show('SUBMIT_THANK_YOU');
  act(() => jest.advanceTimersByTime(3000));
  // Ignored while the first celebration runs. If it restarted the time, the overlay would still
  // play at 4000 ms.
  show('SUBMIT_THANK_YOU');
  expect([app.container.textContent, second.container.textContent]).toEqual(['playing', '']);
  act(() => jest.advanceTimersByTime(1000));
  expect(app.container.textContent).toBe('');
  // The second overlay never registered itself, so its unmounting must leave the first one
  // working.
  second.unmount();
  show('SUBMIT_THANK_YOU');
  expect(app.container.textContent).toBe('playing');
  jest.useRealTimers();
});
