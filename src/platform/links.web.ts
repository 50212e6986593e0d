import Constants from 'expo-constants';

import type { Links } from './links.types';
import { onPhoneEvent, phone, phoneStart } from './phoneControls.web';

const PAGES = ['http', 'https'];
const OTHER_APPS = ['mailto', 'tel', 'sms'];
const ownSchemes = [Constants.expoConfig?.scheme ?? []].flat();

const schemeOf = (url: string) => /^([a-z][a-z\d+.-]*):/i.exec(url)?.[1]?.toLowerCase() ?? '';

/** In a frame that goes again: after such an address in the page itself, Chromium swallows the next presses. */
function openOtherApp(url: string): void {
  const frame = document.createElement('iframe');
  frame.hidden = true;
  frame.src = url;
  document.body.append(frame);
  setTimeout(() => frame.remove(), 1000);
}

export const links: Links = {
  initial: async () => phoneStart.link,
  subscribe: (listener) => onPhoneEvent('link', listener),
  canOpen: async (url) => [...PAGES, ...OTHER_APPS, ...ownSchemes].includes(schemeOf(url)),
  async open(url) {
    phone.links.push(url);
    const scheme = schemeOf(url);
    if (ownSchemes.includes(scheme)) phone.openLink(url);
    else if (PAGES.includes(scheme)) window.open(url, '_blank', 'noopener');
    else if (OTHER_APPS.includes(scheme)) openOtherApp(url);
    else throw new Error(`Nothing here opens ${url}`);
  },
  async openSettings(page) {
    phone.links.push(`settings:${page}`);
  },
};
