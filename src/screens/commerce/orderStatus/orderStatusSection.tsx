/*
 * Shows `RaroziRavaStatusView` in the gallery with fixed orders, so its looks can be compared
 * without a member or a request.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { RaroziRavaStatusView } from './RaroziRavaSettingScreen';
import type { SpecialOrder } from './specialOrder';

const order: SpecialOrder = { image: '/_media/goods-tongs.jpg', storeName: '渋谷店', input: 'HANAKO' };
/**
 * The empty order is what `findSpecialOrder` returns for a member who has none.
 */
const states: [name: string, order: SpecialOrder][] = [
  ['kept at the store', { ...order, shippingType: 'PICK_UP', status: 'ARRIVED_IN_STORE' }],
  ['on its way home', { ...order, shippingType: 'DELIVERY', status: 'ACCEPTED' }],
  ['none', {}],
];

const Section = () =>
  states.map(([name, shown]) => (
    <State key={name} name={name} wide>
      <RaroziRavaStatusView order={shown} />
    </State>
  ));

export const orderStatusSection: GallerySection = { name: 'OrderStatus', Section };
