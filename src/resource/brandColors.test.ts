import { brandColors, statusBarsOn } from './brandColors';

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
