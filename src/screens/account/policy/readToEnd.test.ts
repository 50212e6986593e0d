/*
 * Checks the limits at which isAtEnd counts a text as read.
 */
import { isAtEnd } from './readToEnd';

/**
 * Leaves 400 pixels unseen, and the cases lay their own measures over it: offset 395 leaves 5,
 * which passes, and 394 leaves 6.
 */
const text = { content: 900, visible: 500, offset: 0, isLoaded: true };

test.each([
  ['a long text', {}, false],
  ['one scrolled almost to the end', { offset: 395 }, true],
  ['one that still hides a line', { offset: 394 }, false],
  ['a short text', { content: 500 }, true],
  ['a short text that may grow yet', { content: 500, isLoaded: false }, false],
  ['a text without a height yet', { content: 0 }, false],
  ['a text without a place yet', { visible: 0, offset: 900 }, false],
])('%s: %o is read: %s', (_case, measures, expected) => {
  expect(isAtEnd({ ...text, ...measures })).toBe(expected);
});
