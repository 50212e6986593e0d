/** Where a phone reaches the local platform: the machine that runs it. No trailing slash. */
export const previewOrigin: string = process.env.EXPO_PUBLIC_PREVIEW_ORIGIN ?? '';
