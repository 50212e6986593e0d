import { useEffect, useState } from 'react';

import { subscriptionState } from '../events/subscriptionState';

/** The member-card products whose use by a store's code is still running. */
export function useUsedProducts(): readonly string[] {
  const [used, setUsed] = useState(subscriptionState.getProductUsed);
  useEffect(() => subscriptionState.addEventListener('productUsed', setUsed), []);
  return used;
}
