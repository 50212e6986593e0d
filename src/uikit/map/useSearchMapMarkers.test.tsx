/*
 * Runs `useSearchMapMarkers` without a map and follows one press from the callback to the end of
 * the spinner. It also checks that markers which have not changed keep the very same view, both
 * during a press and after the list of stores is replaced.
 */
import { act, renderHook } from '@testing-library/react';

import type { MarkedStore } from './SearchMapMarker';
import { useSearchMapMarkers } from './useSearchMapMarkers';

const stores: MarkedStore[] = [
  { id: 'open', mapX: '35.5', mapY: '139.5', typeAnchor: 'left' },
  { id: 'closed', mapX: '35', mapY: '139' },
  { id: 'nowhere', mapX: 'north', mapY: '139' },
  { id: 'half a place', mapX: '35', mapY: '' },
];
const isEnabled = ({ id }: MarkedStore) => id !== 'closed';

test('a store that can be chosen is reported once, and shows a spinner until the screen is done', () => {
  const pressed: [id: string, done: () => void][] = [];
  const onMarkerPressed = ({ id }: MarkedStore, done: () => void) => void pressed.push([id, done]);
  const { result, rerender } = renderHook(
    (shown) => useSearchMapMarkers({ stores: shown, isEnabled, onMarkerPressed }),
    {
      initialProps: stores,
    },
  );
  const press = (id: string) => act(() => result.current.onMarkerPress?.(id));
  const waiting = () => result.current.markers.filter(({ animated }) => animated).map(({ id }) => id);

  const atRest = result.current.markers;
  // The order of 'open' is -(35.5 + 139.5) * 1000 = -175000. The last two stores have no usable
  // position and so no marker.
  expect(atRest).toMatchObject([
    { id: 'open', position: { latitude: 35.5, longitude: 139.5 }, anchor: { x: 0, y: 1 }, order: -175_000 },
    { id: 'closed', anchor: { x: 0.5, y: 1 }, order: -174_000 },
  ]);
  // 'closed' is turned down by `isEnabled`, and the second 'open' because its spinner already
  // shows. Each press has its own `act`, so the next one uses the handler of the new render.
  for (const id of ['closed', 'open', 'open']) press(id);
  expect(pressed.map(([id]) => id)).toEqual(['open']);
  expect(waiting()).toEqual(['open']);
  // The map redraws a marker that gets a new view.
  expect(result.current.markers[1]?.view).toBe(atRest[1]?.view);

  act(() => pressed[0]?.[1]());
  expect(waiting()).toEqual([]);
  // The array is new but the 'closed' record in it is not, and the hook remembers markers by
  // record.
  rerender([{ id: 'new', mapX: '36', mapY: '139' }, ...stores.slice(1)]);
  expect(result.current.markers.map(({ id }) => id)).toEqual(['new', 'closed']);
  expect(result.current.markers[1]?.view).toBe(atRest[1]?.view);
});
