import { shallowEqual } from '#/core/utils/comparison';

export type EventCallback<Value = unknown> = (value: Value) => void;
type ValueOf<Events, Name> = Name extends keyof Events ? Events[Name] : never;

/**
 * Keeps the current value of each event, and notifies the event's listeners when it changes. `Events` maps the
 * event names to the types of their values.
 */
export class EventListener<Events extends object = { [name: string]: unknown }> {
  private readonly state: Partial<Events>;
  private counter = 0;
  private readonly listeners = new Map<string, { name: keyof Events; callback: EventCallback<never> }>();

  constructor(initialState: Partial<Events> = {}) {
    this.state = { ...initialState };
  }

  getState<Name extends keyof Events>(name: Name): Events[Name] | undefined {
    return this.state[name];
  }

  /**
   * Returns whether the value was stored. A false, 0 or empty current value is always replaced, so listeners are
   * notified even if the new value is equal.
   */
  updateState<Name extends keyof Events>(name: Name, value: Events[Name]): boolean {
    const current = this.state[name];
    if (current && shallowEqual(current, value)) return false;
    this.state[name] = value;
    return true;
  }

  /** Returns the id for `removeEventListener`, or false if an argument is invalid. */
  addEventListener<Name extends keyof Events>(name: Name, callback: EventCallback<Events[Name]>): string | false {
    if (typeof name !== 'string' || typeof callback !== 'function') return false;
    this.counter += 1;
    const id = `EVENT_${this.counter}_${name}`;
    this.listeners.set(id, { name, callback });
    return id;
  }

  removeEventListener(id: unknown): boolean {
    if (typeof id !== 'string') return false;
    this.listeners.delete(id);
    return true;
  }

  /** With `forEventID`, only that listener is notified, whatever event it listens to. */
  notifyListener<Name extends keyof Events>(name: Name, value: Events[Name], options?: { forEventID?: string }): void {
    const only = options?.forEventID;
    // Loops over a copy: listeners that a callback adds or removes count from the next notification on.
    for (const [id, listener] of [...this.listeners]) {
      const told = only === undefined ? listener.name === name : id === only;
      if (told) (listener.callback as EventCallback<ValueOf<Events, Name>>)(value as ValueOf<Events, Name>);
    }
  }

  emitEvent<Name extends keyof Events>(name: Name, value: Events[Name]): void {
    if (this.updateState(name, value)) this.notifyListener(name, value);
  }
}
