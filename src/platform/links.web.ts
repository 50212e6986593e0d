import Constants from 'expo-constants';

import type { Links } from './links.types';
import { onPhoneEvent, phone, phoneStart } from './phoneControls.web';

const PAGES = ['http', 'https'];
const OTHER_APPS = ['mailto', 'tel', 'sms'];
const ownSchemes = [Constants.expoConfig?.scheme ?? []].flat();

const schemeOf = (url: string) => /^([a-z][a-z\d+.-]*):/i.exec(url)?.[1]?.toLowerCase() ?? '';

/**
 * Automated tests read `phone.links`, and nothing opens. After a "tel:" link, Chromium would ask a question and
 * block all input to the page until a person answers.
 */
function leaveFor(url: string): void {
  if (navigator.webdriver) return;
  if (PAGES.includes(schemeOf(url))) window.open(url, '_blank', 'noopener');
  else location.href = url;
}

export const links: Links = {
  initial: async () => phoneStart.link,
  subscribe: (listener) => onPhoneEvent('link', listener),
  canOpen: async (url) => [...PAGES, ...OTHER_APPS, ...ownSchemes].includes(schemeOf(url)),
  async open(url) {
    phone.links.push(url);
    const scheme = schemeOf(url);
    if (ownSchemes.includes(scheme)) phone.openLink(url);
    else if ([...PAGES, ...OTHER_APPS].includes(scheme)) leaveFor(url);
    else throw new Error(`Nothing here opens ${url}`);
  },
  async openSettings(page) {
    phone.links.push(`settings:${page}`);
  },
};
