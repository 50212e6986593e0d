import type { SubscriptionProduct } from '#/core/api/types/shopping';
import { createSelector } from '#/store/selectors/createSelector';
import type { RootState } from '#/store/slices/slices';
import type { ProductRecord } from '#/store/slices/subscription';

export const categoriesSelector = ({ subscription }: Pick<RootState, 'subscription'>) => subscription.listCategory;
export const productsSelector = ({ subscription }: Pick<RootState, 'subscription'>) => subscription.listProduct;

/** A route keeps a product as it was when the page opened. The catalogue may have a newer record of it. */
export const newestOf = (catalogue: readonly ProductRecord[], product: SubscriptionProduct): ProductRecord =>
  catalogue.find(({ id }) => id === product.id) ?? (product as ProductRecord);

export const hasCardsSelector = ({ subscription }: Pick<RootState, 'subscription'>) =>
  subscription.listProduct.length > 0 || subscription.listSubscription.length > 0;

/** The categories with at least one card on sale. */
export const categoriesHasProductSelector = createSelector(
  [categoriesSelector, productsSelector],
  (categories, products) => {
    const sold = new Set(products.flatMap((product) => product.categories?.map(({ id }) => id) ?? []));
    return categories.filter(({ id }) => sold.has(id));
  },
);
