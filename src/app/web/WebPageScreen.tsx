/*
 * Shows a web page with its bars and turns what the page reports into navigation. The route's
 * parameters are passed down to the navigator, with some handlers replaced or given defaults here.
 * Commands from the page come back through `callback`: the opener's own callback goes first, then
 * `follow` closes the page or opens the pictures. The page's step back is kept in a ref that the
 * top bar and the phone's back button share, while `WebViewBackHolder` is told about the page's
 * handle and whether it can go back.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { eventListener } from '#/core/events/appEvents';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes, WebPageParameters } from '#/core/navigation/routes';
import { lifecycle } from '#/platform/lifecycle';
import { Picture } from '#/platform/picture';
import { useEffectEvent } from '#/platform/useEffectEvent';
import type { WebPageHandle } from '#/platform/webPage.types';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import { ScanIcon } from '#/uikit/page/ScanIcon';
import type { TopBarButtonEntry } from '#/uikit/page/TopBarSlots';
import { useStatusBarHeight } from '#/uikit/page/useInsets';
import { ImagesGallery } from '#/uikit/pictures/ImagesGallery';

import type { PageData } from './pageBridge';
import { WebPageNavigator } from './WebPageNavigator';
import { WebViewBackHolder } from './WebViewBackHolder';

type Props = StackScreenProps<Routes, 'WebPage' | 'RootWebPage'>;

/** Members check in, use coupons and exchange points on these pages. Afterwards the app has to fetch what changed. */
function isTapService(command: string | undefined): boolean {
  const { webviewQuarvelCheckInCmd, webviewQuarvelRedeemCmd, webviewQuarvelUseCouponCmd } = R.Constants;
  return [webviewQuarvelCheckInCmd, webviewQuarvelRedeemCmd, webviewQuarvelUseCouponCmd].some((own) => own === command);
}

/** The screen for web pages. It shows the bars and handles the page's commands. */
export function WebPageScreen({ navigation, route }: Props) {
  const parameters: WebPageParameters = route.params ?? {};
  const { useTopBar, useWebViewRef, attachWithTopViewLeftButton } = parameters;
  const isConnected = useAppSelector((state) => state.connection.isConnected);
  // Undefined means that no gallery is open.
  const [gallery, setGallery] = useState<PageData['images']>();
  // A ref is enough, because the step is read only when the member goes back and nothing drawn
  // depends on it.
  const goBackInPage = useRef<() => void>(undefined);

  /** If the page has opened the scan screen, both ways only close that one. */
  const goBack = () => {
    // Without a connection the page's own step is passed over, so back leaves the screen even if
    // the page had a history.
    if (isConnected && goBackInPage.current) goBackInPage.current();
    else NavigationService.goBack();
  };

  // Returning false passes the press on to other listeners, which matters while another screen
  // covers this one. The effect event lets the listener, added once, see the current connection.
  const pressBack = useEffectEvent((): boolean => {
    if (!navigation.isFocused()) return false;
    goBack();
    return true;
  });
  useEffect(() => {
    const stop = lifecycle.onBackButton(() => pressBack());
    return () => {
      stop();
      WebViewBackHolder.setCanGoBack(false);
    };
  }, []);
  // `forwardWebRef` below drops null, so a lost connection has to clear the held page here.
  useEffect(() => {
    if (useWebViewRef && !isConnected) WebViewBackHolder.setWebViewRef(null);
  }, [useWebViewRef, isConnected]);

  // The effect depends on this boolean and not on the command, so a change from one tap command to
  // another does not count as an end. The event is sent from the cleanup, when the screen
  // unmounts.
  const tellsItsEnd = isTapService(parameters.command);
  useEffect(() => {
    if (!tellsItsEnd) return undefined;
    return () => eventListener.emitEvent('QuarvelWebViewClosed', undefined);
  }, [tellsItsEnd]);

  // Carries out a command after the opener has had its turn. A command that is undefined or not
  // named here changes nothing.
  const follow = (command: string | undefined, data: PageData | undefined) => {
    if (command === 'openImages') {
      // An empty or absent list leaves the gallery as it is.
      if (data?.images?.length) setGallery(data.images);
      return;
    }
    // This has to come before the check of the top route, or an order would be lost when the page
    // has closed in the meantime.
    if (command === 'orderPlaced') parameters.orderPlaceCallback?.();
    // `callback` or the member may have closed this page, or opened another one over it.
    if (navigation.getState().routes.at(-1)?.key !== route.key) return;
    if (command === 'popToTop') navigation.popToTop();
    if (command === 'back' || command === 'orderPlaced') navigation.goBack();
  };
  // Sends the command to the opener first and follows it afterwards. The opener gets the command
  // alone, and the data goes to `follow`.
  const takeCommand = (command?: string, data?: PageData) => {
    // A page without a command has closed after an order. Without a top bar, only this leads the member away.
    if (!parameters.callback) return follow(command ?? (useTopBar ? undefined : 'back'), data);
    const goOn = () => follow(command, data);
    // `goOn` serves both outcomes, so a rejected callback still lets the page close.
    parameters.callback(command).then(goOn, goOn);
  };

  // The parameters are spread first so that the entries below win. If the opener gives
  // `onCallback`, it takes the place of `takeCommand`, and none of the steps in `follow` run.
  const screenProps = {
    ...parameters,
    callback: parameters.onCallback ?? takeCommand,
    // Otherwise a cancelled page would stay open, and without a top bar the member could not leave it.
    cancelCallback: parameters.cancelCallback ?? (useTopBar ? undefined : () => navigation.goBack()),
    onBackPress: () => navigation.goBack(),
    connected: isConnected,
    // In the shop, the bar over the tabs is hidden.
    canHideTopView: parameters.canHideTopView ?? parameters.isOnlineShopping,
    forwardWebNavigationState: ({ canGoBack }: { canGoBack: boolean }) => WebViewBackHolder.setCanGoBack(canGoBack),
    forwardWebRef: (page: WebPageHandle | null) => {
      if (useWebViewRef && page) WebViewBackHolder.setWebViewRef(page);
    },
    mediaPlaybackRequiresUserAction: parameters.mediaPlaybackRequiresUserAction ?? false,
    // Called without a step, this clears the ref, and back then leaves the screen. Unless
    // `attachWithTopViewLeftButton` is set, the ref stays empty.
    onWebviewNavigationChanged: (goBackOnePage?: () => void) => {
      if (attachWithTopViewLeftButton) goBackInPage.current = goBackOnePage;
    },
    selfBack: true,
  };

  const { MAIN, WEB_PAGE } = R.Enums.STATUS_BAR_CONTENT_MODE;
  return (
    <Page
      statusBar={useTopBar || parameters.useMainTopBar ? MAIN : WEB_PAGE}
      title={useTopBar ? (parameters.topBarTitle ?? '') : undefined}
      onBack={goBack}
      topBar={
        useTopBar && {
          isLongTitleStyle: parameters.isLongTitleStyle,
          rightButton: rightButtons(parameters, () => navigation.navigate('ScanQR', scanParameters(parameters))),
        }
      }
    >
      {!useTopBar && <StatusBarSpace height={parameters.customTopBarHeight} />}
      <WebPageNavigator screenProps={screenProps} />
      {gallery && <ImagesGallery images={gallery} closeGallery={() => setGallery(undefined)} />}
    </Page>
  );
}

