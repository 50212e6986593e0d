/*
 * Holds the fetched products; a fetch replaces the whole list, and a change of app empties it.
 */
import type { Product } from '#/core/api/types/shopping';

import { createSlice } from './slice';

export interface ProductState {
  listProduct: Product[];
}

const defaults: ProductState = { listProduct: [] };

export const product = createSlice(() => defaults, {
  FETCH_PRODUCT: (_state, { listProduct }) => ({ listProduct }),
  CHANGE_APP: () => defaults,
});
