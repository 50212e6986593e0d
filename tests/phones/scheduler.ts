/*
 * Hands each piece of work to the engine as a start of its own; the priority is accepted but not
 * used.
 */
import type { Engine } from './engine';

interface Task {
  id: number;
  work: (isLate: boolean) => unknown;
}

/** Replaces React Native's scheduler, which runs React's work one task after the other. */
export function scheduler(engine: Engine) {
  function start(task: Task): void {
    task.id = engine.start(() => {
      const rest = task.work(false);
      // A returned function is the rest of the work. It goes on in the same task object under a
      // new id, so cancelling with that object stops the rest that is pending.
      if (typeof rest === 'function') start(Object.assign(task, { work: rest }));
    });
  }
  return {
    unstable_scheduleCallback(_priority: number, work: Task['work']): Task {
      const task = { id: 0, work };
      start(task);
      return task;
    },
    unstable_cancelCallback: ({ id }: Task) => engine.stop(id),
    unstable_shouldYield: () => false,
    unstable_requestPaint: () => undefined,
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_now: engine.now,
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
  };
}
