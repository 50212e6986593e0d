import Constants from 'expo-constants';

import type { Links } from './links.types';
import { onPhoneEvent, phone, phoneStart } from './phoneControls.web';

const PAGES = ['http', 'https'];
const OTHER_APPS = ['mailto', 'tel', 'sms'];
const ownSchemes = [Constants.expoConfig?.scheme ?? []].flat();

const schemeOf = (url: string) => /^([a-z][a-z\d+.-]*):/i.exec(url)?.[1]?.toLowerCase() ?? '';

/**
 * Programs that drive the browser read `phone.links` instead. After a call Chromium gives the page no more input until a
 * person has answered its question.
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
