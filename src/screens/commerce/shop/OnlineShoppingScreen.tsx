import { type RouteProp, StackActions, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useEffect, useState } from 'react';
import { type StatusBarStyle, StyleSheet, View } from 'react-native';

import { CheckLoginWrapper, type GatedScreenProps } from '#/app/gate/CheckLoginWrapper';
import type { PageData } from '#/app/web/pageBridge';
import { ShoppingPaymentService } from '#/app/web/ShoppingPaymentService';
import { WebPageNavigator } from '#/app/web/WebPageNavigator';
import { isOwnSite } from '#/core/api/ownSites';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes, ShopParameters } from '#/core/navigation/routes';
import { positionOf } from '#/core/navigation/tabs';
import { shallowEqual } from '#/core/utils/comparison';
import { isIphoneX } from '#/core/utils/device';
import { os } from '#/platform/os';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';
import { FocusAwareStatusBar } from '#/uikit/page/FocusAwareStatusBar';
import { useBottomInset, useInsets } from '#/uikit/page/useInsets';

import { readHandOver } from './handOver';
import { QuestionCard } from './QuestionCard';
import { defaultHeaders, type OwnArguments, shopOrderOf, withGuestHeaders } from './shopArguments';
import { ShoppingDiscountCouponView } from './ShoppingDiscountCouponView';
import { shopGate } from './shopPrompt';
import { usePageHandle, usePageLife } from './useShopPage';

export interface ShopProps {
  /** The order. It counts only if the route brings no `cookies`. */
  order?: OwnArguments;
  /** The phone's back button first goes back within the web page. */
  goesBackInPage?: boolean;
  /** No page lies below this one. A web page that closes itself loads again. Only the member's own "back" leaves. */
  isRoot?: boolean;
  /** Returns true if the host has done what the page asked for. */
  onWebViewBackPress?: (command: string) => boolean;
  /** A page with `isRoot` has closed itself, such as after an order. */
  onClosed?: () => void;
  topUpAction?: () => void;
  onLoad?: (url: string) => void;
}

/** Leaves room for the system's bars. */
function useEdges({ canHideTopView, needPaddingTop }: ShopParameters) {
  const { top } = useInsets();
  const paddingBottom = useBottomInset();
  const covered = Math.max(os.branch === 'android' ? 24 : isIphoneX() ? 44 : 20, top);
  return { paddingTop: canHideTopView && needPaddingTop ? covered : 0, paddingBottom };
}

/** Returns the same object until a value in it changes: a new object would load the page again. */
const useShopHeaders = (cookies: ShopParameters['cookies'], order: OwnArguments) =>
  useAppSelector((state) => withGuestHeaders(cookies ?? defaultHeaders(state, order), state), shallowEqual);

