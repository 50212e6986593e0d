/*
 * Holds the card's buttons that lead to a shop: takeout, the shared online shop and the retailer's
 * own shop. Each takes its data from the card's context and decides only when pressed where to go.
 * Depending on the edition, the target is a tab, a screen of its own or a web page.
 */
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import { shopPage } from '#/core/navigation/commonPages';
import { hasTab, switchTab } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';

import { CardButton } from './CardButton';
import { useCard } from './cardContext';

export function TakeoutButton() {
  const { navigation } = useCard().props;
  const { hasShadowButtonTakeOut, customShadowButtonTakeOut } = T.Point.Template;
  const { Colors, Enums, I18n, IconName, Layout } = R;
  const title = I18n.t('btn_takeout');
  const open = () => {
    // Only the SCREEN type opens the list of stores. Every other value, a missing one included,
    // switches to the takeout tab.
    if (Layout.takeoutPointViewType !== Enums.TAKEOUT_POINT_VIEW_TYPE.SCREEN) switchTab('TAKEOUT');
    else navigation.navigate('StoresView', { navigateToOnlineShopping: true, title });
  };
  return (
    <CardButton
      color={Colors.pointViewButtonTakeOut}
      icon={IconName.ic_take_out}
      iconColor={Colors.pointViewTakeOutIcon ?? Colors.pointViewButtonIcon}
      title={title}
      titleColor={Colors.pointViewTakeOutTitle ?? Colors.pointViewButtonText}
      hasShadow={hasShadowButtonTakeOut}
      customShadow={customShadowButtonTakeOut}
      onClicked={open}
    />
  );
}

/** Opens the online shop that all retailers share, for the retailer on the card. */
export function OnlineShoppingButton() {
  const { state, props } = useCard();
  const { getState } = useAppStore();
  const { Colors, I18n, IconName, Layout } = R;
  const title = I18n.t('btn_online_shopping');
  const open = () => {
    // A tab for the shop takes precedence, and then neither retailer nor account is passed on.
    if (hasTab('ONLINE_SHOP')) {
      switchTab('ONLINE_SHOP');
      return;
    }
    const { rootNavigation } = props.screenProps;
    const shop = shopPage(state.retailer?.id ?? '', state.accountId);
    if (!Layout.switchToOnlineShopingHome) {
      // Takes the first store in the state at the time of the press, or an empty id if no stores
      // are loaded. The id travels with the page's headers in the cookies parameter.
      const storeId = getState().store.stores[0]?.id ?? '';
      rootNavigation.navigate('OnlineShopping', { cookies: { ...shop.headers, 'X-ARG-storeId': storeId }, title });
      return;
    }
    const page = { ...shop, topBarTitle: title };
    // With initial set to false, the home tab keeps its first screen below the web page, so going
    // back leads there.
    const inHomeTab = { screen: 'HOME', params: { screen: 'WebPage', params: page, initial: false } };
    rootNavigation.navigate('Main', inHomeTab as object);
  };
  return (
    <CardButton
      color={Colors.pointViewButtonOnlineShopping}
      icon={IconName.ic_online_shop}
      title={title}
      onClicked={open}
    />
  );
}

/** Opens the retailer's own shop. */
export function RetailerShopButton({ horizontalInset }: { horizontalInset?: number }) {
  const { state, props } = useCard();
  const open = () => {
    const { retailer, accountId } = state;
    // Without a retailer there is no page to open, so the member gets an error message and stays
    // on the card.
    if (!retailer) {
      Toast.tell('UNSPECIFIED_ERROR');
      return;
    }
    props.navigation.navigate('WebPage', shopPage(retailer.id, accountId));
  };
  return <CardButton title={R.I18n.t('btn_delivery')} horizontalPadding={horizontalInset} onClicked={open} />;
}
