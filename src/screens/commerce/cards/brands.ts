import { createSelector } from '#/store/selectors/createSelector';
import type { RootState } from '#/store/slices/slices';

export const categoriesSelector = ({ subscription }: Pick<RootState, 'subscription'>) => subscription.listCategory;
export const productsSelector = ({ subscription }: Pick<RootState, 'subscription'>) => subscription.listProduct;

export const hasCardsSelector = ({ subscription }: Pick<RootState, 'subscription'>) =>
  subscription.listProduct.length > 0 || subscription.listSubscription.length > 0;

/** The categories of which there is a card on sale. */
export const categoriesHasProductSelector = createSelector(
  [categoriesSelector, productsSelector],
  (categories, products) => {
    const sold = new Set(products.flatMap((product) => product.categories?.map(({ id }) => id) ?? []));
    return categories.filter(({ id }) => sold.has(id));
  },
);
