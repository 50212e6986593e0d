/*
 * Shows the camera for scanning codes, with a frame and optional buttons over its picture.
 * `useParameters` merges the route's parameters with those of the surrounding flow, and `useScan`
 * turns the result into a reader for codes and the state that the overlay shows. The scanner calls
 * its child function with the camera's status: if granted, the frame appears, otherwise a notice
 * that the camera is not authorized. The screen goes back when the member is signed out while it
 * is open.
 */
import type { StackNavigationProp, StackScreenProps } from '@react-navigation/stack';
import { useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { TipContext } from '#/app/gate/appContexts';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { CameraCodeScanner } from '#/uikit/codes/CameraCodeScanner';
import { CameraNotAuthorizedView } from '#/uikit/codes/CameraNotAuthorizedView';
import { Page } from '#/uikit/page/Page';
import { Icon } from '#/uikit/text/Icon';

import { CodeButton } from '../codes/CodeButton';
import type { ScanParameters } from '../routes';
import { ScanFrame } from './ScanFrame';
import { type ScanHost, useScan } from './useScan';

/**
 * `showSearchIdButton` is not among the declared parameters of the route, so it comes from the
 * flow.
 */
type Parameters = ScanParameters & { showSearchIdButton?: boolean };

interface Props extends StackScreenProps<Routes, 'ScanQR'> {
  /** If the host hides its own top bar, this screen draws one with a back button. */
  screenProps?: ScanHost & { canHideTopView?: boolean; useTopBar?: boolean };
}

/** The route's parameters come first. The flow around the screen can set those that are missing. */
function useParameters(given: ScanParameters = {}): Parameters {
  const flow = useContext(TipContext);
  // Leaves out falsy values and not only missing ones. With `useBypassCode: false` in the route
  // and `true` in the flow, the result is `true`, so a route cannot switch off what the flow sets.
  const own = Object.fromEntries(Object.entries(given).filter(([, value]) => value));
  return { ...flow, ...own };
}

/**
 * Calls `leave` at the change from signed in to signed out. A screen that opens without a sign-in
 * stays open, because the ref then starts as false.
 */
function useSignOut(leave: () => void): void {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const wasLoggedIn = useRef(isLoggedIn);
  // The caller passes a new function on each render. The event function calls the latest one
  // without becoming a dependency of the effect.
  const onSignOut = useEffectEvent(leave);
  useEffect(() => {
    if (wasLoggedIn.current && !isLoggedIn) onSignOut();
    // Has to come after the comparison. Before it, both values would be equal and `leave` would
    // never run.
    wasLoggedIn.current = isLoggedIn;
  }, [isLoggedIn]);
}

/**
 * A function and not a constant, so that the label is translated when the screen renders.
 */
const codeEntry = (open: () => void) => ({
  label: R.I18n.t('bypass_nav_title'),
  action: open,
  // An edition with a picture of its own shows that; the others get the edit icon in the color of
  // the navigation bar.
  view: () =>
    R.Images.ic_bypass_code ? (
      <Picture source={R.Images.ic_bypass_code} resizeMode="contain" style={styles.icon} />
    ) : (
      <Icon name="ic_edit" size={24} color={R.Colors.navBarIcon} />
    ),
});

interface MemberButtonsProps {
  parameters: Parameters;
  navigation: StackNavigationProp<Routes, 'ScanQR'>;
  disabled?: boolean;
  isDark?: boolean;
}

/** Buttons that open the member's own code, and the search for another member by number. */
function MemberButtons({ parameters, navigation, disabled, isDark }: MemberButtonsProps) {
  const { showCreatorQRButton, showSearchIdButton } = parameters;
  // Without this, the strip with its fixed height and dark ground would appear with nothing in it.
  if (!showCreatorQRButton && !showSearchIdButton) return null;
  // Two buttons share the row and get the smaller text of 12; one alone gets 16.
  const common = { disabled, fontSize: showCreatorQRButton && showSearchIdButton ? 12 : 16 };
  const ownCode = R.I18n.t('qr_creator_title');
  const search = R.I18n.t('btn_search_id');
  return (
    <View style={[styles.buttons, { paddingHorizontal: R.Dimens.MARGIN_LARGE }, isDark && styles.dark]}>
      {showCreatorQRButton && (
        <CodeButton
          {...common}
          testID={R.IDs.scanQRCodeButton}
          icon="ic_qr_code_tip"
          title={ownCode}
          color={R.Colors.pointViewQRButtonTitle}
          onPress={() => navigation.navigate('QRCreator', { title: ownCode })}
        />
      )}
      {showSearchIdButton && (
        <CodeButton
          {...common}
          testID={R.IDs.searchIdButton}
          icon="ic_search_id"
          title={search}
          color="white"
          onPress={() => navigation.navigate('TipFriendSearch')}
        />
      )}
    </View>
  );
}

/** The camera that scans the codes of stores and members. The parameter `mode` says what happens with a code. */
export function MemberScanQRView({ navigation, route, screenProps = {} }: Props) {
  const parameters = useParameters(route.params);
  const { navTitle, useBypassCode, completionSuccess, showButtonsWhenCameraUnauthorized } = parameters;
  // `read` receives each code from the camera. `isReading` disables the buttons and changes the
  // frame while a code is processed, `isClosing` goes to the camera, and `address` is what the
  // frame offers as a link.
  const { read, isReading, isClosing, address } = useScan({ navigation, parameters, host: screenProps });
  // False until the camera reports that it is ready. Until then the line in the frame stands
  // still.
  const [isReady, setReady] = useState(false);
  useSignOut(() => navigation.goBack());

  // True when the host can hide its top bar and does not ask for its use. The page then needs a
  // title even if the parameters give none. Otherwise it gets only `navTitle`, which may be
  // undefined.
  const isBare = screenProps.canHideTopView && !screenProps.useTopBar;
  // Both branches below pass these props. Only the buttons over the camera's picture are dark and
  // disabled during reading; the others appear only if the parameters ask for them.
  const buttons = { parameters, navigation };
  // `purchased` looks at the route itself and not at the merged parameters: a screen opened
  // without any gets the text about a visit, as does a layout with `useDynamicQRScan`.
  return (
    <Page
      backgroundColor="black"
      title={navTitle ?? (isBare ? R.I18n.t('scan_qr_code') : undefined)}
      topBar={
        useBypassCode
          ? { rightButton: codeEntry(() => navigation.navigate('BypassCode', { completionSuccess })) }
          : undefined
      }
    >
      <CameraCodeScanner closing={isClosing} onBarcodeRead={read} onCameraReady={() => setReady(true)}>
        {(status) =>
          status === 'granted' ? (
            <View style={styles.overlay}>
              <ScanFrame
                isReady={isReady}
                isReading={isReading}
                address={address}
                hasGuide={!parameters.noUseGuildForScanQR}
                purchased={R.Layout.useDynamicQRScan || !route.params || Boolean(parameters.purchased)}
              />
              <MemberButtons {...buttons} isDark disabled={isReading} />
            </View>
          ) : (
            <View style={[styles.overlay, { backgroundColor: R.Colors.scanQRBackground }]}>
              <CameraNotAuthorizedView />
              {showButtonsWhenCameraUnauthorized && <MemberButtons {...buttons} />}
            </View>
          )
        }
      </CameraCodeScanner>
    </Page>
  );
}

const styles = StyleSheet.create({
  icon: { height: 24, width: 24 },
  overlay: { ...StyleSheet.absoluteFill },
  buttons: { alignItems: 'center', flexDirection: 'row', gap: 16, height: 76 },
  dark: { backgroundColor: 'rgba(0, 0, 0, 0.65)' },
});
