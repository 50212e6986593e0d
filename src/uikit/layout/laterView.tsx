import { type ComponentType, useSyncExternalStore } from 'react';

import { createListeners } from '#/core/events/listeners';

const views = new Map<string, ComponentType<object>>();
const listeners = createListeners();

/** For code that is loaded after the start. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each view knows its own properties
export function provideLaterViews(more: { [name: string]: ComponentType<any> }): void {
  for (const [name, view] of Object.entries(more)) views.set(name, view);
  listeners.tell();
}

/** A view of the first screen that draws with a heavy library: its code comes with that of the pages. */
export const useLaterView = <Props extends object>(name: string) =>
  useSyncExternalStore(listeners.add, () => views.get(name)) as ComponentType<Props> | undefined;

/** The same with something plain of its size, which keeps its place until then. */
export function laterView<Props extends object>(name: string, Plain: ComponentType<Props>): ComponentType<Props> {
  return function LaterView(props) {
    const View = useLaterView<Props>(name);
    return View ? <View {...props} /> : <Plain {...props} />;
  };
}
