/** Where the local platform is reached from a phone: the machine that runs it, without a slash at the end. */
export const previewOrigin: string = process.env.EXPO_PUBLIC_PREVIEW_ORIGIN ?? '';
