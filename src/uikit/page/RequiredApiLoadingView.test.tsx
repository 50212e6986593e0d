/*
 * Checks that all mounted covers follow one shared loading event, and that its end is final.
 */
import { act, render } from '@testing-library/react';

import { eventListener } from '#/core/events/appEvents';

import { RequiredApiLoadingView } from './RequiredApiLoadingView';

test('every cover goes when the data has arrived, and none appears afterwards', () => {
  const tell = (finished: boolean) => act(() => eventListener.emitEvent('FINISH_LOADING_REQUIRED_API', finished));
  const covers = [render(<RequiredApiLoadingView />), render(<RequiredApiLoadingView />)];
  const covered = () => covers.map(({ container }) => container.childElementCount > 0);
  tell(false);
  expect(covered()).toEqual([true, true]);
  tell(true);
  // This cover mounts after the event was sent, so it cannot have heard it and must still start
  // out empty.
  covers.push(render(<RequiredApiLoadingView />));
  expect(covered()).toEqual([false, false, false]);
  tell(false);
  expect(covered()).toEqual([false, false, false]);
});
