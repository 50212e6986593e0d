import { type NavigationProp, StackActions } from '@react-navigation/native';
import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { checkConnection } from '#/core/connectionCheck';
import type { AppDispatch } from '#/core/handles/state';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import type { IconName } from '#/resource/iconNames';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { Covered } from '#/uikit/layout/Covered';
import { RequireLoginView } from '#/uikit/page/RequireLoginView';
import { Icon } from '#/uikit/text/Icon';

import { SandwichRequiredLoginView } from './SandwichRequiredLoginView';

type IconKey = keyof typeof IconName;

/** What the prompt's button may use when it is pressed. */
export interface RegistrationAccess {
  navigator: NavigationProp<Routes> | undefined;
  dispatch: AppDispatch;
  user: RootState['user'];
  store: RootState['store'];
  connected: boolean;
}

/** The prompt for a signed-in member who has no account yet. */
export interface RegistrationConfigs {
  message: string;
  buttonText?: string;
  onPress?: (access: RegistrationAccess) => void;
}

export interface GatePrompt {
  icon: string | undefined;
  msg: string;
  /** An empty text shows none. If undefined, the prompt shows its own. */
  subTitle: string | undefined;
  btnText: string;
  onPress: () => void;
  cms: unknown;
  customRequireLoginAction: (() => void) | undefined;
}

export interface GateOptions {
  /** What a signed-out member reads. */
  message: LocaleKey;
  /** If the edition's icon font lacks the first icon, the second one is used. */
  icon: IconKey | readonly [IconKey, IconKey];
  /** Asks a signed-in member without an account to join a retailer. */
  addRetailerMessage?: LocaleKey;
  /** Like `addRetailerMessage`, but with the screen's own prompt. It is read at each render. */
  registrationConfigs?: () => RegistrationConfigs;
  /** Replaces the overlay. */
  renderPrompt?: (prompt: GatePrompt) => ReactNode;
  /** Signed-out guests of the online shop may enter too. */
  admitsShopGuests?: boolean;
}

/** Lets the parent of a gated screen change the prompt. */
export interface GateProps {
  icon?: string;
  text?: string;
  cms?: unknown;
  customRequireLoginAction?: () => void;
}

/** The gate passes this to the screen. */
export interface GatedScreenProps {
  /** If true, the prompt covers the screen: show an empty or reduced body. */
  isGated: boolean;
}

function useGate(options: GateOptions) {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const hasAccount = useAppSelector(({ user }) => (user.accounts?.length ?? 0) > 0);
  const isShopGuest = useAppSelector(({ user: { accessOnlineShopInfo: access } }) =>
    Boolean(access && 'retailerId' in access && 'accountId' in access),
  );
  const needsAccount = Boolean(options.addRetailerMessage ?? options.registrationConfigs);
  const isOpen = isLoggedIn ? hasAccount || !needsAccount : Boolean(options.admitsShopGuests) && isShopGuest;
  return { isOpen, isLoggedIn };
}

function glyphOf(icon: GateOptions['icon']): string | undefined {
  if (typeof icon === 'string') return R.IconName[icon];
  const [first, second] = icon.map((key) => R.IconName[key]);
  return Icon.hasIcon(first) ? first : second;
}

type Prompt = Pick<GatePrompt, 'msg' | 'btnText' | 'subTitle'> & {
  press: (access: RegistrationAccess) => void;
};

function signInPrompt({ message }: GateOptions): Prompt {
  return {
    msg: R.I18n.t(message),
    btnText: R.I18n.t('requireLoginBtn'),
    subTitle: undefined,
    press({ navigator }) {
      if (!R.Layout.showPolicyViewLogin) {
        navigator?.navigate('Login');
        return;
      }
      navigator?.navigate('PolicyView', {
        argeeCallback: () => navigator.navigate('Login'),
        disArgeeCallback: () => navigator.dispatch(StackActions.popToTop()),
        showTopView: true,
      });
    },
  };
}

function accountPrompt({ registrationConfigs, addRetailerMessage }: GateOptions): Prompt {
  if (registrationConfigs) {
    const { message, buttonText, onPress } = registrationConfigs();
    return {
      msg: message,
      btnText: buttonText ?? R.I18n.t('btn_register'),
      subTitle: undefined,
      press: (access) => onPress?.(access),
    };
  }
  const isCustom = R.Constants.useCustomButtonTextAtLoginWrapper;
  return {
    msg: addRetailerMessage ? R.I18n.t(addRetailerMessage) : '',
    btnText: R.I18n.t(isCustom ? 'btn_register_custom' : 'btn_register'),
    subTitle: isCustom ? '' : undefined,
    press: ({ navigator }) => navigator?.navigate('AddRetailerScreen'),
  };
}

function GateOverlay({ options, isLoggedIn, ...props }: GateProps & { options: GateOptions; isLoggedIn: boolean }) {
  const store = useAppStore();
  const { press, ...prompt } = isLoggedIn ? accountPrompt(options) : signInPrompt(options);
  const msg = props.text || prompt.msg || R.I18n.t('requireLoginText');
  const icon = props.icon || glyphOf(options.icon);

  const onPress = () => {
    const { user, store: stores, navigator, connection } = store.getState();
    if (R.Layout.showPolicyViewLogin && !checkConnection(store)) return;
    press({
      navigator: navigator.mainNavigator,
      dispatch: store.dispatch,
      user,
      store: stores,
      connected: connection.isConnected,
    });
  };

  if (options.renderPrompt) {
    const { cms, customRequireLoginAction } = props;
    return options.renderPrompt({ ...prompt, msg, icon, onPress, cms, customRequireLoginAction });
  }
  return (
    <View style={[StyleSheet.absoluteFill, styles.overlay]}>
      {R.Layout.useSandwichRequiredLoginView ? (
        <SandwichRequiredLoginView onPress={onPress} />
      ) : (
        <RequireLoginView
          msg={msg}
          icon={icon}
          containerWidth={R.Dimens.MAX_WIDTH}
          containerStyle={styles.transparent}
          buttonText={prompt.btnText}
          subTitle={prompt.subTitle}
          onPress={onPress}
        />
      )}
    </View>
  );
}

/**
 * The login gate. Until the visitor may use the screen, a prompt covers a reduced form of it. The screen stays mounted
 * when the gate opens, so work that needs a member belongs in `useMemberEffect`.
 */
export function CheckLoginWrapper<Props extends object>(
  Screen: ComponentType<Props & GatedScreenProps>,
  options: GateOptions,
): ComponentType<Props & GateProps> {
  return function GatedScreen(props) {
    const { isOpen, isLoggedIn } = useGate(options);
    const { icon, text, cms, customRequireLoginAction } = props;
    return (
      <View style={styles.container}>
        <Covered isCovered={!isOpen} style={styles.container}>
          <Screen {...props} isGated={!isOpen} />
        </Covered>
        {!isOpen && <GateOverlay {...{ options, isLoggedIn, icon, text, cms, customRequireLoginAction }} />}
      </View>
    );
  };
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  overlay: { backgroundColor: '#ffffff80', elevation: 20, zIndex: 1000 },
  transparent: { backgroundColor: 'transparent' },
});
