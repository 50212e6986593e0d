import { processColor } from 'react-native';

import { brandColors, statusBarsOn } from './brandColors';
import { parseToPureColors } from './colorReferences';
import { BaseColors, Colors, unreadColors } from './colors';

/** As the guidelines for accessible web pages measure it: from 1 for equal colours to 21 for black on white. */
function contrast(one: string, other: string): number {
  const light = (color: string) => {
    const [red = 0, green = 0, blue = 0] = [1, 3, 5]
      .map((start) => Number.parseInt(color.slice(start, start + 2), 16) / 255)
      .map((part) => (part <= 0.04 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
    return 0.2126 * red + 0.7152 * green + 0.0722 * blue + 0.05;
  };
  const ratio = light(one) / light(other);
  return Math.max(ratio, 1 / ratio);
}

test.each([
  ['a light colour on a dark bar', '#F4B942', '#0B2545', 'light-content'],
  ['a light colour on a light bar', '#F4B942', '#FFF3D6', 'dark-content'],
  ['a dark colour on a light bar', '#00695C', '#E0F2F1', 'dark-content'],
  ['a dark colour on a dark bar', '#BF0200', '#1A1A1A', 'light-content'],
])('texts can be read with %s', (_case, primary, bar, letters) => {
  const colors = brandColors({ primary, bar });
  const pairs = [
    [colors.buttonText, colors.button],
    [colors.requireLoginButtonText, colors.requireLoginButton],
    [colors.exchangePoint, colors.exchangeAmountBox],
    [colors.customerNameTitleText, colors.pointBackground1],
    [colors.stampColor, colors.pointBackground1],
    [colors.pointViewQRButtonTitle, colors.pointViewQRButtonBackground],
    [colors.buttonText, colors.storeReserveButton],
    [colors.white, colors.couponTagPerAccount],
    [colors.navBarTitle, colors.navBar],
    [colors.tabbarText, colors.tabbar],
    [colors.tabbarSelectedText, colors.tabIndicator],
    [colors.loginForm, colors.loginBackground],
    // Read as a text, and the ground of white texts.
    [colors.primary, colors.white],
  ] as const;
  expect(pairs.filter(([text, ground]) => contrast(text, ground) < 3)).toEqual([]);
  expect(statusBarsOn(bar)).toMatchObject({ MAIN: letters, SPLASH: 'dark-content' });
});

/** Roles with a colour of their own, whatever the brand. */
const exceptions = [
  // The providers prescribe them.
  ...['facebookButtonBackground', 'googleButtonBackground', 'lineButtonBackground'],
  // They match the pictures beside them, which all editions share.
  ...['couponPaymentBackgroundColor', 'couponShowBackgroundColor'],
  ...['lotteryButtonBackground', 'lotteryRedeemBgEnable'],
  // Gold and bronze. Silver is grey.
  ...['rankingIconTierFirst', 'rankingIconTierThird'],
  // Only developers see it.
  'DevSettingTint',
];

test('in a grey brand, nothing but the exceptions is coloured', () => {
  const [dark, light] = ['#444444', '#EEEEEE'];
  const grey = { primary: dark, bar: light, highlight: light, warning: dark, accent: dark, success: dark };
  const coloured = Object.entries(parseToPureColors({ ...Colors, ...brandColors(grey) })).filter(([role, color]) => {
    if (role in BaseColors || role in unreadColors) return false;
    const value = Number(processColor(color));
    const channels = [16, 8, 0].map((shift) => (value >> shift) & 255);
    return Math.max(...channels) - Math.min(...channels) > 32;
  });
  expect(coloured.map(([role]) => role).sort()).toEqual([...exceptions].sort());
});
