type Handle = ReturnType<typeof setTimeout>;
type TimersByOwner = WeakMap<object, Map<string, Handle>>;

const timeouts: TimersByOwner = new WeakMap();
const intervals: TimersByOwner = new WeakMap();

function remember(timers: TimersByOwner, owner: object, name: string, handle: Handle): void {
  const named = timers.get(owner);
  if (named) named.set(name, handle);
  else timers.set(owner, new Map([[name, handle]]));
}

function clear(timers: TimersByOwner, stop: (handle: Handle) => void, owner: object, name?: string): void {
  const named = timers.get(owner);
  if (!named) return;
  for (const [key, handle] of [...named]) {
    if (name !== undefined && key !== name) continue;
    stop(handle);
    named.delete(key);
  }
}

/**
 * Each owner has its timers by name. A new timer replaces a running one of the same name. Timers do not stop when
 * their owner goes away, so each owner has to clear its own.
 */
export const Timer = {
  setTimeout(owner: object, name: string, callback: () => void, milliseconds: number): void {
    Timer.clearTimeout(owner, name);
    const handle = setTimeout(() => {
      try {
        callback();
      } finally {
        // The callback may have started the next timer of this name.
        const named = timeouts.get(owner);
        if (named?.get(name) === handle) named.delete(name);
      }
    }, milliseconds);
    remember(timeouts, owner, name, handle);
  },

  /** Without a name, this clears every timeout of the owner. */
  clearTimeout(owner: object, name?: string): void {
    clear(timeouts, clearTimeout, owner, name);
  },

  timeoutExists(owner: object, name: string): boolean {
    return timeouts.get(owner)?.has(name) ?? false;
  },

  setInterval(owner: object, name: string, callback: () => void, milliseconds: number): void {
    Timer.clearInterval(owner, name);
    remember(intervals, owner, name, setInterval(callback, milliseconds));
  },

  /** Without a name, this clears every interval of the owner. */
  clearInterval(owner: object, name?: string): void {
    clear(intervals, clearInterval, owner, name);
  },

  intervalExists(owner: object, name: string): boolean {
    return intervals.get(owner)?.has(name) ?? false;
  },
};
