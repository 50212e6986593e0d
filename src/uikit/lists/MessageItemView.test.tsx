/*
 * Renders message rows and section titles with the Japanese texts and checks the highlighting, the
 * keyboard order, the dates and the fallbacks for a missing sender.
 */
import { render } from '@testing-library/react';

import { R } from '#/resource/registry';

import { MessageItemView } from './MessageItemView';
import { MessageSectionView } from './MessageSectionView';

beforeEach(() => {
  R.I18n.locale = 'ja';
  R.I18n.translations = R.Locales;
});

/**
 * Built from local time, so it reads 09:05 on 5 March in any time zone. The division turns
 * milliseconds into the seconds a message holds.
 */
const message = {
  ...{ id: 'a', subject: 'abcdefg', firstLineContent: 'xy', readMarkLocal: true },
  receivedTime: new Date(2024, 2, 5, 9, 5).getTime() / 1000,
};

// The positions stand for name, subject and first line. Position 3 and the two letters of "de"
// split the subject into "abc", "de" and "fg".
it('only the searched part has the other colour', () => {
  const { getByText } = render(
    <MessageItemView
      message={{ ...message, matchedTextIndexes: [-1, 3, -1] }}
      index={0}
      keySection="today"
      searchingText="de"
      highlightTextColor="rgb(1, 2, 3)"
    />,
  );
  expect(getByText('de').style.color || getComputedStyle(getByText('de')).color).toBe('rgb(1, 2, 3)');
  expect(getByText('de').parentElement?.textContent).toBe('abcdefg');
  expect(getByText('xy').children).toHaveLength(0);
});

it('a keyboard reaches the message before its delete button', () => {
  const { container } = render(<MessageItemView message={message} index={0} keySection="today" />);
  const [first] = container.querySelectorAll('[tabindex="0"], button');
  expect(first?.textContent).toContain('09:05');
});

it.each([
  ['today', '09:05'],
  ['2-2024', '03月05日'],
])('in the section %s a message without a sender shows %s', (keySection, date) => {
  const { container } = render(
    <MessageItemView message={{ ...message, matchedTextIndexes: [-1, -1, -1] }} index={0} keySection={keySection} />,
  );
  // The first U is the initial drawn in place of a logo. The positions of -1 are needed, since
  // without them the three lines stay empty.
  expect(container.textContent).toBe(`UUnknown${date}abcdefgxy`);
});

// Months in a section key count from 0, so 11 is December.
it.each([
  ['today', '今日'],
  ['11-2023', '2023年12月'],
])('the section %s has the title %s', (title, text) => {
  expect(render(<MessageSectionView title={title} />).container.textContent).toBe(text);
});
