/*
 * Serves the pages on which members edit their profile, confirm their mail address and choose a
 * new password. The profile form and its saving share one list of fields, and a successful save
 * ends on the closing page. The other two start from a link in a mail: its token leads through
 * `openMail` to the mail and its member, and a link that cannot be opened ends at the same 410
 * page. Changes are made directly on the member in the preview's data.
 */
import type { RegistrationField } from '#/core/api/types/registration';

import type { Mail, Member, PlatformData } from '../data';
import { text } from '../json';
import { MAIL_LINK_LIFETIME } from '../platform/members';
import { saveAnswers } from '../platform/registration';
import { Refusal } from '../refusal';
import { html, type Html } from './html';
import { argument, closePage, type SiteAnswer, type SiteRoute, type Visit } from './visit';

/**
 * Two digits each, "01" to "12", because these are the stored values; the select shows them as 1月
 * to 12月.
 */
const months = Array.from({ length: 12 }, (_, index) => String(index + 1).padStart(2, '0'));

/** Date inputs of browsers use hyphens. The platform stores slashes. */
const toInput = (value: string) => value.replaceAll('/', '-');
/**
 * Undoes `toInput`: "1990-05-07" becomes "1990/05/07", and "1990-05" becomes "1990/05". Text
 * without hyphens passes unchanged.
 */
const fromInput = (value: string) => value.replaceAll('-', '/');

/**
 * Draws one field with its stored answer filled in. The field's id is the input's name, and
 * `saveProfile` reads the answer back under that name.
 */
function fieldInput(field: RegistrationField, value: string): Html {
  const { id, placeHolder, required, values, inputType } = field;
  const option = (key: string, label: string) =>
    key === value
      ? html`<option value="${key}" selected>${label}</option>`
      : html`<option value="${key}">${label}</option>`;
  // A list of choices wins over `inputType`. The first option has an empty key and stands for no
  // choice.
  if (values) {
    return html`<select name="${id}">
      ${[option('', '選択してください'), ...values.map((entry) => option(entry.id, entry.optionName))]}
    </select>`;
  }
  switch (inputType) {
    case 'DATE_FULL':
      return html`<input type="date" name="${id}" value="${toInput(value)}" />`;
    case 'DATE_YEARMONTH':
      return html`<input type="month" name="${id}" value="${toInput(value)}" />`;
    case 'DATE_MONTH':
      return html`<select name="${id}">
        ${[option('', '選択してください'), ...months.map((month) => option(month, `${Number(month)}月`))]}
      </select>`;
    case 'DATE_MONTHDAY':
      // HTML has no input for a day without a year, so this is a text field. It already uses
      // slashes, and `fromInput` leaves "05/07" alone.
      return html`<input name="${id}" value="${value}" placeholder="05/07" pattern="[01][0-9]/[0-3][0-9]" />`;
    case 'TEXTAREA':
      return html`<textarea name="${id}" placeholder="${placeHolder}">${value}</textarea>`;
    default:
      // For a browser the mere presence of `required` counts, whatever its value, so the attribute
      // needs a template of its own.
      return required
        ? html`<input name="${id}" value="${value}" placeholder="${placeHolder}" required />`
        : html`<input name="${id}" value="${value}" placeholder="${placeHolder}" />`;
  }
}

/**
 * The form offers no input for images. Saving uses the same list, so it does not hand
 * `saveAnswers` an empty answer for a field the member never saw.
 */
const editable = (data: PlatformData) => data.registrationFields.filter((field) => field.inputType !== 'IMAGE');

const profileOwner = (visit: Visit): Member | undefined =>
  visit.data.members[argument(visit, 'personId')] ?? visit.member;

function profile(visit: Visit, error = ''): SiteAnswer {
  const member = profileOwner(visit);
  if (!member) {
    return {
      title: 'プロフィールの編集',
      status: 404,
      body: html`<p>会員情報が見つかりません。アプリに戻ってもう一度お試しください。</p>`,
    };
  }
  return {
    title: 'プロフィールの編集',
    body: html`${error && html`<div class="card error">${error}</div>`}
      <form method="post" action="/customer/views/profile">
        <input type="hidden" name="personId" value="${member.id}" />
        ${editable(visit.data).map(
          (field) =>
            html`<label
              ><span>${field.name}${field.required && ' *'}</span
              >${fieldInput(field, member.answers[field.id] ?? '')}</label
            >`,
        )}
        <button>保存する</button>
        <a class="button quiet" href="/customer/views/close">保存せずに戻る</a>
      </form>`,
  };
}

