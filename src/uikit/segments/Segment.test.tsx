/*
 * Runs one script against both looks of the segmented control: press an item, release elsewhere,
 * then select through the ref handle. The tab marked as selected and the reported indexes must
 * agree after each step.
 */
import { act, fireEvent, render } from '@testing-library/react';
import { createRef } from 'react';

import { Segment, type SegmentHandle } from './Segment';

it.each([undefined, 'gorvent'])('look %s: a touch selects an item when it ends, even outside the item', (type) => {
  const onItemSelected = jest.fn();
  const control = createRef<SegmentHandle>();
  const { getAllByRole } = render(
    <Segment ref={control} type={type} items={['a', 'b', 'c']} tintColor="#4D4D4D" onItemSelected={onItemSelected} />,
  );
  const selected = () => getAllByRole('tab').findIndex((tab) => tab.getAttribute('aria-selected') === 'true');
  const [, second] = getAllByRole('tab');
  fireEvent.mouseDown(second!, { buttons: 1 });
  expect([selected(), (second!.firstElementChild as HTMLElement).style.backgroundColor]).toEqual([
    0,
    'rgba(77, 77, 77, 0.1)',
  ]);
  fireEvent.mouseUp(document.body);
  expect(selected()).toBe(1);
  act(() => control.current?.update(2));
  expect(selected()).toBe(2);
  act(() => control.current?.update(2));
  // The second update(2) changes nothing on screen but is still reported, hence the repeated 2.
  expect(onItemSelected.mock.calls).toEqual([[1], [2], [2]]);
});
