/** The local platform serves the app itself, so it is wherever the page came from. */
export const previewOrigin: string = location.origin;