function ShopPage({ isGated, ...props }: ShopProps & GatedScreenProps) {
  const {
    order = {},
    goesBackInPage = false,
    isRoot = false,
    onWebViewBackPress,
    onClosed,
    topUpAction,
    onLoad,
  } = props;
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const parameters: ShopParameters = useRoute<RouteProp<Routes, 'OnlineShoppingScreen'>>().params ?? {};
  const { canHideTopView, cookies } = parameters;
  const { isFocused, isConnected, exists, setCutOff } = usePageLife(cookies !== undefined);
  /** Returns false if there is no page to go back to. */
  const goBack = () => {
    const { routeNames } = navigation.getState();
    if (navigation.canGoBack()) navigation.goBack();
    else if (isRoot || !routeNames[0]) return false;
    // After a payment outside the app, this page may be alone in its stack.
    else navigation.reset({ index: 0, routes: [{ name: routeNames[0] }] });
    return true;
  };
  const page = usePageHandle(isFocused, goesBackInPage, goBack);
  const edges = useEdges(parameters);
  const headers = useShopHeaders(cookies, order);
  const { storeId, accountId, isDelivery } = shopOrderOf(headers);
  const [visit, setVisit] = useState(0);
  const [isAddressAsked, setAddressAsked] = useState(false);
  const [coupons, setCoupons] = useState({ isAsked: false, isVisible: false, couponIds: [] as string[] });
  const hideCoupons = useCallback(() => setCoupons((now) => ({ ...now, isVisible: false })), []);

  const swipesBack = !R.Constants.disableSwipeToDismissInOnlineShop;
  useEffect(() => navigation.setOptions({ gestureEnabled: swipesBack }), [navigation, swipesBack]);
  useFocusEffect(
    useCallback(() => {
      // Another page has handed over a new order. The page below starts it.
      if (!isRoot && readHandOver(navigation) && navigation.canGoBack()) navigation.goBack();
      return () => {
        setAddressAsked(false);
        hideCoupons();
      };
    }, [navigation, isRoot, hideCoupons]),
  );

  const obey = {
    back() {
      const isWished = page.isBackWished.current;
      page.isBackWished.current = false;
      if ((!isRoot || isWished) && !onWebViewBackPress?.('back')) goBack();
      if (isRoot && page.hasClosed()) {
        // They belong to the closed order. After a payment outside the app, they would open its last page again.
        navigation.replaceParams({});
        onClosed?.();
        setVisit((last) => last + 1);
      }
    },
    topUp() {
      topUpAction?.();
      if (!parameters.switchTab) return;
      if (navigation.canGoBack()) navigation.dispatch(StackActions.popToTop());
      parameters.switchTab(positionOf('HOME') ?? 0);
    },
    shipping: () => setAddressAsked(isDelivery),
    couponAdd: (data?: PageData) => setCoupons({ isAsked: true, isVisible: true, couponIds: data?.couponIds ?? [] }),
  };
  const takeCommand = (command?: string, data?: PageData) => {
    // No command means that the page has closed after an order.
    if (command === undefined) obey.back();
    else if (Object.hasOwn(obey, command)) obey[command as keyof typeof obey](data);
  };

  const changeAddress = () => {
    setAddressAsked(false);
    navigation.dispatch(StackActions.popToTop());
    parameters.agreeChangeShippingAddress?.();
  };

  if (isGated || !exists) return null;
  const url = parameters.url ?? ConfigLoader.activeEnv()?.ONLINE_SHOP_URL ?? '';
  return (
    <View style={[styles.page, edges]}>
      {canHideTopView && (
        <FocusAwareStatusBar
          translucent
          backgroundColor="transparent"
          barStyle={(parameters.barStyle as StatusBarStyle) ?? R.Enums.STATUS_BAR_CONTENT_MODE.ONLINE_SHOP}
        />
      )}
      <WebPageNavigator
        key={`${visit} ${url}`}
        screenProps={{
          url,
          connected: isConnected,
          headers: isOwnSite(url) ? headers : {},
          useTopBar: false,
          canHideTopView,
          scrollEnabled: true,
          allowsBackForwardNavigationGestures: swipesBack,
          callback: takeCommand,
          cancelCallback: obey.back,
          onBackPress: canHideTopView ? goBack : undefined,
          onLoad: (state) => onLoad?.(state.url),
          onLoadFailed() {
            page.forget();
            setCutOff(true);
          },
          onShouldStartLoadWithRequest: (address) =>
            ShoppingPaymentService.handleRequest(address, navigation, accountId),
          forwardWebRef: page.forwardWebRef,
          forwardWebNavigationState: page.forwardWebNavigationState,
          selfBack: true,
        }}
      />
      <QuestionCard
        visible={isAddressAsked}
        message={R.I18n.t('delivery_change_shipping_address_message')}
        icon={R.IconName.ic_location}
        stay={{ title: R.I18n.t('delivery_not_agree_to_change_button'), onPress: () => setAddressAsked(false) }}
        go={{ title: R.I18n.t('delivery_agree_to_change_button'), onPress: changeAddress }}
      />
      {coupons.isAsked && (
        <ShoppingDiscountCouponView
          isVisible={coupons.isVisible}
          onHide={hideCoupons}
          storeId={storeId}
          accountId={accountId}
          displayUsage={couponLook().discountPicker === 'page' ? (isDelivery ? 'DELIVERY' : 'TAKE_OUT') : undefined}
          couponIds={coupons.couponIds}
          onCouponPress={(couponId) => {
            hideCoupons();
            page.call('couponAdd', couponId);
          }}
        />
      )}
    </View>
  );
}

/** One of the chain's ordering pages: the online shop, or a store's page for takeout or delivery. */
export const OnlineShoppingScreen = CheckLoginWrapper<ShopProps>(ShopPage, shopGate);

const styles = StyleSheet.create({ page: { flex: 1 } });