function saveProfile(visit: Visit): SiteAnswer {
  const member = profileOwner(visit);
  if (!member) return profile(visit);
  const answers = editable(visit.data).map((field) => {
    // Browsers send dates with hyphens, so date answers are turned back to slashes before they are
    // saved.
    const value = text(visit.form[field.id]);
    return { id: field.id, value: field.fieldType === 'DATE' ? fromInput(value) : value };
  });
  try {
    saveAnswers(visit.data, member, answers);
  } catch (error) {
    // Only a refusal is an answer to the member. Other errors are thrown on, so that a defect does
    // not look like wrong input.
    if (!(error instanceof Refusal)) throw error;
    // The form is built again from `member.answers`, not from what was just sent.
    return profile(visit, '入力内容をご確認ください。');
  }
  return closePage();
}

function openMail(visit: Visit, kind: Mail['kind']): { mail: Mail; member: Member } | undefined {
  const token = argument(visit, 'token');
  const mail = visit.data.mails.find((entry) => entry.token === token && entry.kind === kind);
  // The member is found by the address the mail went to, so a mail to an address that no member
  // has any more opens nothing.
  const member = Object.values(visit.data.members).find((entry) => entry.email === mail?.to);
  return mail && member && mail.at + MAIL_LINK_LIFETIME > visit.now ? { mail, member } : undefined;
}

const deadLink = (): SiteAnswer => ({
  title: 'リンクが無効です',
  status: 410,
  body: html`<p>リンクの有効期限が切れているか、すでに使われています。アプリからもう一度お手続きください。</p>`,
});

function verify(visit: Visit): SiteAnswer {
  const opened = openMail(visit, 'verify');
  if (!opened) return deadLink();
  // The mail keeps its token here, so opening the link again shows the same page until its
  // lifetime ends.
  opened.member.emailVerified = true;
  return {
    title: 'メールアドレスを確認しました',
    body: html`<p>${opened.member.email}</p>
      <p>ありがとうございます。アプリに戻ってお楽しみください。</p>
      <a class="button" href="pelorin://home">アプリを開く</a>`,
  };
}

/**
 * Used in the label, in the browser's own check and in `setPassword`, so the three agree.
 */
const MIN_PASSWORD = 6;

/**
 * Shows the form, also after a password that was too short. The hidden token lets `setPassword`
 * open the same mail again.
 */
function choosePassword(visit: Visit, error = ''): SiteAnswer {
  const opened = openMail(visit, 'password');
  if (!opened) return deadLink();
  return {
    title: '新しいパスワード',
    body: html`${error && html`<div class="card error">${error}</div>`}
      <p>${opened.member.email}</p>
      <form method="post" action="/customer/p/PELORIN/password">
        <input type="hidden" name="token" value="${opened.mail.token}" />
        <label
          ><span>新しいパスワード（${MIN_PASSWORD}文字以上）</span>
          <input type="password" name="password" minlength="${MIN_PASSWORD}" autocomplete="new-password" required
        /></label>
        <button>設定する</button>
      </form>`,
  };
}

function setPassword(visit: Visit): SiteAnswer {
  const opened = openMail(visit, 'password');
  if (!opened) return deadLink();
  // Spaces at the ends are removed before counting: four letters between two spaces count as 4 and
  // are refused.
  const password = text(visit.form.password).trim();
  if (password.length < MIN_PASSWORD) return choosePassword(visit, `${MIN_PASSWORD}文字以上で入力してください。`);
  const { member, mail } = opened;
  member.password = password;
  // The link was sent to this address, so using it also confirms the address.
  member.emailVerified = true;
  // Ends all sessions that began with the old password.
  member.sessionsFrom = visit.now;
  mail.token = '';
  return {
    title: 'パスワードを設定しました',
    body: html`<p>アプリに戻り、新しいパスワードでログインしてください。</p>
      <a class="button" href="pelorin://home">アプリを開く</a>`,
  };
}

/**
 * `profile` and `choosePassword` take an error text as second parameter, so these routes pass on
 * the visit alone.
 */
export const accountRoutes: SiteRoute[] = [
  { method: 'GET', path: '/customer/views/profile', answer: (visit) => profile(visit) },
  { method: 'POST', path: '/customer/views/profile', answer: saveProfile },
  { method: 'GET', path: '/customer/p/:platformCode/verify', answer: verify },
  { method: 'GET', path: '/customer/p/:platformCode/password', answer: (visit) => choosePassword(visit) },
  { method: 'POST', path: '/customer/p/:platformCode/password', answer: setPassword },
];
