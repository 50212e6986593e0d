/*
 * Checks through the rendered tabs which one is selected, what a press reports and which borders
 * text tabs get.
 */
import { fireEvent, render } from '@testing-library/react';

import { R } from '#/resource/registry';

import { ScrollSegment } from './ScrollSegment';

/**
 * The second entry has both a name and a title, and the name must win. The third has neither.
 */
const data = [{ id: 'a', title: 'A' }, { id: 'b', name: 'B', title: 'not this' }, { id: 'c' }];

// 3 is past the last index, so the first tab is selected. -1 passes the bar's check and matches no
// tab, so `findIndex` also gives -1.
it.each([
  [undefined, 0],
  [1, 1],
  [3, 0],
  [-1, -1],
])('with %s selected, tab %s is', (selectedIndex, expected) => {
  const onItemPress = jest.fn();
  const { getAllByRole, getByRole } = render(<ScrollSegment {...{ data, selectedIndex, onItemPress }} />);
  const selected = () => getAllByRole('tab').findIndex((tab) => tab.getAttribute('aria-selected') === 'true');
  expect(selected()).toBe(expected);
  fireEvent.click(getByRole('tab', { name: 'B' }));
  expect(onItemPress.mock.calls).toEqual([[1]]);
  // The selection stays, because the parent has not changed `selectedIndex`.
  expect(selected()).toBe(expected);
});

it.each([
  ['the usual border', {}, '2px'],
  ["the edition's border", { cmsSegmentItemStyle: { borderWidth: 1 } }, '1px'],
  ['no border', { cmsSegmentItemStyle: { borderWidth: 1 }, hideSegmentBorderWhenSelected: true }, '0px'],
])('text tabs have %s, and none below', (_, layout, width) => {
  const before = { ...R.Layout };
  Object.assign(R.Layout, layout);
  // The tabs read `R.Layout` while they render, so the values must be assigned before this.
  const { getByRole } = render(<ScrollSegment data={data} onItemPress={jest.fn()} />);
  Object.assign(R.Layout, before);
  const { borderTopWidth, borderBottomWidth } = getByRole('tab', { name: 'A' }).style;
  expect([borderTopWidth, borderBottomWidth]).toEqual([width, '0px']);
});
