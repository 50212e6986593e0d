/*
 * Feeds invented device measurements to `createDimens` and checks the bar heights, the size
 * classes and the values that selectors pick. Each case builds its own table, so no sizes carry
 * over between them. One test calls the real `measureDevice` instead, and the last swaps the
 * measurements after the table exists.
 */
import { type DeviceMeasures, measureDevice } from '#/resource/deviceMeasures';
import { createDimens } from '#/resource/dimens';
import type { SizeSelector } from '#/resource/sizeClasses';

/**
 * Fields in `more` replace the defaults whole, so `insets` needs both top and bottom.
 */
const device = (width: number, height: number, more: Partial<DeviceMeasures> = {}): DeviceMeasures => ({
  branch: 'android',
  window: { width, height },
  screen: { width, height },
  statusBar: 0,
  insets: { top: 0, bottom: 0 },
  ...more,
});
const dimensOf = (measures: DeviceMeasures) => createDimens(() => measures);

// The low Android has a ratio of exactly 1.5, which still counts as low, so each bar loses 4: 24 +
// 48 - 4 = 68. With insets, the notched top bar is 47 + 44 = 91; without them, the height 874
// reveals the notch and 44 + 44 = 88 applies.
it.each<[string, DeviceMeasures, Partial<ReturnType<typeof createDimens>>]>([
  ['Android', device(400, 800, { statusBar: 24 }), { TopBarHeight: 72, TabbarHeight: 48, ContentHeight: 680 }],
  ['a low Android', device(600, 900, { statusBar: 24 }), { TopBarHeight: 68, TabbarHeight: 44 }],
  ['an iPhone', device(375, 667, { branch: 'ios' }), { TopBarHeight: 64, TabbarHeight: 49, ButtonHeight: 44 }],
  [
    'a notched iPhone with insets',
    device(390, 844, { branch: 'ios', insets: { top: 47, bottom: 34 } }),
    { TopBarHeight: 91, TabbarHeight: 83 },
  ],
  ['a notched iPhone without', device(402, 874, { branch: 'ios' }), { TopBarHeight: 88, TabbarHeight: 83 }],
  [
    'a tablet, which has insets but no notch',
    device(820, 1180, { branch: 'ios', insets: { top: 24, bottom: 20 } }),
    { TopBarHeight: 60 },
  ],
])('fits the bars of %s', (_, measures, expected) => {
  expect(dimensOf(measures)).toMatchObject(expected);
});

it('uses the browser window as the screen, whatever the monitor is', () => {
  jest.spyOn(window, 'screen', 'get').mockReturnValue({ width: 1920, height: 1080 } as Screen);
  window.dispatchEvent(new Event('resize'));
  const measures = measureDevice();
  expect(measures.screen).toEqual(measures.window);
});

const classes = { small: 'small', normal: 'normal', large: 'large', xlarge: 'xlarge', default: 'default' };

// One height per class, in rising order, mostly at the limits: 710 / 400 = 1.775 is still small,
// 711 is normal.
it.each([
  ['DeviceHeight', 400, [640, 641, 681, 896]],
  ['SubscriptionDynamicDeviceHeight', 400, [640, 740, 741, 896]],
  ['DeviceRatio', 400, [710, 711, 760, 840]],
] as const)('%s knows the classes at %i by these heights', (selector, width, heights) => {
  const found = heights.map((height) => {
    const select: SizeSelector = dimensOf(device(width, height))[selector];
    return select(classes);
  });
  expect(found).toEqual(['small', 'normal', 'large', 'xlarge']);
});

it('a width of 360 is small in DeviceWidth, but normal in DeviceSize', () => {
  const { DeviceWidth, DeviceSize } = dimensOf(device(360, 720));
  expect([DeviceWidth(classes), DeviceSize(classes)]).toEqual(['small', 'normal']);
  expect(dimensOf(device(360, 639)).DeviceSize(classes)).toBe('small');
});

// The ratio is 2.2, so `xlarge` comes first, then `large`, then `default`; `normal` is passed
// over. A 0 counts as a value.
it.each([
  [{ large: 24, default: 20 }, 24],
  [{ xlarge: 30, large: 24, default: 20 }, 30],
  [{ xlarge: 0, large: 24, default: 20 }, 0],
  [{ small: 16, normal: 18, default: 32 }, 32],
])('picks from %j on a very long screen', (values, expected) => {
  expect(dimensOf(device(400, 880)).DeviceRatio(values)).toBe(expected);
});

it('only the selectors follow a window that changes', () => {
  // The closure reads this variable at each call, so reassigning it acts as a resize.
  let measures = device(400, 900);
  const dimens = createDimens(() => measures);
  measures = device(400, 600);
  expect(dimens.DeviceHeight(classes)).toBe('small');
  expect(dimens.SubscriptionDynamicDeviceHeight(classes)).toBe('xlarge');
  expect(dimens.MAX_HEIGHT).toBe(900);
});
