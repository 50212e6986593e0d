/*
 * Tests a PIN's lifetime at two levels: the pure functions at a fixed time, then the rendered card
 * under a fake clock. The card tests move the clock and the frames separately, which tells a card
 * that reads the clock from one that counts its ticks.
 */
import { act, render, screen } from '@testing-library/react';

import { R } from '#/resource/registry';

import { PinCard } from './PinCard';
import { fractionLeft, secondsLeft, stageOf } from './pinLife';

const now = 1_700_000_000_000;
/**
 * `left` is in milliseconds. The PIN is created 30 seconds before its end, so the whole span stays
 * the same for any `left`, unless `others` replaces a time.
 */
const pinWith = (left: number, others = {}) => ({
  ...{ currentPIN: '0042', maxLifeCycle: 30, createdTime: now + left - 30_000, expiredTime: now + left },
  ...others,
});

// Each row ends with fraction, seconds and colour. 7,500 ms give 7.5 seconds, rounded up to 8.
// Exactly half already has the second colour, since the first needs more than 0.5. With 45,000 ms
// left, the creation lies 15 seconds ahead of the clock, hence 1.5.
it.each([
  ['fresh', pinWith(30_000), 1, 30, 'progressPinBar'],
  ['at half its life', pinWith(15_000), 0.5, 15, 'progressPinBarOneHalf'],
  ['at a quarter', pinWith(7_500), 0.25, 8, 'progressPinBarOneFourth'],
  ['in its last second', pinWith(300), 0.01, 1, 'progressPinBarOneFourth'],
  ['over', pinWith(-1), 0, 0, 'progressPinBar'],
  ['used at the till', pinWith(20_000, { isChecked: true }), 0, 0, 'progressPinBar'],
  ['gone from the state', { createdTime: 0, expiredTime: 0, maxLifeCycle: 0 }, 0, 0, 'progressPinBar'],
  ['without a beginning', pinWith(20_000, { createdTime: undefined }), 0, 0, 'progressPinBar'],
  ['made before the clock was set back', pinWith(45_000), 1.5, 45, 'progressPinBar'],
])('a PIN %s', (_name, pin, fraction, seconds, stage) => {
  expect([fractionLeft(pin, now), secondsLeft(pin, now), stageOf(pin, now)]).toEqual([fraction, seconds, stage]);
});

describe('the card', () => {
  beforeEach(() => jest.useFakeTimers({ now }));
  afterEach(() => jest.useRealTimers());

  it('shows the true time after a minute in which nothing ran', () => {
    const pin = pinWith(90_000, { maxLifeCycle: 90, createdTime: now });
    const { container } = render(<PinCard pin={pin} seen />);
    const shown = () => {
      const [length = 0, circumference = 1] = String(
        container.querySelectorAll('circle')[1]?.getAttribute('stroke-dasharray') ?? '0 1',
      )
        .split(/[ ,]+/)
        .map(Number);
      // The PIN is cut out first, so that its digits cannot be taken for the countdown.
      return [
        /\d+(?= )/.exec(container.textContent?.replace('0042', '') ?? '')?.[0],
        (length / circumference).toFixed(2),
      ];
    };
    expect(shown()).toEqual(['90', '1.00']);
    // Moves the clock without running a timer. The 16 ms after it let one frame run: 29,984 ms are
    // left, which round up to 30 seconds and a third of the ring.
    jest.setSystemTime(now + 60_000);
    act(() => jest.advanceTimersByTime(16));
    expect(shown()).toEqual(['30', '0.33']);
    jest.setSystemTime(now + 90_000);
    act(() => jest.advanceTimersByTime(16));
    expect(container.textContent).toContain('GET PIN');
    expect(container.querySelector('circle')).toBeNull();
  });

  it('says the PIN digit by digit, then its end, and only then offers a button', () => {
    window.__phone.announcements = [];
    const button = () => screen.queryByRole('button', { name: R.I18n.t('get_pin') });
    render(<PinCard pin={pinWith(30_000)} seen />);
    expect([screen.getByLabelText('0 0 4 2').textContent, button()]).toEqual(['0042', null]);
    // One millisecond past the end; the next frame sees it and stops the loop.
    jest.setSystemTime(now + 30_001);
    act(() => jest.advanceTimersByTime(16));
    expect([window.__phone.announcements, button()]).toEqual([[R.I18n.t('pin_has_expired')], expect.anything()]);
  });
});
