/*
 * Defines a gallery section that draws StoreButtonsView in six combinations of kinds and look,
 * with the same fixed store in each. Every sample gets a small Redux store of its own and
 * navigation calls that do nothing, so the buttons can be drawn without the app around them.
 */
import { useState } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import type { PlatformStore } from '#/core/api/types/store';
import type { StoreButtonFeature } from '#/resource/enums';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { StoreButtonsView } from './StoreButtonsView';

/**
 * Without `deliveryUrl` and `receiving`, the delivery check in storeFeatures fails with or without
 * a DELIVERY tab.
 */
const shibuya: PlatformStore = {
  id: 'shibuya',
  phone: '03-0129-1003',
  emailAddressPublic: 'shop004@pelorin.example',
  reservationUrl: 'https://reserve.example',
  takeoutUrl: 'https://takeout.example',
  websiteUrl: 'https://pelorin.example',
  systemSettings: [{ key: 'SHOPPING_STORE_ENABLE_TAKEOUT', value: 'true' }],
};
const nothing = () => undefined;
/**
 * The cast to never lets three empty calls stand in for a whole navigation object.
 */
const nowhere = { navigate: nothing, getState: nothing, dispatch: nothing } as never;

interface ButtonsProps {
  kinds: StoreButtonFeature[];
  last?: boolean;
  fullWidth?: boolean;
  showText?: boolean;
}

function Buttons({ kinds, ...look }: ButtonsProps) {
  // The initializer runs when a sample mounts, so later renders keep the same store. The reducer
  // ignores actions and returns the same values each time.
  const [state] = useState(() => legacy_createStore(() => ({ user: { bookingURL: '', accounts: [] } })));
  return (
    <Provider store={state}>
      <StoreButtonsView storeData={shibuya} storeContactButtons={kinds} rootNavigation={nowhere} {...look} />
    </Provider>
  );
}

const Section = () => (
  <State name="buttons" wide>
    <Buttons kinds={['phone', 'reserve']} />
    <Buttons kinds={['phone', 'delivery']} />
    <Buttons kinds={['phone', 'reserve']} last fullWidth />
    <Buttons kinds={['phone', 'reserve', 'take_out']} last fullWidth />
    <Buttons kinds={['phone', 'email', 'reserve', 'take_out', 'home']} />
    <Buttons kinds={['phone', 'email', 'reserve', 'take_out', 'home']} last showText />
  </State>
);

export const storeButtonsSection: GallerySection = { name: 'StoreButtons', Section };
