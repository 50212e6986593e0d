import { previewOrigin } from '#/resource/previewOrigin';

/** The preview's page that replaces another company's page, if the deployment does not name one. */
const standIn = (page: string): string => `${previewOrigin}/customer/${page}`;

/** This only reads the preview's address, so a pattern is enough. `new URL` is unreliable on phones. */
const hostName = (origin: string): string => origin.replace(/^\w+:\/\//, '').replace(/:\d+$/, '');

const list = (text: string): string[] => text.split(',').filter((entry) => entry !== '');

/**
 * Addresses of other companies and the keys for them. Each deployment has its own, so no source file may contain them.
 * The build replaces `process.env.NAME` by its value, so each name must be written out in full.
 */
export const settings = {
  /** The loyalty platform's web domain: pages there and on its subdomains open inside the app. */
  platformDomain: process.env.EXPO_PUBLIC_PLATFORM_DOMAIN ?? hostName(previewOrigin),
  platformSite: process.env.EXPO_PUBLIC_PLATFORM_SITE ?? standIn('platform'),
  contentHost: process.env.EXPO_PUBLIC_CONTENT_HOST ?? `${previewOrigin}/customer`,
  companySite: process.env.EXPO_PUBLIC_COMPANY_SITE ?? standIn('company'),
  catalogSite: process.env.EXPO_PUBLIC_CATALOG_SITE ?? standIn('catalog'),
  photoSite: process.env.EXPO_PUBLIC_PHOTO_SITE ?? standIn('photos'),
  appleMaps: process.env.EXPO_PUBLIC_APPLE_MAPS ?? 'https://maps.apple.com',
  googleMaps: process.env.EXPO_PUBLIC_GOOGLE_MAPS ?? 'https://www.google.com',
  /** Regular expressions for hosts. Empty ones are dropped, because they would match every host. */
  paymentHosts: list(process.env.EXPO_PUBLIC_PAYMENT_HOSTS ?? 'wallet-one\\.example,wallet-two\\.example'),
  /** The team chat that receives problem reports: one host for files, one for messages. */
  chatFileHost: process.env.EXPO_PUBLIC_CHAT_FILE_ORIGIN ?? previewOrigin,
  chatMessageHost: process.env.EXPO_PUBLIC_CHAT_MESSAGE_ORIGIN ?? previewOrigin,
  // The preview's chat accepts any token and channel.
  reportToken: process.env.EXPO_PUBLIC_REPORT_TOKEN ?? 'preview',
  reportChannels: list(process.env.EXPO_PUBLIC_REPORT_CHANNEL ?? 'preview'),
};
