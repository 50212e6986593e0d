import { Communication } from '#/core/communication';

/** The addresses of the tabs. */
export const containerLinks = (appName: string) => Communication.deepLink(appName);
