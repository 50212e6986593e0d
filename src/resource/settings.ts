import { previewOrigin } from '#/resource/previewOrigin';

/** Where a deployment names no page of another party, the preview's page of that name stands in. */
const standIn = (page: string): string => `${previewOrigin}/customer/${page}`;

/** `new URL` cannot be trusted on phones, and the preview's address is the only one read here. */
const hostName = (origin: string): string => origin.replace(/^\w+:\/\//, '').replace(/:\d+$/, '');

const list = (text: string): string[] => text.split(',').filter((entry) => entry !== '');

/**
 * What a deployment decides and no source file may name: other parties' addresses and the keys for them.
 * The build puts the values in, so each variable is written out in full.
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
  /** Patterns searched in a request's host. An empty one would match every host, so none is let through. */
  paymentHosts: list(process.env.EXPO_PUBLIC_PAYMENT_HOSTS ?? 'wallet-one\\.example,wallet-two\\.example'),
  /** The team chat that problem reports go to: where it takes files, and where messages. */
  chatFileHost: process.env.EXPO_PUBLIC_CHAT_FILE_ORIGIN ?? previewOrigin,
  chatMessageHost: process.env.EXPO_PUBLIC_CHAT_MESSAGE_ORIGIN ?? previewOrigin,
  // The preview's chat takes any.
  reportToken: process.env.EXPO_PUBLIC_REPORT_TOKEN ?? 'preview',
  reportChannels: list(process.env.EXPO_PUBLIC_REPORT_CHANNEL ?? 'preview'),
};
