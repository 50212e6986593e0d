import type { PlatformStore } from '#/core/api/types/store';
import type { ButtonDescription } from '#/resource/buttons';
import { R } from '#/resource/registry';

interface ButtonFacts {
  store: Pick<PlatformStore, 'phone'>;
  isLoggedIn: boolean;
  hasOneStore: boolean;
}

/**
 * The edition's buttons below a store's page. If there are none, the buttons of the store list stand here, but only in an
 * app with one store, which never shows that list.
 */
export function shownDetailButtons({ store, isLoggedIn, hasOneStore }: ButtonFacts) {
  const {
    BOTTOM_BUTTONS_DETAIL_STORES_VIEW: own,
    BOTTOM_BUTTONS_STORES_VIEW,
    BOTTOM_BUTTON_STORES_DEFAULT_PROPS,
  } = R.Enums;
  const areOfList = own.length === 0 && hasOneStore;
  const buttons = (areOfList ? BOTTOM_BUTTONS_STORES_VIEW : own)
    .filter(({ type, phoneMode }) => (type === 'required_login' ? !isLoggedIn : !phoneMode || Boolean(store.phone)))
    .map((button) => {
      const defaults: ButtonDescription | undefined = BOTTOM_BUTTON_STORES_DEFAULT_PROPS[button.type ?? ''];
      const title = (button.phoneMode && store.phone) || button.title || defaults?.title || '';
      return { button, info: { ...defaults, ...button, title } };
    });
  return { areOfList, buttons };
}
