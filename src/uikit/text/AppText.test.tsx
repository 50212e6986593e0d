/*
 * Checks the colour and size that a text gets by itself, inside another text and under a page's
 * own limit. The results are read from the rendered styles.
 */
import { act, render } from '@testing-library/react';

import { phone } from '#/platform/phoneControls.web';
import { R } from '#/resource/registry';

import { AppText, LargestTextScale } from './AppText';

test('a text without a colour has the standard one, or that of the text around it', () => {
  // An unusual black proves that the colour comes from the loaded edition.
  R.load({ Colors: { black: 'rgb(1, 2, 3)' } });
  const { getByText } = render(
    <>
      <AppText text="alone" />
      <AppText style={{ color: undefined }} text="unset" />
      <AppText style={{ color: 'red' }}>
        <AppText text="within" />
      </AppText>
    </>,
  );
  const colorOf = (text: string) => getComputedStyle(getByText(text)).color;
  expect(['alone', 'unset'].map(colorOf)).toEqual(['rgb(1, 2, 3)', 'rgb(1, 2, 3)']);
  expect(colorOf('within')).not.toBe('rgb(1, 2, 3)');
});

test('texts grow with the member’s text size until they are large, and less where a page cannot grow', () => {
  const { getByText } = render(
    <>
      <AppText text="usual" />
      <AppText style={{ fontSize: 24 }} text="title" />
      <AppText style={{ fontSize: 48 }} text="balance">
        <AppText text="within" />
      </AppText>
      <LargestTextScale value={1.2}>
        <AppText style={{ fontSize: 20 }} text="card" />
      </LargestTextScale>
    </>,
  );
  act(() => phone.setTextSize(2));
  const sizes = ['usual', 'title', /^balance/, 'card'].map((text) => getComputedStyle(getByText(text)).fontSize);
  // At a text size of 2, 14 stops at the general limit, 14 * 1.5 = 21. For 24 the limit is 30 / 24
  // = 1.25, which gives 30. 48 is already above 30 and keeps its size, and the card gets 20 * 1.2
  // = 24.
  expect(sizes).toEqual(['21px', '30px', '48px', '24px']);
  // A size of its own would replace the 48 it inherits.
  expect(getByText('within').style.fontSize).toBe('');
});
