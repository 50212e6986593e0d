/*
 * Pins down what callers of the event bus and of the used-product list rely on: which emits reach
 * a listener, how ids are given out, and how long a product stays marked. The first test uses the
 * shared `eventListener` and the last two the shared `subscriptionState`, so what they leave
 * behind lasts into later tests. The two in between build a bus of their own.
 */
import { eventListener } from './appEvents';
import { EventListener } from './EventListener';
import { subscriptionState } from './subscriptionState';

test('an equal value is not told again, even as a new object', () => {
  const told = jest.fn();
  eventListener.addEventListener('FINISH_LOADING_REQUIRED_API', told);
  eventListener.addEventListener('EARN_POINT_THREAD', told);
  eventListener.emitEvent('FINISH_LOADING_REQUIRED_API', false);
  eventListener.emitEvent('FINISH_LOADING_REQUIRED_API', true);
  eventListener.emitEvent('FINISH_LOADING_REQUIRED_API', true);
  // This object is new but equal in content to the value already held, so the expected calls
  // contain no `free`.
  eventListener.emitEvent('EARN_POINT_THREAD', { status: 'free' });
  eventListener.emitEvent('EARN_POINT_THREAD', { status: 'scanning' });
  expect(told.mock.calls).toEqual([[false], [true], [{ status: 'scanning' }]]);
});

test('ids are never used twice, and one listener can be notified alone', () => {
  const bus = new EventListener<{ tick: number; other: number }>();
  const listener = jest.fn();
  // A name that is not a string is refused and uses up no number: the next listener still gets
  // `EVENT_1_tick`.
  expect(bus.addEventListener(5 as never, listener)).toBe(false);
  const first = bus.addEventListener('tick', jest.fn());
  bus.removeEventListener(first);
  const second = bus.addEventListener('other', listener);
  expect([first, second]).toEqual(['EVENT_1_tick', 'EVENT_2_other']);
  // `forEventID` picks the listener by id alone, so one that was added for `other` receives a
  // `tick` value. Without it, 8 reaches nobody, as the only `tick` listener is gone.
  bus.notifyListener('tick', 7, { forEventID: 'EVENT_2_other' });
  bus.notifyListener('tick', 8);
  expect(listener.mock.calls).toEqual([[7]]);
  expect([bus.removeEventListener('unknown'), bus.removeEventListener(2)]).toEqual([true, false]);
});

test('a listener that is removed during a notification still gets it', () => {
  const bus = new EventListener<{ tick: number }>();
  const last = jest.fn();
  let id: string | false = false;
  // Reads `id` when it runs, by which time the next line has set it to the listener behind this
  // one.
  bus.addEventListener('tick', () => bus.removeEventListener(id));
  id = bus.addEventListener('tick', last);
  bus.emitEvent('tick', 1);
  bus.emitEvent('tick', 2);
  expect(last.mock.calls).toEqual([[1]]);
});

test('listeners get copies of the used products, and a product counts once', () => {
  const lists: string[][] = [];
  const remove = subscriptionState.addEventListener('productUsed', (ids) => {
    lists.push([...ids]);
    // Changes only this listener's copy. If the state handed out its own array, `foreign` would
    // turn up in the later lists.
    ids.push('foreign');
  });
  subscriptionState.trackProductUsed('a');
  subscriptionState.trackProductUsed('a');
  subscriptionState.clearProductUsed();
  // Clearing tells the listeners even if the list is already empty, hence the second `[]`.
  subscriptionState.clearProductUsed();
  remove();
  subscriptionState.trackProductUsed('b');
  expect(lists).toEqual([['a'], [], []]);
  expect(subscriptionState.getProductUsed()).toEqual(['b']);
});

test('a product is marked for as long as its use runs', () => {
  jest.useFakeTimers();
  // The test before leaves `b` marked.
  subscriptionState.clearProductUsed();
  subscriptionState.trackProductUsed('a', 60);
  // 60 seconds become 60,000 ms, so one millisecond is left here.
  jest.advanceTimersByTime(59_999);
  expect(subscriptionState.getProductUsed()).toEqual(['a']);
  jest.advanceTimersByTime(1);
  expect(subscriptionState.getProductUsed()).toEqual([]);
  jest.useRealTimers();
});
