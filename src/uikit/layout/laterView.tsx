import { type ComponentType, useSyncExternalStore } from 'react';

import { createListeners } from '#/core/events/listeners';

const views = new Map<string, ComponentType<object>>();
const listeners = createListeners();

/** Adds views whose code loads after the start. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each view knows its own properties
export function provideLaterViews(more: { [name: string]: ComponentType<any> }): void {
  for (const [name, view] of Object.entries(more)) views.set(name, view);
  listeners.tell();
}

/** A view of the first screen that needs a heavy library. Undefined until its code has loaded after the start. */
export const useLaterView = <Props extends object>(name: string) =>
  useSyncExternalStore(listeners.add, () => views.get(name)) as ComponentType<Props> | undefined;

/** Like `useLaterView`, but until then a plain view of the same size keeps the place. */
export function laterView<Props extends object>(name: string, Plain: ComponentType<Props>): ComponentType<Props> {
  return function LaterView(props) {
    const View = useLaterView<Props>(name);
    return View ? <View {...props} /> : <Plain {...props} />;
  };
}
