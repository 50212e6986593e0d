import type { FeatureRoutes } from '#/app/gate/feature';

export const staffRoutes: FeatureRoutes = {
  pages: { PhotoGalleryFlow: {}, StaffGalleryFlow: {}, TipFlow: {}, TipScreen: {}, Torvessa: {} },
};
