import { useEffect, useState } from 'react';

import { Spinner } from '#/uikit/progress/Spinner';

/** Most waits are shorter, and a spinner that only flashes is distracting. */
const PATIENCE = 300;

/** A spinner for a wait that may be short. */
export function PatientSpinner() {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return isLong && <Spinner />;
}
