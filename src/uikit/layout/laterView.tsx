import { type ComponentType, useSyncExternalStore } from 'react';

const views = new Map<string, ComponentType<object>>();
const waiting = new Set<() => void>();

function subscribe(listener: () => void): () => void {
  waiting.add(listener);
  return () => void waiting.delete(listener);
}

/** For code that is loaded after the start. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each view knows its own properties
export function provideLaterViews(more: { [name: string]: ComponentType<any> }): void {
  for (const [name, view] of Object.entries(more)) views.set(name, view);
  for (const listener of waiting) listener();
}

/** A view of the first screen that draws with a heavy library: its code comes with that of the pages. */
export const useLaterView = <Props extends object>(name: string) =>
  useSyncExternalStore(subscribe, () => views.get(name)) as ComponentType<Props> | undefined;

/** The same with something plain of its size, which keeps its place until then. */
export function laterView<Props extends object>(name: string, Plain: ComponentType<Props>): ComponentType<Props> {
  return function LaterView(props) {
    const View = useLaterView<Props>(name);
    return View ? <View {...props} /> : <Plain {...props} />;
  };
}
