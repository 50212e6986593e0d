/*
 * Counts how often full brightness is held while the app changes its phase and while a child
 * throws. The mocks replace the phone: one captures the phase listener, the other keeps the count.
 */
import { act, render } from '@testing-library/react';
import { Component, type ReactNode } from 'react';

import { brightness } from '#/platform/brightness';
import { lifecycle } from '#/platform/lifecycle';
import type { AppPhase } from '#/platform/lifecycle.types';

import { AdjustBrightnessView } from './AdjustBrightnessView';

/**
 * Renders nothing after an error, which unmounts the brightness view and so runs its cleanup.
 */
class Boundary extends Component<{ children: ReactNode }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });
  state = { hasFailed: false };
  render = () => (this.state.hasFailed ? null : this.props.children);
}

function Code({ isBroken }: { isBroken: boolean }) {
  if (isBroken) throw new Error('broken');
  return null;
}

test('the phone gets its brightness back in the background, and when the page breaks', () => {
  let bright = 0;
  let setPhase = (_phase: AppPhase): void => undefined;
  // React logs the error even though the boundary catches it.
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(lifecycle, 'subscribe').mockImplementation((listener) => {
    setPhase = listener;
    return () => undefined;
  });
  // Each hold adds one and its undo takes one away, so a forgotten undo would leave 1 and a
  // doubled one -1.
  jest.spyOn(brightness, 'maximise').mockImplementation(() => {
    bright++;
    return () => void bright--;
  });
  const page = (isBroken: boolean) => (
    <Boundary>
      <AdjustBrightnessView>
        <Code isBroken={isBroken} />
      </AdjustBrightnessView>
    </Boundary>
  );
  const { rerender } = render(page(false));
  const seen = [bright];
  for (const phase of ['background', 'active'] as const) {
    act(() => setPhase(phase));
    seen.push(bright);
  }
  // The same tree with a throwing child, so the mounted view is updated and then removed.
  rerender(page(true));
  expect([...seen, bright]).toEqual([1, 0, 1, 0]);
});
