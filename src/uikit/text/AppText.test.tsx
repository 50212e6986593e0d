import { render } from '@testing-library/react';

import { R } from '#/resource/registry';

import { AppText } from './AppText';

test('a text without a colour has the standard one, or that of the text around it', () => {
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
