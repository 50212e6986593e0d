import { act, render } from '@testing-library/react';
import { StrictMode } from 'react';

import { R } from '#/resource/registry';

import { CongratsFirework } from './CongratsFirework';

jest.mock('#/platform/animation', () => ({ AnimationView: () => 'playing' }));

test('what the edition celebrates is played once at a time, though no end is ever reported', () => {
  jest.useFakeTimers();
  R.load({ Animation: { anim_congrat: {} }, Constants: { congratsAnimationList: ['SUBMIT_THANK_YOU'] } });
  const app = render(<CongratsFirework />, { wrapper: StrictMode });
  // A second one is of no use, and does no harm.
  const second = render(<CongratsFirework />);
  const show = (moment: string) => act(() => CongratsFirework.show(moment));
  show('SOMETHING_ELSE');
  expect(app.container.textContent).toBe('');
  show('SUBMIT_THANK_YOU');
  act(() => jest.advanceTimersByTime(3000));
  show('SUBMIT_THANK_YOU');
  expect([app.container.textContent, second.container.textContent]).toEqual(['playing', '']);
  act(() => jest.advanceTimersByTime(1000));
  expect(app.container.textContent).toBe('');
  second.unmount();
  show('SUBMIT_THANK_YOU');
  expect(app.container.textContent).toBe('playing');
  jest.useRealTimers();
});
