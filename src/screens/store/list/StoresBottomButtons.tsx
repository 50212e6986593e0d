/*
 * Draws the edition's buttons as one group and chooses the action of a press by the button's type.
 * Both kinds of search open on the root navigation and hand the chosen store back through a
 * callback, which shows it on the nearer navigation. The sign-in opens on the root navigation too,
 * and other types lead to the button's url.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

import { type MainNavigation } from '#/app/gate/shell';
import type { PlatformStore } from '#/core/api/types/store';
import { Communication } from '#/core/communication';
import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import type { ButtonDescription } from '#/resource/buttons';
import { R } from '#/resource/registry';
import { GroupButton } from '#/uikit/buttons/GroupButton';

import { openTitledPage } from './openTitledPage';

/** The edition's buttons below the stores. They open a search, the sign-in or a web page. */
export function StoresBottomButtons({ rootNavigation }: { rootNavigation: MainNavigation }) {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const checkConnection = useConnectionCheck();
  const { Colors, Dimens, Enums, Fonts, Layout } = R;

  const press = ({ type, title, url }: ButtonDescription) => {
    // Both searches get the same parameters, so a store chosen in either of them ends on the same
    // detail page.
    const search = {
      type: Enums.SEARCH_STORE_TYPE.FAVORITE,
      noFavoriteStore: true,
      // `pop` closes the search and shows the store in this tab.
      storeSelectedAction: (item: PlatformStore) =>
        navigation.navigate('Detail', { item, title: R.I18n.t('store_detail') }, { pop: true }),
    };
    switch (type) {
      case 'search_area':
        // The connection is checked at the moment of the press, and without one the search does
        // not open.
        if (checkConnection()) rootNavigation.navigate('SearchAreaScreen', search);
        break;
      case 'search_map':
        if (checkConnection()) rootNavigation.navigate('SearchMapScreen', search);
        break;
      case 'required_login':
        rootNavigation.navigate('Login');
        break;
      // Buttons without a type end up here too. The edition's layout decides whether the url is
      // launched or opened as a page with the button's title.
      default:
        if (Layout.storesBottomButtonsLaunchURL) Communication.launchURL(url);
        else openTitledPage(rootNavigation, title, url);
    }
  };

  // If the sign-in is the edition's only button, a signed-in member has an empty list here and the
  // whole group disappears.
  const buttons = Enums.BOTTOM_BUTTONS_STORES_VIEW.filter(({ type }) => !(type === 'required_login' && isLoggedIn));
  if (buttons.length === 0) return null;
  return (
    <GroupButton
      backgroundColor={Colors.StoreListGroupButtonBackground}
      buttonInfos={buttons.map((button) => {
        // The button's own fields win over the defaults of its type, because they are spread
        // later. The title is set once more with `||`, so that an empty title falls back to the
        // default as well; the spread alone would keep the empty one.
        const defaults = Enums.BOTTOM_BUTTON_STORES_DEFAULT_PROPS[button.type ?? ''];
        return {
          ...defaults,
          ...button,
          title: button.title || defaults?.title || '',
          onClicked: () => press(button),
        };
      })}
      itemProps={{
        iconColor: Colors.storeBottomButtonIcon,
        titleColor: Colors.storeBottomButtonText,
        boldStyle: { fontFamily: Fonts.storeViewBottomButton ?? Fonts.fontButtonStoreView },
        iconSize: Dimens.bottomStoresButtonIconSize,
        fontSize: Dimens.bottomStoresButtonFontSize,
        backgroundColor: Colors.storeBottomButtonBackground,
        hasShadow: Layout.storeListGroupButtonHasShadow,
        style: { height: Dimens.ButtonHeight },
      }}
    />
  );
}