function StatusBarSpace({ height }: { height?: number }) {
  const covered = useStatusBarHeight();
  // A height of 0 is kept, since only a missing height falls back to that of the status bar.
  return <View style={{ height: height ?? covered, backgroundColor: R.Colors.statusBarInWeb ?? R.Colors.primary }} />;
}

function rightButtons(parameters: WebPageParameters, scan: () => void): TopBarButtonEntry[] {
  const { showPinCallback, redeemCoupon, redeemPointExchange, onCallback } = parameters;
  const buttons: TopBarButtonEntry[] = [];
  if (showPinCallback && R.Constants.usePinInQuarvel) {
    buttons.push({
      label: R.I18n.t('get_pin'),
      action: showPinCallback,
      view: () => (
        <Picture source={R.Images.ic_pin} testID={R.IDs.pinButton} resizeMode="contain" style={styles.icon} />
      ),
    });
  }
  // A page with a coupon or points to redeem gets the scan button in any layout. Otherwise both
  // the layout's setting and `onCallback` are needed.
  if (redeemCoupon || redeemPointExchange || (R.Layout.useQRCodeInQuarvel && onCallback)) {
    buttons.push({ label: R.I18n.t('scan_qr_code'), action: scan, view: () => <ScanIcon /> });
  }
  return buttons;
}

/** With the scanned store's code, the member redeems the coupon or points of this page. */
function scanParameters({ cookies = {}, redeemCoupon, redeemPointExchange, onCallback }: WebPageParameters) {
  // Cookie values may be of other types, so 12 becomes '12'. Empty values such as '' or 0 count as
  // missing.
  const id = (name: string) => (cookies[name] ? String(cookies[name]) : undefined);
  return {
    navTitle: R.I18n.t('scan_qr_code'),
    mode: redeemCoupon || redeemPointExchange ? ('SEARCH_STORE' as const) : undefined,
    completionSuccess: (store?: unknown) => {
      const couponId = id('couponId');
      const storeId = (store as { id?: string } | undefined)?.id;
      // Nothing is redeemed unless both ids are known. With the cookie couponId 12 and a store
      // with id '7', the call is redeem('12', undefined, undefined, '7').
      if (couponId && storeId) {
        for (const redeem of [redeemCoupon, redeemPointExchange]) {
          redeem?.(couponId, id('distributionId'), id('claimId'), storeId);
        }
      }
      // Runs after the scan even if nothing was redeemed, and passes no command.
      if (R.Layout.useQRCodeInQuarvel) onCallback?.();
    },
  };
}

const styles = StyleSheet.create({
  icon: { height: 32, width: 32 },
});
