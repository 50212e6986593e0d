/*
 * True until the app reports its first phase, then true only while that is `active`.
 */
import { useEffect, useState } from 'react';

import { lifecycle } from '#/platform/lifecycle';

export function useIsForeground(): boolean {
  const [isForeground, setForeground] = useState(true);
  useEffect(() => lifecycle.subscribe((phase) => setForeground(phase === 'active')), []);
  return isForeground;
}
