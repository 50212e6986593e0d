/*
 * Renders the splash with a changed launch colour and checks that its ground takes it: #141414 is
 * rgb(20, 20, 20).
 */
import { render, screen } from '@testing-library/react';

import { device } from '#/platform/device';

import { SplashScreen } from './SplashScreen';

test('the splash has the ground of the launch screen, so that a dark start does not flash', () => {
  device.launchColor = '#141414';
  render(<SplashScreen />);
  expect(getComputedStyle(screen.getByTestId('splash_screen')).backgroundColor).toBe('rgb(20, 20, 20)');
});
