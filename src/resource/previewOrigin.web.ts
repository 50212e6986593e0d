/** The local platform also serves the app's page, so both have the same origin. */
export const previewOrigin: string = location.origin;
