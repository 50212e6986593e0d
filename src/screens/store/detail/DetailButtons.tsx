/*
 * Draws the buttons that shownDetailButtons picks from the store, the login state and whether
 * there is exactly one store. A press is resolved here from the button's description, and the
 * style depends on whether the buttons are those of the list. With no buttons, nothing is drawn.
 */
import type { MainNavigation } from '#/app/gate/shell';
import type { PlatformStore } from '#/core/api/types/store';
import { Communication } from '#/core/communication';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { ButtonDescription } from '#/resource/buttons';
import { R } from '#/resource/registry';
import { GroupButton } from '#/uikit/buttons/GroupButton';

import { openTitledPage } from '../list/openTitledPage';
import { shownDetailButtons } from './shownDetailButtons';

interface DetailButtonsProps {
  store: PlatformStore;
  rootNavigation: MainNavigation;
}

/** The row of buttons below a store's page. It does not scroll with the page. */
export function DetailButtons({ store, rootNavigation }: DetailButtonsProps) {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  // Selecting the comparison instead of the list means that this selector causes a render only
  // when its answer changes, not on every refresh of the stores.
  const hasOneStore = useAppSelector((state) => state.store.stores.length === 1);
  const { buttons, areOfList } = shownDetailButtons({ store, isLoggedIn, hasOneStore });
  if (buttons.length === 0) return null;

  // The first match wins. A phoneMode button that also has a url calls the store if it has a
  // number, and opens the page otherwise.
  const press = ({ type, phoneMode, title, url }: ButtonDescription) => {
    if (type === 'required_login') rootNavigation.navigate('Login');
    else if (phoneMode && store.phone) Communication.phoneCall(store.phone, false);
    else if (url && R.Layout.storesBottomButtonsLaunchURL) Communication.launchURL(url);
    else if (url) openTitledPage(rootNavigation, title, url);
  };
  const { Colors, Dimens, Fonts } = R;
  return (
    <GroupButton
      buttonInfos={buttons.map(({ button, info }) => ({ ...info, onClicked: () => press(button) }))}
      itemProps={{
        iconColor: Colors.storeBottomButtonIcon,
        titleColor: Colors.storeBottomButtonText,
        boldStyle: { fontFamily: areOfList ? Fonts.fontButtonStoreView : Fonts.fontButtonStoreDetail },
        backgroundColor: areOfList ? Colors.storeBottomButtonBackground : Colors.storeDetailBottomButtonBackground,
        style: { height: Dimens.ButtonHeight },
      }}
    />
  );
}
