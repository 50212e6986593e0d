import type { StackNavigationProp, StackScreenProps } from '@react-navigation/stack';
import { useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { TipContext } from '#/app/gate/appContexts';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { CameraCodeScanner } from '#/uikit/codes/CameraCodeScanner';
import { CameraNotAuthorizedView } from '#/uikit/codes/CameraNotAuthorizedView';
import { Page } from '#/uikit/page/Page';
import { Icon } from '#/uikit/text/Icon';

import { CodeButton } from '../codes/CodeButton';
import type { ScanParameters } from '../routes';
import { ScanFrame } from './ScanFrame';
import { type ScanHost, useScan } from './useScan';

type Parameters = ScanParameters & { showSearchIdButton?: boolean };

interface Props extends StackScreenProps<Routes, 'ScanQR'> {
  /** Hosts that hide their own top bar leave the way back to this screen. */
  screenProps?: ScanHost & { canHideTopView?: boolean; useTopBar?: boolean };
}

/** The route's own words come first; what it leaves open, the flow around may say. */
function useParameters(given: ScanParameters = {}): Parameters {
  const flow = useContext(TipContext);
  const said = Object.fromEntries(Object.entries(given).filter(([, value]) => value));
  return { ...flow, ...said };
}

function useSignOut(leave: () => void): void {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const wasLoggedIn = useRef(isLoggedIn);
  useEffect(() => {
    if (wasLoggedIn.current && !isLoggedIn) leave();
    wasLoggedIn.current = isLoggedIn;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only the sign-out itself
  }, [isLoggedIn]);
}

const codeEntry = (open: () => void) => ({
  label: R.I18n.t('bypass_nav_title'),
  action: open,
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

/** From the camera to the member's own code, and to the search for another one by number. */
function MemberButtons({ parameters, navigation, disabled, isDark }: MemberButtonsProps) {
  const { showCreatorQRButton, showSearchIdButton } = parameters;
  if (!showCreatorQRButton && !showSearchIdButton) return null;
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
          onPress={() => navigation.navigate('TipFriendSearch', { title: search })}
        />
      )}
    </View>
  );
}

/** The camera, for the codes of stores and members. Its openers say what a code is for. */
export function MemberScanQRView({ navigation, route, screenProps = {} }: Props) {
  const parameters = useParameters(route.params);
  const { navTitle, useBypassCode, completionSuccess, showButtonsWhenCameraUnauthorized } = parameters;
  const { read, isReading, isClosing, address } = useScan({ navigation, parameters, host: screenProps });
  const [isReady, setReady] = useState(false);
  useSignOut(() => navigation.goBack());

  const isBare = screenProps.canHideTopView && !screenProps.useTopBar;
  const buttons = { parameters, navigation };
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
