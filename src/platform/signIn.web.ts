/*
 * Signs members in on the web through a page of the same origin, laid over the app in an iframe.
 * The providers share one function, whose promise settles by the frame's message or by the back
 * button. Facebook alone asks for the tracking permission first.
 */
import { lifecycle } from './lifecycle.web';
import { permissions } from './permissions.web';
import {
  SIGN_IN_CANCELLED,
  TRACKING_REFUSED,
  type ProviderAccount,
  type ProviderSignIn,
  type SignInProviders,
} from './signIn.types';

type Provider = keyof SignInProviders;

interface ProviderAnswer {
  type: 'provider-sign-in';
  provider: Provider;
  account?: ProviderAccount;
  cancelled?: boolean;
}

const isAnswer = (data: unknown): data is ProviderAnswer =>
  typeof data === 'object' && data !== null && 'type' in data && data.type === 'provider-sign-in';

/** The preview server plays the provider. Its page covers the app until the member has signed in or cancelled. */
function signIn(provider: Provider): Promise<ProviderAccount> {
  return new Promise((resolve, reject) => {
    const frame = document.createElement('iframe');
    frame.src = `/_provider/${provider}`;
    frame.title = `Sign in with ${provider}`;
    const place = 'position:fixed;inset:0;width:100%;height:100%;z-index:9999';
    frame.style.cssText = `${place};border:0;background:#fff`;

    // Every way out passes through here, so neither the listener, the back handler nor the frame
    // outlives the sign-in.
    const close = () => {
      window.removeEventListener('message', receive);
      stopBack();
      frame.remove();
    };
    const cancel = () => {
      close();
      reject(new Error(SIGN_IN_CANCELLED));
    };
    function receive({ data, origin, source }: MessageEvent<unknown>): void {
      // Any window can post messages here. Only those of this very frame count, and only while it
      // shows a page of the app's own origin.
      if (origin !== location.origin || source !== frame.contentWindow) return;
      if (!isAnswer(data) || data.provider !== provider) return;
      // A missing account alone decides that the member has cancelled; the field `cancelled` is
      // not read.
      if (!data.account) return cancel();
      close();
      resolve(data.account);
    }
    const stopBack = lifecycle.onBackButton(() => {
      cancel();
      return true;
    });
    window.addEventListener('message', receive);
    document.body.append(frame);
  });
}

const provided = (provider: Provider): ProviderSignIn => ({
  signIn: () => signIn(provider),
  signOut: async () => undefined,
});

export const signInProviders: SignInProviders = {
  google: { ...provided('google'), configure: () => undefined },
  facebook: {
    ...provided('facebook'),
    // Must follow the spread, because it replaces the `signIn` that `provided` has put there.
    async signIn() {
      if ((await permissions.request('tracking')) !== 'granted') throw new Error(TRACKING_REFUSED);
      return signIn('facebook');
    },
  },
  line: provided('line'),
  apple: { ...provided('apple'), isAvailable: async () => true },
};
