import { useEffect, useState } from 'react';

import { subscriptionState } from '../events/subscriptionState';

/** The member-card products that were used by scanning a store's code, since the member signed in. */
export function useUsedProducts(): readonly string[] {
  const [used, setUsed] = useState(subscriptionState.getProductUsed);
  useEffect(() => subscriptionState.addEventListener('productUsed', setUsed), []);
  return used;
}
