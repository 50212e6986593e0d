/*
 * Loads one template at a time under the same key and compares the rendered pieces, in order, with
 * the expected cuts.
 */
import { render } from '@testing-library/react';
import { Text } from 'react-native';

import { R } from '#/resource/registry';

import { I18nText, type TextFilling } from './I18nText';

const link = () => <Text>*</Text>;

// A placeholder at the end leaves an empty last piece. One without a value disappears, but the
// text is still split there.
test.each<[string, Record<string, TextFilling>, string[]]>([
  ['Thank you', { value: 3 }, ['Thank you']],
  ['{{privacy}} and {{policy}}', { privacy: link, policy: link }, ['*', ' and ', '*', '']],
  ['Coming after {{value}}', { value: 5 }, ['Coming after 5', '']],
  ['By {{nobody}} alone', {}, ['By ', ' alone']],
])('"%s" is cut into pieces', (text, opts, pieces) => {
  R.load({ I18n: { locale: 'en' }, Locales: { en: { welcome: text } } });
  const { container } = render(<I18nText text={'welcome' as never} opts={opts} />);
  // The links are texts too, so their stars count as pieces.
  const texts = [...container.querySelectorAll('[dir]')].map((element) => element.textContent);
  expect(texts).toEqual(pieces);
});
