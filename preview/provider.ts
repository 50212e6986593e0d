/*
 * Builds the page that stands in for a provider's sign-in screen in the preview. It offers the
 * members already connected to that provider and a few made-up people, one for each way a sign-in
 * can go, plus a form for any other account. The choice is handled by the script in the page: it
 * packs the account into a token and posts it to the window that opened the page, or to the parent
 * frame. The token itself carries the account.
 */
import type { ProviderAccount } from '#/platform/signIn.types';

import { html, scriptValue, writePage } from './customer/html';
import type { PlatformData } from './data';

const NAMES: { [provider: string]: string } = { google: 'Google', facebook: 'Facebook', line: 'LINE', apple: 'Apple' };

/**
 * The note is only shown on the button. The script copies the user id, name and email into its
 * answer and leaves the note behind.
 */
type Profile = Pick<ProviderAccount, 'userId' | 'email' | 'displayName'> & { note: string };

/** Accounts for trying every way that a sign-in can go. */
const profilesFor = (data: PlatformData, provider: string): Profile[] => [
  ...Object.values(data.members)
    .filter((member) => member.social[provider])
    .map((member) => ({
      userId: member.social[provider] ?? '',
      email: member.email,
      displayName: member.name,
      note: '会員登録済み',
    })),
  {
    userId: `${provider}-arai`,
    email: `arai.${provider}@mail.example`,
    displayName: '新井 翔',
    note: 'はじめての方',
  },
  { userId: `${provider}-mori`, email: '', displayName: '森 葵', note: 'メールアドレスを渡さない方' },
  {
    userId: `${provider}-hanako`,
    email: 'hanako@pelorin.example',
    displayName: '山田 花子',
    note: 'メールで会員登録済みの方',
  },
];

/** The sign-in page of a provider. It sends the chosen account to the window that opened it. */
export function providerPage(data: PlatformData, provider: string): string | undefined {
  // A provider without a name in the table gets no page, and the caller receives undefined.
  const name = NAMES[provider];
  if (!name) return undefined;
  // The token is base64 made URL-safe: + becomes -, / becomes _, and the padding goes. The
  // backslashes are doubled because the script sits inside a template literal. Google and LINE
  // accounts get both accessToken and idToken, Apple only idToken, and Facebook accessToken with
  // tokenForBusiness. An empty email is left out, not sent as ''. The message is addressed to this
  // page's own origin, so a window from another origin does not receive it.
  const body = html`<p>お試し用のページです。使うアカウントを選んでください。</p>
    ${profilesFor(data, provider).map(
      (profile) =>
        html`<button type="button" class="quiet" data-account="${JSON.stringify(profile)}">
          ${profile.displayName}<br /><small>${profile.email || 'メールアドレスなし'}・${profile.note}</small>
        </button>`,
    )}
    <h2>ほかのアカウント</h2>
    <form>
      <label><span>お名前</span><input name="displayName" /></label>
      <label><span>メールアドレス</span><input name="email" type="email" /></label>
      <button>このアカウントで続ける</button>
    </form>
    <button type="button" class="quiet" id="cancel">キャンセル</button>
    <script>
      var provider = ${scriptValue(provider)};
      function answer(content) {
        (window.opener || window.parent).postMessage(
          Object.assign({ type: 'provider-sign-in', provider: provider }, content),
          location.origin,
        );
      }
      function token(account) {
        var bytes = new TextEncoder().encode(JSON.stringify(account));
        var text = btoa(String.fromCharCode.apply(null, bytes));
        return 'preview.' + text.replace(/\\+/g, '-').replace(/\\//g, '_').replace(/=+$/, '');
      }
      function choose(chosen) {
        var account = { userId: chosen.userId, displayName: chosen.displayName };
        if (chosen.email) account.email = chosen.email;
        var proof = token(account);
        if (provider !== 'apple') account.accessToken = proof;
        if (provider !== 'facebook') account.idToken = proof;
        if (provider === 'facebook') account.tokenForBusiness = 'business-' + chosen.userId;
        answer({ account: account });
      }
      document.querySelectorAll('[data-account]').forEach(function (button) {
        button.onclick = function () {
          choose(JSON.parse(button.dataset.account));
        };
      });
      document.querySelector('form').onsubmit = function (event) {
        event.preventDefault();
        var email = this.elements.email.value.trim();
        var displayName = this.elements.displayName.value.trim();
        choose({ userId: provider + '-' + (email || displayName || 'guest'), email: email, displayName: displayName });
      };
      document.getElementById('cancel').onclick = function () {
        answer({ cancelled: true });
      };
    </script>`;
  return writePage(`${name}でログイン`, body, []);
}
