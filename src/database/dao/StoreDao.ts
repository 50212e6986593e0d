import { LocalDatabase } from '../LocalDatabase';

export const StoreDao = {
  /** A store or a retailer. */
  getStoreById: (id: string) => LocalDatabase.find('Store', id),
};
