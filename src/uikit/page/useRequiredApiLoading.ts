import { useEffect, useState } from 'react';

import { eventListener } from '#/core/events/appEvents';

/** Whether the data that screens need at start is still to come. Once it is there, it stays. */
export function useRequiredApiLoading(): boolean {
  const [loading, setLoading] = useState(() => !eventListener.getState('FINISH_LOADING_REQUIRED_API'));
  useEffect(() => {
    if (!loading) return;
    const finish = (finished = false) => finished && setLoading(false);
    // It may have come between the first drawing and now.
    finish(eventListener.getState('FINISH_LOADING_REQUIRED_API'));
    const listener = eventListener.addEventListener('FINISH_LOADING_REQUIRED_API', finish);
    return () => void eventListener.removeEventListener(listener);
  }, [loading]);
  return loading;
}
