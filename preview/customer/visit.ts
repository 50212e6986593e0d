import type { Account, Member, PlatformData } from '../data';
import { text, type JsonRecord } from '../json';
import { findAccount } from '../platform/members';
import type { PreviewState } from '../state';
import { html, type Html } from './html';

/** A request for a page of the customer site. */
export interface Visit {
  state: PreviewState;
  data: PlatformData;
  params: { [name: string]: string };
  query: URLSearchParams;
  form: JsonRecord;
  headers: { [name: string]: string | string[] | undefined };
  /** The member that the request's token belongs to. */
  member: Member | undefined;
  now: number;
}

export type SiteAnswer = { title: string; body: Html; status?: number } | { redirect: string };

export interface SiteRoute {
  method: 'GET' | 'POST';
  path: string;
  answer: (visit: Visit) => SiteAnswer;
}

/** An argument from the app. Pages get their arguments as request headers, through the `load` call, or from a form. */
export const argument = (visit: Visit, name: string): string =>
  text(visit.form[name]) || visit.query.get(name) || text(visit.headers[`x-arg-${name.toLowerCase()}`]);

export function visitingAccount(visit: Visit): { member: Member; account: Account } | undefined {
  const found = findAccount(visit.data, argument(visit, 'accountId'));
  if (found) return found;
  const account = Object.values(visit.member?.accounts ?? {})[0];
  return visit.member && account ? { member: visit.member, account } : undefined;
}

/** The app closes a page whose address ends in "close". */
export const closePage = (action = ''): SiteAnswer => ({
  redirect: `/customer/views/close${action ? `?action=${action}` : ''}`,
});

export const yen = (amount: number) => `${amount.toLocaleString('ja-JP')}円`;

export const needsMember = (): SiteAnswer => ({
  title: 'ログインが必要です',
  status: 401,
  body: html`<p>アプリでログインしてから、もう一度お試しください。</p>`,
});

/** Hidden inputs that keep these arguments when the form is sent. */
export const hidden = (visit: Visit, ...names: string[]): Html[] =>
  names
    .filter((name) => argument(visit, name))
    .map((name) => html`<input type="hidden" name="${name}" value="${argument(visit, name)}" />`);
