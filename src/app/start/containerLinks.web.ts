import type { LinkingConfiguration } from '#/core/communication';

/**
 * None: the navigation kit would write every route with its parameters into the address bar, functions and credentials
 * too, and begin from there after a reload.
 */
export const containerLinks = (_appName: string): LinkingConfiguration | undefined => undefined;
