import Constants from 'expo-constants';

import { permissions } from './permissions';
import { SIGN_IN_CANCELLED, TRACKING_REFUSED, type ProviderAccount, type SignInProviders } from './signIn.types';

// The providers' libraries are large, and most starts of the app need none. So each one loads at its first use.
const google = () => import('@react-native-google-signin/google-signin');
const facebook = () => import('react-native-fbsdk-next');
const line = () => import('@xmartlabs/react-native-line');
const apple = () => import('expo-apple-authentication');

const cancelled = () => new Error(SIGN_IN_CANCELLED);
const codeOf = (error: unknown) =>
  typeof error === 'object' && error !== null && 'code' in error ? String(error.code) : '';

/** Keeps the fields that have a value. If the member did not share one, it may be missing, empty or null. */
function account(userId: string, fields: { [Field in keyof ProviderAccount]?: unknown }): ProviderAccount {
  const given = Object.entries(fields).filter(([, value]) => typeof value === 'string' && value !== '');
  return { userId, ...(Object.fromEntries(given) as Partial<ProviderAccount>) };
}

let googleClients: { clientId?: string; webClientId?: string } = {};
async function configuredGoogle() {
  const { GoogleSignin } = await google();
  const { clientId, webClientId } = googleClients;
  GoogleSignin.configure({
    ...(clientId ? { iosClientId: clientId } : {}),
    ...(webClientId ? { webClientId } : {}),
  });
  return GoogleSignin;
}

async function readFacebookProfile(): Promise<{ [field: string]: unknown }> {
  const { GraphRequest, GraphRequestManager } = await facebook();
  return new Promise((resolve, reject) => {
    const request = new GraphRequest(
      '/me',
      { parameters: { fields: { string: 'id,name,email,token_for_business' } } },
      (error, result) => (error ? reject(error) : resolve(result ?? {})),
    );
    new GraphRequestManager().addRequest(request).start();
  });
}

/** LINE sends the e-mail address only inside the id token. */
function emailOf(idToken: string | undefined): unknown {
  const part = idToken?.split('.')[1];
  if (part === undefined) return undefined;
  try {
    const bytes = atob(part.replace(/-/g, '+').replace(/_/g, '/'));
    return (JSON.parse(bytes) as { email?: unknown }).email;
  } catch {
    return undefined;
  }
}

/** The codes of LINE's Android and iOS libraries for a member who has cancelled. */
const LINE_CANCELLED = ['LOGIN_CANCELLED', 'CANCEL', '3003'];
let lineReady: Promise<void> | undefined;
async function configuredLine() {
  const { default: Line, Scope } = await line();
  lineReady ??= Line.setup({ channelId: String(Constants.expoConfig?.extra?.['lineChannelId'] ?? '') });
  try {
    await lineReady;
  } catch (error) {
    lineReady = undefined;
    throw error;
  }
  return { Line, Scope };
}

export const signInProviders: SignInProviders = {
  google: {
    configure(options) {
      googleClients = options;
    },
    async signIn() {
      const GoogleSignin = await configuredGoogle();
      await GoogleSignin.hasPlayServices();
      const answer = await GoogleSignin.signIn();
      if (answer.type === 'cancelled') throw cancelled();
      const { id, email, name } = answer.data.user;
      return account(id, { email, displayName: name, ...(await GoogleSignin.getTokens()) });
    },
    async signOut() {
      await (await configuredGoogle()).signOut();
    },
  },
  facebook: {
    async signIn() {
      // Without this permission, iPhones get a token that Facebook does not accept for reading the profile.
      if ((await permissions.request('tracking')) !== 'granted') throw new Error(TRACKING_REFUSED);
      const { AccessToken, LoginManager, Settings } = await facebook();
      Settings.initializeSDK();
      // Before iOS 17, Facebook's library does not read this permission by itself.
      await Settings.setAdvertiserTrackingEnabled(true);
      // Otherwise Facebook would use an account that is still signed in, without asking.
      if (await AccessToken.getCurrentAccessToken()) LoginManager.logOut();
      const answer = await LoginManager.logInWithPermissions(['public_profile', 'email']);
      if (answer.isCancelled) throw cancelled();
      const profile = await readFacebookProfile();
      const token = await AccessToken.getCurrentAccessToken();
      return account(String(profile['id']), {
        email: profile['email'],
        displayName: profile['name'],
        accessToken: token?.accessToken,
        tokenForBusiness: profile['token_for_business'],
      });
    },
    async signOut() {
      const { LoginManager, Settings } = await facebook();
      Settings.initializeSDK();
      LoginManager.logOut();
    },
  },
  line: {
    async signIn() {
      const { Line, Scope } = await configuredLine();
      try {
        const answer = await Line.login({ scopes: [Scope.Profile, Scope.OpenId, Scope.Email] });
        const { accessToken, idToken } = answer.accessToken;
        const { userId = '', displayName } = answer.userProfile ?? {};
        return account(userId, { email: emailOf(idToken), displayName, accessToken, idToken });
      } catch (error) {
        throw LINE_CANCELLED.includes(codeOf(error)) ? cancelled() : error;
      }
    },
    async signOut() {
      await (await configuredLine()).Line.logout();
    },
  },
  apple: {
    isAvailable: async () => (await apple()).isAvailableAsync(),
    async signIn() {
      const { AppleAuthenticationScope, formatFullName, signInAsync } = await apple();
      try {
        const answer = await signInAsync({
          requestedScopes: [AppleAuthenticationScope.FULL_NAME, AppleAuthenticationScope.EMAIL],
        });
        return account(answer.user, {
          email: answer.email,
          displayName: answer.fullName && formatFullName(answer.fullName),
          idToken: answer.identityToken,
        });
      } catch (error) {
        throw codeOf(error) === 'ERR_REQUEST_CANCELED' ? cancelled() : error;
      }
    },
    // Apple keeps no session that an app could end.
    signOut: async () => undefined,
  },
};
