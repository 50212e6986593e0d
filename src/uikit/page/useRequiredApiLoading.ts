import { useEffect, useState } from 'react';

import { eventListener } from '#/core/events/appEvents';

/** Whether the data that the app needs at the start is still missing. Once it has arrived, this stays false. */
export function useRequiredApiLoading(): boolean {
  const [loading, setLoading] = useState(() => !eventListener.getState('FINISH_LOADING_REQUIRED_API'));
  useEffect(() => {
    if (!loading) return;
    const finish = (finished = false) => finished && setLoading(false);
    // It may have arrived between the first render and this effect.
    finish(eventListener.getState('FINISH_LOADING_REQUIRED_API'));
    const listener = eventListener.addEventListener('FINISH_LOADING_REQUIRED_API', finish);
    return () => void eventListener.removeEventListener(listener);
  }, [loading]);
  return loading;
}
